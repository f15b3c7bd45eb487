import { Capacitor } from '@capacitor/core';

type Status = Record<'location' | 'backgroundLocation', string>;

describe('The position on Android', () => {
  const asked: string[] = [];
  let status: Status;

  async function askFor(level: 'when-in-use' | 'always'): Promise<string> {
    const { DeviceGeolocationPhone } = await import('./device-geolocation.phone');
    asked.length = 0;
    return new DeviceGeolocationPhone().requestPermission(level);
  }

  beforeEach(() => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
    const methods = ['checkPermissions', 'requestPermissions', 'openSettings'].map((name) => ({
      name,
      rtype: 'promise',
    }));
    Object.assign(Capacitor, {
      PluginHeaders: ['BackgroundGeolocation', 'PositionPermission'].map((name) => ({ name, methods })),
      nativePromise: async (plugin: string, method: string) => {
        if (method !== 'checkPermissions') asked.push(`${plugin}.${method}`);
        return status;
      },
    });
  });

  it('is asked for once, by the plugin that takes no for an answer', async () => {
    status = { location: 'denied', backgroundLocation: 'prompt' };
    expect([await askFor('when-in-use'), asked]).toEqual([
      'denied',
      ['PositionPermission.requestPermissions'],
    ]);
    status.location = 'granted';
    expect([await askFor('always'), asked]).toEqual([
      'when-in-use',
      ['PositionPermission.requestPermissions'],
    ]);
  });

  it('is offered in the settings once the background was refused for good', async () => {
    status = { location: 'granted', backgroundLocation: 'denied' };
    expect([await askFor('always'), asked]).toEqual(['when-in-use', ['BackgroundGeolocation.openSettings']]);
  });

  it('can’t be followed while only the rough one is allowed', async () => {
    status = { location: 'prompt', backgroundLocation: 'granted' };
    expect(await askFor('when-in-use')).toBe('prompt');
  });
});
