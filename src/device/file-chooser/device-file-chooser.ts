import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceFileChooserAndroid } from './device-file-chooser.android';
import { DeviceFileChooserInput } from './device-file-chooser.input';

export interface FileChoice {
  multiple: boolean;
  /** The same as for a file input. By default every type can be chosen. */
  accept?: string;
  /** Takes a new photo or video instead, if the device can do that. */
  capture?: boolean;
}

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
   * files. Rejects when the phone can't read a file, such as a video of a rare type.
   */
  abstract choose(choice: FileChoice): Promise<(File | ChosenFile)[]>;
}
