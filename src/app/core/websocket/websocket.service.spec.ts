import { TestBed } from '@angular/core/testing';
import { SettingsModel } from '@app/core/settings/settings.model';
import faye from 'faye';
import type { AddressInfo } from 'node:net';
import { WebsocketService } from './websocket.service';

const { createServer } = process.getBuiltinModule('node:http');

/** The server half of the library, which the app never sees. */
const { NodeAdapter } = faye as unknown as {
  NodeAdapter: new (options: object) => {
    attach(server: object): void;
    on(event: string, listener: (clientId: string, channel: string) => void): void;
    getClient(): { publish(channel: string, message: unknown): Promise<void> };
  };
};

describe('WebsocketService', () => {
  const server = createServer();
  const bayeux = new NodeAdapter({ mount: '/faye', timeout: 5 });
  const log: string[] = [];
  let settings: { faye_url?: string };
  let service: WebsocketService;

  beforeAll(async () => {
    bayeux.attach(server);
    for (const event of ['handshake', 'subscribe', 'unsubscribe', 'disconnect']) {
      bayeux.on(event, (_, channel) => log.push([event, channel].filter(Boolean).join(' ')));
    }
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  });
  afterAll(() => {
    server.closeAllConnections();
    server.close();
  });

  beforeEach(() => {
    log.length = 0;
    settings = { faye_url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/faye` };
    TestBed.configureTestingModule({
      providers: [{ provide: SettingsModel, useValue: { getSetting: (name: 'faye_url') => settings[name] } }],
    });
    service = TestBed.inject(WebsocketService);
  });
  afterEach(() => service.disconnect());

  const subscriptions = () => log.filter((entry) => entry === 'subscribe /forms/1').length;
  const logged = (entry: string) => vi.waitFor(() => expect(log).toContain(entry));

  it('shares one subscription between the handlers of a channel, until it is left', async () => {
    service.init();
    await Promise.all([service.connect(), service.connect()]);
    const heard: unknown[] = [];
    service.subscribe('/forms/1', (message) => heard.push(['first', message]));
    service.subscribe('/forms/1', (message) => heard.push(['second', message]));
    await logged('subscribe /forms/1');

    await bayeux.getClient().publish('/forms/1', { fileName: 'a.pdf' });
    await vi.waitFor(() => expect(heard).toHaveLength(2));
    expect(heard[0]).toEqual(['first', { fileName: 'a.pdf' }]);
    expect(subscriptions()).toBe(1);

    service.unsubscribe('/forms/1');
    service.unsubscribe('/forms/unknown');
    await logged('unsubscribe /forms/1');
    service.subscribe('/forms/1', (message) => heard.push(['third', message]));
    await vi.waitFor(() => expect(subscriptions()).toBe(2));
    await bayeux.getClient().publish('/forms/1', 2);
    await vi.waitFor(() => expect(heard.slice(2)).toEqual([['third', 2]]));

    service.disconnect();
    await logged('disconnect');
  });

  it('finds a server that the settings name only after the sign-in', async () => {
    const { faye_url } = settings;
    settings = {};
    service.init();
    await expect(service.connect()).rejects.toThrow('no real-time server');
    settings = { faye_url };
    await service.connect();
    expect(log).toContain('handshake');
  });
});
