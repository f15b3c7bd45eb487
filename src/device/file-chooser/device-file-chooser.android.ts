import { FilePicker, type PickFilesResult } from '@capawesome/capacitor-file-picker';
import type { ChosenFile, DeviceFileChooser, FileChoice } from './device-file-chooser';

const CANCELLED = 'pickFiles canceled.';

export class DeviceFileChooserAndroid implements DeviceFileChooser {
  async choose({ multiple, accept }: FileChoice): Promise<ChosenFile[]> {
    const choice = FilePicker.pickFiles({ types: accept?.split(','), limit: multiple ? 0 : 1 });
    const { files } = await choice.catch((error: Error): PickFilesResult => {
      if (error.message !== CANCELLED) throw error;
      return { files: [] };
    });
    return files.flatMap(({ path, name, mimeType }) => (path ? { uri: path, name, type: mimeType } : []));
  }
}
