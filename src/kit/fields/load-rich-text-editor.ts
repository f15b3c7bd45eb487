import type { Jodit } from 'jodit';

type Editor = typeof Jodit;

let loading: Promise<Editor> | undefined;

/** Fetches the editor when the first field needs it; a failed attempt is made again by the next field. */
export function loadRichTextEditor(scriptUrl: string, stylesUrl: string): Promise<Editor> {
  loading ??= Promise.all([
    append('script', { src: scriptUrl }),
    append('link', { rel: 'stylesheet', href: stylesUrl }),
  ])
    .then(() => {
      const { Jodit } = window as { Jodit?: Editor };
      if (!Jodit) throw new Error(`${scriptUrl} holds no editor`);
      return Jodit;
    })
    .catch((error: unknown) => {
      loading = undefined;
      throw error;
    });
  return loading;
}

function append<Tag extends 'script' | 'link'>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
): Promise<void> {
  return new Promise((resolve, reject) => {
    const element = Object.assign(document.createElement(tag), properties);
    element.onload = () => resolve();
    element.onerror = () => {
      element.remove();
      reject(new Error(`${Object.values(properties).join(' ')} could not be loaded`));
    };
    document.head.append(element);
  });
}
