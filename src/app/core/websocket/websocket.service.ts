import { inject, Injectable } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import type Faye from 'faye';
import type { Client, Subscription as ServerSubscription } from 'faye';
import { Subject, Subscription } from 'rxjs';

/** The longest pause between two tries, in seconds. There is no last try. */
const CONNECT_ATTEMPTS_COUNT = 5;
/** How long the server may take to answer, in seconds. */
const CONNECT_TIMEOUT = 30;

/** Ruled out, since the server would send scripts that can do whatever the app can. */
const BY_SCRIPTS = 'callback-polling';
/** In the phone's web view every server has another origin than the page. */
const BY_REQUESTS = 'cross-origin-long-polling';

interface Channel {
  messages: Subject<unknown>;
  atServer: ServerSubscription;
}

/** Listens to channels of the account's server. The connection is made when it is first needed. */
@Injectable({ providedIn: 'root' })
export class WebsocketService {
  private readonly settingsModel = inject(SettingsModel);

  private address?: string;
  private client?: Client;
  private connecting = Promise.resolve();
  private readonly channels = new Map<string, Channel>();
  /** Renewed with each disconnection. */
  private handlers = new Subscription();

  init(): void {
    this.address = this.settingsModel.getSetting('faye_url');
  }

  /** Waits as long as the server can't be reached; fails only when the account names no server. */
  async connect(): Promise<void> {
    if (this.client) return this.connecting;
    // The account's settings may have come or changed after the sign-in.
    this.init();
    const { address, handlers } = this;
    if (!address) throw new Error('The account has no real-time server');

    const { Client } = await loadLibrary();
    if (this.client || this.handlers !== handlers) return this.connecting;
    // Not returned through a promise: the client has a `then` of its own, which would wait for the connection.
    const client = new Client(address, { retry: CONNECT_ATTEMPTS_COUNT, timeout: CONNECT_TIMEOUT });
    client.disable(BY_SCRIPTS);
    this.client = client;
    this.connecting = new Promise<void>((resolve) => client.connect(resolve));
    await this.connecting;
  }

  subscribe<T = unknown>(name: string, handler: (message: T) => void): Subject<unknown> {
    const { messages } = this.channels.get(name) ?? this.open(name);
    this.handlers.add(messages.subscribe((message) => handler(message as T)));
    return messages;
  }

  unsubscribe(name: string): void {
    const channel = this.channels.get(name);
    channel?.atServer.cancel();
    channel?.messages.complete();
    this.channels.delete(name);
  }

  disconnect(): void {
    for (const name of [...this.channels.keys()]) this.unsubscribe(name);
    const { client } = this;
    // A client that is still connecting can't be stopped, so it disconnects as soon as it has connected.
    client?.connect(() => client.disconnect());
    this.client = undefined;
    this.handlers.unsubscribe();
    this.handlers = new Subscription();
  }

  private open(name: string): Channel {
    if (!this.client) throw new Error('Connect before subscribing');
    const messages = new Subject<unknown>();
    const channel = {
      messages,
      atServer: this.client.subscribe(name, (message) => messages.next(message)),
    };
    this.channels.set(name, channel);
    return channel;
  }
}

async function loadLibrary(): Promise<typeof Faye> {
  // The library's code for browsers uses a global that only Node has.
  Object.assign(globalThis, { global: globalThis });
  const [{ default: faye }, { default: library }] = await Promise.all([
    import('faye'),
    import('faye/src/util/constants.js'),
  ]);
  // Without this the library greets a server of another origin by a script only.
  const greetings = library.MANDATORY_CONNECTION_TYPES;
  if (!greetings.includes(BY_REQUESTS)) greetings.push(BY_REQUESTS);
  faye.logger = { error: (message) => console.error(message), warn: (message) => console.warn(message) };
  return faye;
}
