import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceFileChooserAndroid } from './device-file-chooser.android';
import { DeviceFileChooserInput } from './device-file-chooser.input';

export interface FileChoice {
  multiple: boolean;
  /** As in a file input; every type by default. */
  accept?: string;
  /** Asks for a new picture or film instead, where the device can take one. */
  capture?: boolean;
}

/** A chosen file that is known by its address, and what the chooser tells of it. */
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
   * What the agent picked; an empty list when the choice was cancelled. Android's own chooser answers addresses, a
   * file input answers files. Rejects when the phone can't look at a chosen file, such as a film of a rare kind.
   */
  abstract choose(choice: FileChoice): Promise<(File | ChosenFile)[]>;
}
