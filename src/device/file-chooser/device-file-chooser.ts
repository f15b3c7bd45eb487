import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceFileChooserAndroid } from './device-file-chooser.android';
import { DeviceFileChooserInput } from './device-file-chooser.input';

/** A chosen file that is known only by its address. */
export interface ChosenFile {
  /** "content://…", for `DeviceFiles`. */
  uri: string;
  name: string;
  type: string;
}

@Injectable({
  providedIn: 'root',
  useFactory: () =>
    Capacitor.getPlatform() === 'android' ? new DeviceFileChooserAndroid() : new DeviceFileChooserInput(),
})
export abstract class DeviceFileChooser {
  /**
   * Returns the chosen files, or an empty list when the agent gave up. On Android they come as addresses, elsewhere as
   * files. Rejects when the app that holds a file fails.
   */
  abstract choose(): Promise<(File | ChosenFile)[]>;
}
