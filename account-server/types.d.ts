declare module 'faye' {
  import type { Server } from 'node:http';

  export class NodeAdapter {
    constructor(options: { mount: string; timeout: number });
    attach(server: Server): void;
    getClient(): { publish(channel: string, message: object): PromiseLike<void> };
    on(event: 'subscribe', listener: (clientId: string, channel: string) => void): void;
  }

  const faye: { NodeAdapter: typeof NodeAdapter };
  export default faye;
}
