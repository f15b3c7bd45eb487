import { inject, Injectable } from '@angular/core';
import center from '@fluentui/svg-icons/icons/text_align_center_16_regular.svg';
import left from '@fluentui/svg-icons/icons/text_align_left_16_regular.svg';
import right from '@fluentui/svg-icons/icons/text_align_right_16_regular.svg';
import bold from '@fluentui/svg-icons/icons/text_bold_16_regular.svg';
import bulletedList from '@fluentui/svg-icons/icons/text_bullet_list_ltr_16_regular.svg';
import italic from '@fluentui/svg-icons/icons/text_italic_16_regular.svg';
import numberedList from '@fluentui/svg-icons/icons/text_number_list_ltr_16_regular.svg';
import quote from '@fluentui/svg-icons/icons/text_quote_16_regular.svg';
import underline from '@fluentui/svg-icons/icons/text_underline_16_regular.svg';
import type { Jodit } from 'jodit';
import { TranslateServiceToken } from '../tokens';

type EditorOptions = NonNullable<Parameters<typeof Jodit.make>[1]> & { getIcon(name: string): string };

const FOLDER = '/assets/rich-text-editor';
const ICONS: Record<string, string> = {
  bold,
  italic,
  underline,
  'align-left': left,
  'align-center': center,
  'align-right': right,
  'numbered-list': numberedList,
  'bulleted-list': bulletedList,
  quote,
};

/** The settings of the rich-text editor. The editor is part of the app, so it works offline. */
@Injectable({ providedIn: 'root' })
export class RichTextEditorConfig {
  readonly EDITOR_URL = `${FOLDER}/jodit.min.js`;
  readonly STYLES_URL = `${FOLDER}/jodit.min.css`;

  readonly REMOVE_PLUGINS = [
    // Tables, spelling and pop-up menus
    ...['table', 'table-keyboard-navigation', 'select-cells', 'resize-cells', 'spellcheck', 'inline-popup'],
    ...['add-new-line', 'resizer', 'resize-handler', 'image-properties', 'image-processor', 'video', 'media'],
    // Changes of the agent's text by the editor itself: "link" loses an address that is pasted over selected words
    ...['clean-html', 'wrap-nodes', 'class-span', 'paste-from-word', 'limit', 'tab', 'link'],
    // Requests to the network
    ...['source', 'file', 'ai-assistant', 'powered-by-jodit'],
    // Tools for which a phone has no room
    ...['fullsize', 'sticky', 'stat', 'xpath', 'search', 'preview', 'print', 'about', 'mobile', 'size'],
  ];

  readonly CONFIG: EditorOptions = {
    allowResizeX: false,
    allowResizeY: false,
    enter: 'br',
    disablePlugins: this.REMOVE_PLUGINS.join(', '),
    buttons: ['bold', 'italic', 'underline', '|', 'left', 'center', 'right', '|', 'ol', 'ul', 'quote'],
    controls: {
      bold: this.button('bold'),
      italic: this.button('italic'),
      underline: this.button('underline'),
      left: this.button('align-left'),
      center: this.button('align-center'),
      right: this.button('align-right'),
      // Without a list of styles these are simple buttons.
      ol: { ...this.button('numbered-list'), list: undefined },
      ul: { ...this.button('bulleted-list'), list: undefined },
      quote: {
        ...this.button('quote'),
        tags: ['blockquote'],
        exec: (editor: Jodit) => editor.execCommand('formatBlock', false, 'blockquote'),
      },
    },
    getIcon: (name: string) => ICONS[name],
    showPlaceholder: false,
    showTooltip: false,
    statusbar: false,
    toolbarAdaptive: false,
    allowTabNavigation: true,
    tabIndex: 0,
    askBeforePasteHTML: false,
    processPasteHTML: false,
    // Reports every key at once, so that nothing is missing when the agent taps "Save" right after typing.
    defaultTimeout: 0,
  };

  private readonly translate = inject(TranslateServiceToken);

  private button(name: string): object {
    return { icon: { name }, tooltip: () => String(this.translate.instant(`components.rtf-input.${name}`)) };
  }
}
