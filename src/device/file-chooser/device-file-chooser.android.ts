import { registerPlugin } from '@capacitor/core';
import type { ChosenFile, DeviceFileChooser } from './device-file-chooser';

/** The app's own plugin. */
const FileChooser = registerPlugin<{ choose(): Promise<{ files: ChosenFile[] }> }>('FileChooser');

export class DeviceFileChooserAndroid implements DeviceFileChooser {
  async choose(): Promise<ChosenFile[]> {
    return (await FileChooser.choose()).files;
  }
}
