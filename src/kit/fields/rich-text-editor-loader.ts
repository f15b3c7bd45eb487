import { inject, Injectable } from '@angular/core';
import type { Jodit } from 'jodit';
import { RichTextEditorConfig } from './rich-text-editor-config';

type Editor = typeof Jodit;

/** Loads the editor with the first field that needs it. After a failure the next field tries again. */
@Injectable({ providedIn: 'root' })
export class RichTextEditorLoader {
  private readonly config = inject(RichTextEditorConfig);
  private loading?: Promise<Editor>;

  load(): Promise<Editor> {
    this.loading ??= this.fetch().catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    });
    return this.loading;
  }

  private async fetch(): Promise<Editor> {
    const { EDITOR_URL, STYLES_URL } = this.config;
    await Promise.all([
      append('script', { src: EDITOR_URL }),
      append('link', { rel: 'stylesheet', href: STYLES_URL }),
    ]);
    const { Jodit } = window as { Jodit?: Editor };
    if (!Jodit) throw new Error(`${EDITOR_URL} holds no editor`);
    return Jodit;
  }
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
      reject(new Error(`The ${tag} of the rich-text editor could not be loaded`));
    };
    document.head.append(element);
  });
}
