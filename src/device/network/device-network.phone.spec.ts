import { Capacitor } from '@capacitor/core';

describe('The network of a phone', () => {
  it('is asked for again while there is none: a phone that has woken up does not tell that it is back', async () => {
    vi.useFakeTimers();
    const types = ['none', 'none', 'wifi'];
    Object.assign(Capacitor, {
      PluginHeaders: [
        {
          name: 'Network',
          methods: [
            { name: 'getStatus', rtype: 'promise' },
            { name: 'addListener', rtype: 'callback' },
          ],
        },
      ],
      nativePromise: async () => ({ connectionType: types.shift() }),
      nativeCallback: () => 'listener',
    });
    const { DeviceNetworkPhone } = await import('./device-network.phone');
    const network = new DeviceNetworkPhone();
    await vi.waitFor(() => expect(network.connectionType()).toBe('none'));
    await vi.advanceTimersByTimeAsync(60_000);
    expect([network.connectionType(), types]).toEqual(['wifi', []]);
    vi.useRealTimers();
  });
});
