import faye from 'faye';
import type { Server } from 'node:http';

/** The real-time channels of the accounts. They have no memory, so a message waits for its reader. */
export class Messages {
  private readonly adapter = new faye.NodeAdapter({ mount: '/faye', timeout: 30 });
  private readonly waiting = new Map<string, object>();

  constructor() {
    this.adapter.on('subscribe', (_, channel) => this.deliver(channel));
  }

  attach(server: Server): void {
    this.adapter.attach(server);
  }

  /** To be called before anybody can know of the channel. */
  publish(channel: string, message: object): void {
    this.waiting.set(channel, message);
  }

  private deliver(channel: string): void {
    const message = this.waiting.get(channel);
    this.waiting.delete(channel);
    if (message) void this.adapter.getClient().publish(channel, message);
  }
}
