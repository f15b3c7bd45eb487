/** The part of the Bayeux client that the app uses. */
declare module 'faye' {
  interface Subscription {
    cancel(): void;
  }

  class Client {
    constructor(endpoint: string, options?: { timeout?: number; retry?: number });
    connect(callback: () => void): void;
    subscribe(channel: string, callback: (message: unknown) => void): Subscription;
    disconnect(): void;
    /** @param transport one that is not to be used. */
    disable(transport: string): void;
  }

  interface Faye {
    Client: typeof Client;
    logger?: Partial<Record<'error' | 'warn', (message: string) => void>>;
  }

  const faye: Faye;
  export type { Client, Subscription };
  export default faye;
}

declare module 'faye/src/util/constants.js' {
  const constants: {
    /** The transports by which a client may greet a server, before it knows which ones that has. */
    MANDATORY_CONNECTION_TYPES: string[];
  };
  export default constants;
}
