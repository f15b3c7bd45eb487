import { inject, Injectable } from '@angular/core';
import { SettingsModel } from '@app/services/settings/settings.model';
import type { Client, Subscription as ServerSubscription } from 'faye';
import { Subject, Subscription } from 'rxjs';

/** Seconds before the next try after a failed one; tries go on without end. */
const CONNECT_ATTEMPTS_COUNT = 5;
/** Seconds that the server has for an answer. */
const CONNECT_TIMEOUT = 30;

interface Channel {
  messages: Subject<unknown>;
  atServer: ServerSubscription;
}

/** Hears what the account's server announces on channels. The connection is made when somebody first asks for it. */
@Injectable({ providedIn: 'root' })
export class WebsocketService {
  private readonly settingsModel = inject(SettingsModel);

  private address?: string;
  private client?: Promise<Client>;
  private connectedClient?: Client;
  private readonly channels = new Map<string, Channel>();
  private handlers = new Subscription();

  init(): void {
    this.address = this.settingsModel.getSetting('faye_url');
  }

  /** Waits as long as the server can't be reached; fails only when the account names no server. */
  async connect(): Promise<void> {
    if (this.client) return;
    // The settings may have come after the sign-in, at the first connection.
    if (!this.address) this.init();
    if (!this.address) throw new Error('The account has no real-time server');

    const client = createClient(this.address);
    this.client = client;
    this.connectedClient = await client;
    await new Promise<void>((resolve) => this.connectedClient!.connect(resolve));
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
    // One that is still trying can't be told to stop; it leaves as soon as it has arrived.
    void this.client?.then((client) => client.connect(() => client.disconnect()));
    this.client = undefined;
    this.connectedClient = undefined;
    this.handlers.unsubscribe();
    this.handlers = new Subscription();
  }

  private open(name: string): Channel {
    if (!this.connectedClient) throw new Error('Connect before subscribing');
    const messages = new Subject<unknown>();
    const channel = {
      messages,
      atServer: this.connectedClient.subscribe(name, (message) => messages.next(message)),
    };
    this.channels.set(name, channel);
    return channel;
  }
}

async function createClient(address: string): Promise<Client> {
  const { default: faye } = await import('faye');
  faye.logger = { error: (message) => console.error(message), warn: (message) => console.warn(message) };
  return new faye.Client(address, { retry: CONNECT_ATTEMPTS_COUNT, timeout: CONNECT_TIMEOUT });
}
