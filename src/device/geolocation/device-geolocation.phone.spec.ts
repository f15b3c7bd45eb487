import { Capacitor } from '@capacitor/core';

type Status = Record<'location' | 'backgroundLocation', string>;

describe('The position on Android', () => {
  const asked: string[] = [];
  let status: Status;
  let isActive: boolean;
  let hasGps: boolean;

  async function askFor(level: 'when-in-use' | 'always'): Promise<string> {
    const { DeviceGeolocationPhone } = await import('./device-geolocation.phone');
    asked.length = 0;
    return new DeviceGeolocationPhone().requestPermission(level);
  }

  beforeEach(() => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
    const names = ['checkPermissions', 'requestPermissions', 'openSettings', 'getState', 'hasGps', 'start'];
    const methods = names.map((name) => ({ name, rtype: 'promise' }));
    Object.assign(Capacitor, {
      PluginHeaders: ['App', 'BackgroundGeolocation', 'PositionPermission'].map((name) => ({
        name,
        methods,
      })),
      nativePromise: async (plugin: string, method: string) => {
        if (method !== 'checkPermissions') asked.push(`${plugin}.${method}`);
        return { isActive, hasGps, ...status };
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

  it('is followed only from an open app, and by GPS', async () => {
    const { DeviceGeolocationPhone } = await import('./device-geolocation.phone');
    const follow = () =>
      new DeviceGeolocationPhone().follow(
        { title: '', message: '', distanceFilter: 50 },
        { position: vi.fn(), failure: vi.fn() },
      );
    [isActive, hasGps] = [false, true];
    await expect(follow()).rejects.toThrow();
    [isActive, hasGps] = [true, false];
    await expect(follow()).rejects.toThrow();
    expect(asked).not.toContain('BackgroundGeolocation.start');
    hasGps = true;
    await follow();
    expect(asked).toContain('BackgroundGeolocation.start');
  });

  it('can’t be followed while only the rough one is allowed', async () => {
    status = { location: 'prompt', backgroundLocation: 'granted' };
    expect(await askFor('when-in-use')).toBe('prompt');
  });
});
