import type { Page } from '@playwright/test';
import { AppFolder } from './app-folder';
import { Bridge, type PluginCall } from './bridge';
import type { DatabaseFile } from './database-file';
import { MISSING, pageScript, TO_PHONE } from './page-script';
import type { RunningApp } from './plugin';
import { type PluginHeader, pluginHeaders } from './plugin-headers';
import { createPlugins } from './plugins/all-plugins';
import { openLink, tellOfState } from './plugins/app';
import { reportPosition } from './plugins/background-geolocation';
import { tellOfNetwork } from './plugins/network';
import { type Message, receiveMessage, tapMessage } from './plugins/push-notifications';
import { serveFiles } from './serve-files';
import type { System } from './system';

export type LocationPermission = 'prompt' | 'denied' | 'when-in-use' | 'always';

/** A phone on which the app is installed. Only its web view is real; plugins answer as their native sources do. */
export class Phone {
  readonly preferences = new Map<string, string>();
  readonly openDatabases = new Map<string, DatabaseFile>();
  /** What the agent allows. They are asked where it says "prompt", and give the answers below. */
  readonly permissions: { notifications: 'prompt' | 'denied' | 'granted'; location: LocationPermission } = {
    notifications: 'granted',
    location: 'always',
  };
  readonly answers: { notifications: 'denied' | 'granted'; location: Exclude<LocationPermission, 'prompt'> } =
    {
      notifications: 'granted',
      location: 'always',
    };
  readonly notificationChannels = new Map<string, object>();
  position = { latitude: 55.75, longitude: 37.62 };
  isOnline = true;
  isInFront = true;
  /** Whatever would not work on a phone. The journey fails with it. */
  readonly faults: string[] = [];

  private page!: Page;
  private app!: RunningApp;
  private bridge?: Bridge;

  private constructor(
    readonly system: System,
    readonly folder: AppFolder,
    private readonly headers: PluginHeader[],
  ) {}

  static async create(system: System, folder: string): Promise<Phone> {
    return new Phone(system, new AppFolder(folder, system), await pluginHeaders(system));
  }

  /** Makes this page the app's web view. */
  async show(page: Page): Promise<void> {
    this.page = page;
    this.startApp();
    page.on('pageerror', (error) => this.faults.push(`Nobody handles: ${error.stack ?? error.message}`));
    page.on('request', (request) => {
      if (request.isNavigationRequest() && request.frame() === page.mainFrame()) this.bridge?.forgetPage();
    });
    await page.exposeFunction(TO_PHONE, (call: PluginCall) => this.bridge?.take(call));
    await page.exposeFunction(MISSING, (message: string) => this.faults.push(message));
    await page.addInitScript(pageScript(this.system, this.headers));
    await serveFiles(page, this.system);
  }

  /** The system ends the app without a word, as it may at any time. */
  async endApp(): Promise<void> {
    this.bridge?.end();
    this.bridge = undefined;
    for (const database of this.openDatabases.values()) database.close();
    this.openDatabases.clear();
    await this.page.goto('about:blank');
  }

  async openApp(): Promise<void> {
    if (this.bridge) return this.setInFront(true);
    this.startApp();
    await this.page.goto('/');
  }

  async restartApp(): Promise<void> {
    await this.endApp();
    await this.openApp();
  }

  /** Installs a new version. An iPhone moves the app's folder then. */
  async updateApp(): Promise<void> {
    await this.endApp();
    if (this.system === 'ios') this.folder.move();
    await this.openApp();
  }

  leaveApp(): void {
    this.setInFront(false);
  }

  /** Opens a link from another app, and this app if need be. */
  async openLink(url: string): Promise<void> {
    const opening = this.openApp();
    openLink(this.app, url);
    await opening;
  }

  /** Only a running app hears of the message. */
  receiveMessage(message: Message): void {
    if (this.bridge) receiveMessage(this.app, message);
  }

  async tapMessage(message: Message): Promise<void> {
    const opening = this.openApp();
    tapMessage(this.app, message);
    await opening;
  }

  moveTo(position: { latitude: number; longitude: number }): void {
    this.position = position;
    reportPosition(this.app);
  }

  switchNetwork(isOnline: boolean): void {
    this.isOnline = isOnline;
    tellOfNetwork(this.app);
  }

  /** The system's question covers the app until the agent has answered. */
  async ask<T>(answer: T): Promise<T> {
    this.setInFront(false);
    await new Promise((resolve) => setTimeout(resolve, 100));
    this.setInFront(true);
    return answer;
  }

  private setInFront(isInFront: boolean): void {
    if (this.isInFront === isInFront) return;
    this.isInFront = isInFront;
    tellOfState(this.app);
  }

  private startApp(): void {
    this.isInFront = true;
    const app: RunningApp = { phone: this, notify: (...event) => bridge.notify(...event) };
    const bridge = new Bridge(this.page, this.headers, createPlugins(app), (fault) =>
      this.faults.push(fault),
    );
    this.app = app;
    this.bridge = bridge;
  }
}
