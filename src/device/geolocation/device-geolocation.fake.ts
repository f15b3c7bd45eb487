import type {
  DeviceGeolocation,
  DevicePosition,
  FollowListeners,
  LocationPermission,
} from './device-geolocation';

/** A phone that a test carries around. */
export class DeviceGeolocationFake implements DeviceGeolocation {
  canFollow = true;
  state: LocationPermission = 'always';
  switchedOff = false;
  /** What the agent answers when asked. */
  answer: LocationPermission = 'always';
  position: DevicePosition = { latitude: 55.75, longitude: 37.62, altitudeAccuracy: 4, time: 0 };
  follower?: FollowListeners;
  starts = 0;
  questions = 0;
  settingsOpened = 0;
  /** Statuses of the next reports; 0 stands for no network. */
  readonly statuses: number[] = [];
  readonly posts: { url: string; headers: Record<string, string>; body: object }[] = [];

  async permission(): Promise<LocationPermission> {
    return this.state;
  }

  async isSwitchedOff(): Promise<boolean> {
    return this.switchedOff;
  }

  async requestPermission(): Promise<LocationPermission> {
    this.questions++;
    return (this.state = this.answer);
  }

  async follow(_: unknown, listeners: FollowListeners): Promise<void> {
    this.starts++;
    this.follower = listeners;
  }

  async stopFollowing(): Promise<void> {
    this.follower = undefined;
  }

  async currentPosition(): Promise<DevicePosition> {
    return this.position;
  }

  async openAppSettings(): Promise<void> {
    this.settingsOpened++;
  }

  async post(url: string, headers: Record<string, string>, body: object): Promise<number> {
    const status = this.statuses.shift() ?? 200;
    if (!status) throw new Error('No network');
    this.posts.push({ url, headers, body });
    return status;
  }
}
