import { Capacitor } from '@capacitor/core';

type Listener = (position: object | null, error?: { code: string }) => void;

describe('The position of an iPhone', () => {
  let listener: Listener | undefined;
  let ask: () => Promise<{ answer: Promise<unknown> }>;

  const tell = (latitude: number, accuracy: number, age = 0) =>
    listener?.({ timestamp: Date.now() - age, coords: { latitude, accuracy } });

  beforeEach(async () => {
    const methods = [
      { name: 'watchPosition', rtype: 'callback' },
      { name: 'clearWatch', rtype: 'promise' },
    ];
    Object.assign(Capacitor, {
      PluginHeaders: [{ name: 'Geolocation', methods }],
      nativeCallback: (_plugin: string, _method: string, _options: object, callback: Listener) => {
        listener = callback;
        return '1';
      },
      nativePromise: async () => (listener = undefined),
    });
    // The plugin looks for the phone when it is loaded.
    const { watchedPosition } = await import('./watched-position');
    vi.useFakeTimers();
    ask = async () => {
      const answer = watchedPosition({ enableHighAccuracy: true, maximumAge: 60_000, timeout: 5000 });
      await vi.waitFor(() => expect(listener).toBeDefined());
      return { answer: answer.then(({ coords }) => coords.latitude).catch(() => 'none') };
    };
  });

  afterEach(() => vi.useRealTimers());

  it.each<[what: string, told: () => void, afterMs: number, answer: unknown]>([
    ['a good one at once', () => tell(1, 10), 0, 1],
    ['the best of three seconds', () => [tell(1, 900), tell(2, 60), tell(3, 80)], 3000, 2],
    ['a new one after an old one', () => [tell(1, 5, 3_600_000), tell(2, 60)], 3000, 2],
    [
      'none in time',
      () => [tell(1, 5, 3_600_000), listener?.(null, { code: 'OS-PLUG-GLOC-0002' })],
      5000,
      'none',
    ],
    ['none without the right to it', () => listener?.(null, { code: 'OS-PLUG-GLOC-0003' }), 0, 'none'],
  ])('is %s', async (_, told, afterMs, expected) => {
    const { answer } = await ask();
    told();
    await vi.advanceTimersByTimeAsync(afterMs);
    expect(await answer).toBe(expected);
    await vi.waitFor(() => expect(listener).toBeUndefined());
  });
});
