import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type { Jodit } from 'jodit';
import { PlatformDefinitionService } from '../services/platform-definition.service';
import { deleteSingleSpaces } from './delete-single-spaces';
import { RichTextEditorConfig } from './rich-text-editor-config';
import { RichTextEditorLoader } from './rich-text-editor-loader';
import { filterRichText, isEmptyRichText } from './rich-text-filter';
import { writeBesideMarks } from './write-beside-marks';

/** iOS needs the editing area to be this much narrower than its frame; otherwise it scrolls sideways. */
const IOS_INSET = 40;

/** An editor for formatted text. It takes and returns safe HTML. */
@Component({
  selector: 'lib-rtf-input',
  template: `
    <div #frame><div #place></div></div>
    @if (isIos) {
      <input #focusExit class="focus-exit" type="text" aria-hidden="true" tabindex="-1" />
    }
  `,
  styleUrl: './lib-rtf-input.component.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibRtfInputComponent {
  readonly value = input<string>('');
  readonly valueChange = output<string>();
  readonly focus = output();
  readonly blur = output();

  protected readonly isIos = inject(PlatformDefinitionService).isIos();

  private readonly loader = inject(RichTextEditorLoader);
  private readonly config = inject(RichTextEditorConfig);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly focusExit = viewChild<ElementRef<HTMLElement>>('focusExit');

  private editor?: Jodit;
  /** The parent's last value. The editor's text is set only when the value differs, so that the cursor stays. */
  private known = '';

  constructor() {
    effect(() => this.take(this.value()));
    afterNextRender(() => void this.start());
    this.destroyRef.onDestroy(() => this.destroyEditor());
  }

  destroyEditor(): void {
    const { editor } = this;
    this.editor = undefined;
    // Moves the focus out of the editor, since iOS would keep the keyboard open on the next page.
    this.focusExit()?.nativeElement.focus();
    this.focusExit()?.nativeElement.blur();
    editor?.destruct();
  }

  private async start(): Promise<void> {
    try {
      const editor = await this.loader.load();
      if (!this.destroyRef.destroyed)
        this.onReady(editor.make(this.place().nativeElement, this.config.CONFIG));
    } catch (error) {
      console.error(error);
    }
  }

  private onReady(editor: Jodit): void {
    this.editor = editor;
    this.fill(editor, this.known);
    writeBesideMarks(editor);
    deleteSingleSpaces(editor);
    this.describe(editor.editor);
    if (this.isIos) {
      editor.editor.style.width = `${this.frame().nativeElement.offsetWidth - IOS_INSET}px`;
    }
    // The editor still emits events while it is being destroyed.
    const whileOpen = (tell: () => void) => () => this.editor && tell();
    editor.e
      .on(
        'change',
        whileOpen(() => this.report()),
      )
      .on(
        'focus',
        whileOpen(() => this.focus.emit()),
      )
      .on(
        'blur',
        whileOpen(() => this.blur.emit()),
      )
      .on('beforePasteInsert', (html: string) => filterRichText(html));
    this.report();
  }

  /** The editing area gets the focus, so it needs the field's name for screen readers. */
  private describe(area: HTMLElement): void {
    area.role = 'textbox';
    area.ariaMultiLine = 'true';
    const title = this.host.getAttribute('aria-labelledby');
    if (title) area.setAttribute('aria-labelledby', title);
    // A field that is alone on its page has the name of that page.
    else
      area.ariaLabel =
        this.host.closest('.ion-page')?.querySelector('lib-page-title')?.textContent.trim() ?? '';
  }

  private take(value: string): void {
    if (value === this.known) return;
    this.known = value;
    if (this.editor) this.fill(this.editor, value);
  }

  private fill(editor: Jodit, value: string): void {
    editor.value = filterRichText(value);
    // The first step back would empty the editor.
    editor.history.clear();
  }

  private report(): void {
    const html = filterRichText(this.editor?.value ?? '');
    const value = isEmptyRichText(html) ? '' : html;
    if (value === this.known) return;
    this.known = value;
    this.valueChange.emit(value);
  }
}
