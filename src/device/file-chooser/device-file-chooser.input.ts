import type { DeviceFileChooser, FileChoice } from './device-file-chooser';

export class DeviceFileChooserInput implements DeviceFileChooser {
  choose({ multiple, accept = '*', capture = false }: FileChoice): Promise<File[]> {
    const input = document.createElement('input');
    Object.assign(input, { type: 'file', multiple, accept });
    if (capture) input.setAttribute('capture', 'environment');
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
