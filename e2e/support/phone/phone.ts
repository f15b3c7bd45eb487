import type { Page } from '@playwright/test';
import { AppFolder } from './app-folder';
import { Bridge, type PluginCall } from './bridge';
import { chooseInBrowser, type ChosenFile } from './choose-files';
import type { DatabaseFile } from './database-file';
import { pageScript, TELL_FAULT, TO_PHONE } from './page-script';
import type { RunningApp } from './plugin';
import { type PluginHeader, pluginHeaders } from './plugin-headers';
import { createPlugins } from './plugins/all-plugins';
import { openLink, pressBack, tellOfState } from './plugins/app';
import { reportPosition } from './plugins/background-geolocation';
import { tellOfNetwork } from './plugins/network';
import { type Message, receiveMessage, tapMessage } from './plugins/push-notifications';
import { serveFiles } from './serve-files';
import type { System } from './system';

/** Android asks a second time after a refusal, and then tells the longer one. */
export type Unanswered = 'prompt' | 'prompt-with-rationale';
export type LocationPermission = Unanswered | 'denied' | 'when-in-use' | 'always';

/** A phone on which the app is installed. Only its web view is real; plugins answer as their native sources do. */
export class Phone {
  readonly preferences = new Map<string, string>();
  readonly openDatabases = new Map<string, DatabaseFile>();
  /** What the agent allows. They are asked where it says "prompt", and give the answers below. */
  readonly permissions: { notifications: Unanswered | 'denied' | 'granted'; location: LocationPermission } = {
    notifications: 'granted',
    location: 'always',
  };
  readonly answers: { notifications: 'denied' | 'granted'; location: 'denied' | 'when-in-use' | 'always' } = {
    notifications: 'granted',
    location: 'always',
  };
  readonly notificationChannels = new Map<string, object>();
  /** The files that the agent has looked at in another app. */
  readonly openedFiles: string[] = [];
  /** What Android shows while the app may work in the background. */
  readonly notices = new Map<'files' | 'position', string>();
  position = { latitude: 55.75, longitude: 37.62 };
  isOnline = true;
  isInFront = true;
  isCameraOn = false;
  /** Whatever would not work on a phone. The journey fails with it. */
  readonly faults: string[] = [];

  private page!: Page;
  private app!: RunningApp;
  private bridge?: Bridge;
  private isAsking = false;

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
    page.on('request', (request) => {
      if (!request.isNavigationRequest() || request.frame() !== page.mainFrame()) return;
      if (this.bridge) this.bridge.forgetPage();
      else this.startApp();
    });
    await page.exposeFunction(TO_PHONE, (call: PluginCall) => this.bridge?.take(call));
    await page.exposeFunction(TELL_FAULT, (message: string) => this.faults.push(message));
    await page.addInitScript(pageScript(this.system, this.headers));
    await serveFiles(page, this);
  }

  /** The agent leaves the app, and the system ends it a little later, without a word. */
  async endApp(): Promise<void> {
    this.leaveApp();
    await this.bridge?.rest();
    this.bridge?.end();
    this.bridge = undefined;
    for (const database of this.openDatabases.values()) database.close();
    this.openDatabases.clear();
    // A build for developers would open again on the page where it was left.
    await this.page.evaluate(() => localStorage.removeItem('routesStack'));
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

  /** The button that only Android has. It reaches the page in two ways, of which the framework hears the second. */
  async pressBack(): Promise<void> {
    pressBack(this.app);
    type Shell = { Capacitor: { triggerEvent(name: string, target: string): void } };
    await this.page.evaluate(() =>
      (window as unknown as Shell).Capacitor.triggerEvent('backbutton', 'document'),
    );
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

  /** Asks the agent for a permission. An iPhone takes the app for inactive until they have answered. */
  async ask<State extends string>(state: State, answer: State): Promise<State | Unanswered> {
    if (this.system === 'android') return this.askOnAndroid(state, answer);
    this.setInFront(false);
    await soon();
    this.setInFront(true);
    return answer;
  }

  /** A second question beside the first stays unanswered. The app hears only afterwards, that it is in front again. */
  private async askOnAndroid<State extends string>(state: State, answer: State): Promise<State | Unanswered> {
    if (this.isAsking) return state;
    this.isAsking = true;
    await soon();
    this.isAsking = false;
    this.isInFront = true;
    setTimeout(() => tellOfState(this.app));
    return answer === 'denied' && state === 'prompt' ? 'prompt-with-rationale' : answer;
  }

  /** Covers the app with the system's window for files. Journeys choose in it as in a browser's. */
  async chooseFiles(): Promise<ChosenFile[]> {
    this.leaveApp();
    const chosen = await this.page.evaluate(chooseInBrowser);
    setTimeout(() => this.setInFront(true));
    return chosen;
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

function soon(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, 100));
}
