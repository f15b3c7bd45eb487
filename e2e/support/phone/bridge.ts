import type { Page } from '@playwright/test';
import { type Callback, type Plugin, Refusal } from './plugin';
import type { PluginHeader } from './plugin-headers';

export interface PluginCall {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Record<string, string>;
}

type Answer = { success: true; data?: object } | { success: false; error: object };

interface Listener {
  id: string;
  plugin: string;
  event: string;
}

/** The page doesn't wait for an answer. */
const NO_CALLBACK = '-1';

/** Without calls for the first time the page is at rest. After the second time nobody waits for it any longer. */
const [REST_MS, PATIENCE_MS] = [300, 5000];

/** Takes the page's calls to the plugins of the running app, and their answers and events back to the page. */
export class Bridge {
  private listeners: Listener[] = [];
  /** Events that came before their first listener. */
  private readonly kept = new Map<string, object[]>();
  private calls = 0;
  private hasEnded = false;

  constructor(
    private readonly page: Page,
    private readonly headers: PluginHeader[],
    private readonly plugins: Record<string, Plugin>,
    private readonly reportFault: (fault: string) => void,
  ) {}

  async take(call: PluginCall): Promise<void> {
    if (this.hasEnded) return;
    this.calls++;
    const { pluginId, methodName, options } = call;
    if (methodName === 'addListener') return this.addListener(call);
    if (methodName === 'removeListener') return this.remove(({ id }) => id === options['callbackId']);
    if (methodName === 'removeAllListeners') {
      this.remove(({ plugin }) => plugin === pluginId);
      return this.send(call, { success: true });
    }
    await this.run(call);
  }

  notify(plugin: string, event: string, data?: object, isKept = false): void {
    const listeners = this.listeners.filter((to) => to.plugin === plugin && to.event === event);
    for (const { id } of listeners) this.sendEvent(id, plugin, data);
    const key = `${plugin}.${event}`;
    if (!listeners.length && isKept) this.kept.set(key, [...(this.kept.get(key) ?? []), data ?? {}]);
  }

  /** For a new page of the same app. */
  forgetPage(): void {
    this.listeners = [];
  }

  async rest(): Promise<void> {
    const end = Date.now() + PATIENCE_MS;
    let before;
    do {
      before = this.calls;
      // In the page, which may be busy.
      await this.page.evaluate((time) => new Promise((resolve) => setTimeout(resolve, time)), REST_MS);
    } while (this.calls !== before && Date.now() < end);
  }

  end(): void {
    this.hasEnded = true;
  }

  private async run(call: PluginCall): Promise<void> {
    const name = `${call.pluginId}.${call.methodName}`;
    const header = this.headers.find((plugin) => plugin.name === call.pluginId);
    const kind = header?.methods.find((method) => method.name === call.methodName)?.rtype;
    if ((call.callbackId === NO_CALLBACK) !== !kind) this.reportFault(`${name} is of the kind "${kind}"`);

    const method = this.plugins[call.pluginId]?.[call.methodName];
    if (!method) return this.reportFault(`The stand-in has no answer for ${name}`);
    try {
      const data = (await method(call.options as never, this.callbackOf(call))) as object | undefined;
      if (kind === 'promise') this.send(call, { success: true, data });
    } catch (error) {
      if (!(error instanceof Refusal)) this.reportFault(`${name}: ${(error as Error).stack}`);
      this.refuse(call, error as Refusal, kind === 'callback');
    }
  }

  private callbackOf(call: PluginCall): Callback {
    return {
      id: call.callbackId,
      answer: (data, { isLast } = { isLast: false }) => this.send(call, { success: true, data }, !isLast),
      refuse: (refusal) => this.refuse(call, refusal, true),
    };
  }

  private refuse(call: PluginCall, { message, code, data }: Refusal, isKept = false): void {
    this.send(call, { success: false, error: { message, errorMessage: message, code, data } }, isKept);
  }

  private addListener({ callbackId, pluginId, options }: PluginCall): void {
    const event = options['eventName'];
    this.listeners.push({ id: callbackId, plugin: pluginId, event });
    const key = `${pluginId}.${event}`;
    for (const data of this.kept.get(key) ?? []) this.sendEvent(callbackId, pluginId, data);
    this.kept.delete(key);
  }

  private remove(isGone: (listener: Listener) => boolean): void {
    this.listeners = this.listeners.filter((listener) => !isGone(listener));
  }

  private sendEvent(callbackId: string, pluginId: string, data?: object): void {
    this.send({ callbackId, pluginId, methodName: 'addListener' }, { success: true, data }, true);
  }

  private send(call: Omit<PluginCall, 'options'>, answer: Answer, save = false): void {
    if (this.hasEnded) return;
    const { callbackId, pluginId, methodName } = call;
    type Shell = { Capacitor: { fromNative(answer: object): void } };
    this.page
      .evaluate((message) => (window as unknown as Shell).Capacitor.fromNative(message), {
        ...{ callbackId, pluginId, methodName, save },
        ...answer,
      })
      // The page that asked has gone.
      .catch(() => undefined);
  }
}
