import type { DeviceFileChooser } from './device-file-chooser';

export class DeviceFileChooserInput implements DeviceFileChooser {
  choose(): Promise<File[]> {
    const input = document.createElement('input');
    Object.assign(input, { type: 'file', multiple: true, accept: '*' });
    input.style.display = 'none';
    // Some web views ignore an input that is not part of the page.
    document.body.append(input);

    return new Promise((resolve) => {
      const answer = () => {
        input.remove();
        resolve([...(input.files ?? [])].filter(({ name }) => name));
      };
      input.addEventListener('change', answer);
      input.addEventListener('cancel', answer);
      input.click();
    });
  }
}
