import { Capacitor } from '@capacitor/core';

describe('A map tile on an iPhone', () => {
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  it('is fetched under the app’s name, whatever its letters', async () => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
    Object.assign(Capacitor, {
      PluginHeaders: [{ name: 'App', methods: [{ name: 'getInfo', rtype: 'promise' }] }],
      nativePromise: async () => ({ name: 'Мои заявки', version: '3.1.0' }),
    });
    const fetch = vi.fn(async (_url: string, { headers }: RequestInit) => {
      const tile = new Blob([new Headers(headers).get('User-Agent')!]);
      return Object.assign(new Response(), { blob: async () => tile });
    });
    vi.stubGlobal('fetch', fetch);
    // The plugin looks for the phone when it is loaded.
    const { tileAddress } = await import('./tile-address');

    const [, tile] = (await tileAddress('https://a.map.test/1/0/0.png')).split('data:image/png;base64,');
    expect(decodeURIComponent(atob(tile))).toBe('Мои заявки/3.1.0');
    expect(fetch.mock.calls[0][0]).toBe('https://a.map.test/1/0/0.png');
  });
});
