import { TestBed } from '@angular/core/testing';
import { PlatformDefinitionService } from '../services/platform-definition.service';
import { KitServicesFake } from '../testing/kit-services.fake';
import { LibRtfInputComponent } from './lib-rtf-input.component';
import { RichTextEditorLoader } from './rich-text-editor-loader';

/** As much of the editor as the field talks to. */
class EditorFake {
  static last?: EditorFake;
  static make = (): EditorFake => (EditorFake.last = new EditorFake());

  readonly editor = document.createElement('div');
  readonly e = { on: (name: string, handler: () => void) => (this.handlers.set(name, handler), this.e) };
  readonly history = { clear: () => undefined };
  readonly written: string[] = [];
  focusWhenDestroyed?: Element | null;
  private readonly handlers = new Map<string, () => void>();
  private html = '';

  get value(): string {
    return this.html;
  }

  set value(html: string) {
    this.written.push(html);
    this.type(html);
  }

  type(html: string): void {
    this.html = html;
    this.handlers.get('change')?.();
  }

  destruct(): void {
    this.focusWhenDestroyed = document.activeElement;
  }
}

describe('Rich-text input', () => {
  const reported: string[] = [];
  let load: () => Promise<unknown>;

  async function open(value: string, isIos = false) {
    TestBed.configureTestingModule({
      providers: [
        ...new KitServicesFake().provide(),
        { provide: RichTextEditorLoader, useValue: { load: () => load() } },
        { provide: PlatformDefinitionService, useValue: { isIos: () => isIos } },
      ],
    });
    const fixture = TestBed.createComponent(LibRtfInputComponent);
    fixture.componentInstance.valueChange.subscribe((html) => reported.push(html));
    fixture.componentRef.setInput('value', value);
    document.body.append(fixture.nativeElement as HTMLElement);
    await fixture.whenStable();
    return { fixture, editor: EditorFake.last };
  }

  beforeEach(() => {
    reported.length = 0;
    EditorFake.last = undefined;
    load = () => Promise.resolve(EditorFake);
  });

  it('reports what the filter took away, what is typed, and an emptied text', async () => {
    const { editor } = await open('<font>Pump</font>');
    editor?.type('Pump <b>4</b>');
    editor?.type('<br>');
    expect(reported).toEqual(['Pump', 'Pump <strong>4</strong>', '']);
  });

  it('writes into the editor only what the caller changed, so that the cursor stays', async () => {
    const { fixture, editor } = await open('Pump');
    editor?.type('Pump 4');
    fixture.componentRef.setInput('value', 'Pump 4');
    await fixture.whenStable();
    fixture.componentRef.setInput('value', 'Valve');
    await fixture.whenStable();
    expect(editor?.written).toEqual(['Pump', 'Valve']);
  });

  it('takes the focus out of the editor before it ends on iOS, and ends it once', async () => {
    const { fixture, editor } = await open('', true);
    editor?.editor.setAttribute('tabindex', '0');
    document.body.append(editor?.editor ?? '');
    editor?.editor.focus();
    fixture.componentInstance.destroyEditor();
    expect(editor?.focusWhenDestroyed).toBe(document.body);
    if (editor) editor.focusWhenDestroyed = null;
    fixture.destroy();
    expect(editor?.focusWhenDestroyed).toBeNull();
  });

  it('leaves the value alone when there is no editor', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    load = () => Promise.reject(new Error('Not there'));
    await open('<font>Pump</font>');
    expect(log).toHaveBeenCalledOnce();
    expect(reported).toEqual([]);
    log.mockRestore();
  });
});
