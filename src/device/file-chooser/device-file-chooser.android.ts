import { FilePicker } from '@capawesome/capacitor-file-picker';
import type { ChosenFile, DeviceFileChooser, FileChoice } from './device-file-chooser';

export class DeviceFileChooserAndroid implements DeviceFileChooser {
  async choose({ multiple, accept }: FileChoice): Promise<ChosenFile[]> {
    const { files } = await FilePicker.pickFiles({ types: accept?.split(','), limit: multiple ? 0 : 1 });
    return files.flatMap(({ path, name, mimeType }) => (path ? { uri: path, name, type: mimeType } : []));
  }
}
