import faye from 'faye';
import type { Server } from 'node:http';
import type { Switches } from './control/switches';

/**
 * The real-time channels of the accounts. A message waits until somebody listens, since the channels themselves store
 * nothing. A message can be disturbed like a request to the channel's path: delayed or lost.
 */
export class Messages {
  private readonly adapter = new faye.NodeAdapter({ mount: '/faye', timeout: 30 });
  private readonly waiting = new Map<string, object>();

  constructor(private readonly switches: Switches) {
    this.adapter.on('subscribe', (_, channel) => void this.deliver(channel));
  }

  attach(server: Server): void {
    this.adapter.attach(server);
  }

  /** Call it before anybody can know the channel. */
  publish(channel: string, message: object): void {
    this.waiting.set(channel, message);
  }

  private async deliver(channel: string): Promise<void> {
    const message = this.waiting.get(channel);
    this.waiting.delete(channel);
    if (!message) return;
    const disturbance = this.switches.take('PUBLISH', channel.slice(1));
    const isOnTime = await this.switches.pause(disturbance?.delay);
    if (isOnTime && !disturbance?.cut) void this.adapter.getClient().publish(channel, message);
  }
}
