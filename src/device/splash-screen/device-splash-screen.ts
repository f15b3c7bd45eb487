export abstract class DeviceSplashScreen {
  abstract hide(): Promise<void>;
}
