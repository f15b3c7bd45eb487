import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { provideTranslateService } from '@ngx-translate/core';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { FormFrameComponent } from './form-frame.component';

@Component({
  imports: [FormFrameComponent],
  template: `
    <app-form-frame title="Ticket" action="Create" [entered]="text" [send]="send">
      <input (input)="text.set('typed')" />
      <button (click)="text.set('')">Empty</button>
    </app-form-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FormComponent {
  readonly text = signal<string | null>('');
  send: () => unknown = () => undefined;
}

describe('FormFrameComponent', () => {
  let fixture: ComponentFixture<FormComponent>;
  let modal: HTMLIonModalElement;
  let closedWith: unknown[];
  let questions: ((mayLeave: boolean) => void)[];

  const settle = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  const find = (selector: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(selector)!;
  const touch = async (selector: string, type = 'click') => {
    find(selector).dispatchEvent(new Event(type, { bubbles: true }));
    await settle();
  };

  beforeEach(async () => {
    closedWith = [];
    questions = [];
    const askToLeave = () => new Promise<boolean>((answer) => questions.push(answer));
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: AlertService, useValue: { askToLeave } },
        { provide: LoaderProvider, useValue: { during: async (work: () => unknown) => work() } },
      ],
    });
    fixture = TestBed.createComponent(FormComponent);
    modal = Object.assign(document.createElement('ion-modal'), {
      dismiss: (answer: unknown) => Promise.resolve(!!closedWith.push(answer)),
    });
    modal.append(fixture.nativeElement as HTMLElement);
    await fixture.whenStable();
  });

  it('asks before what was entered is lost, whichever way the agent goes back', async () => {
    // From the server, before the agent has touched anything.
    fixture.componentInstance.text.set(null);
    await touch('[data-testid=back]');
    expect([closedWith, questions]).toEqual([[undefined], []]);

    await touch('input', 'input');
    await touch('button');
    await touch('[data-testid=back]');
    expect([closedWith.length, questions.length]).toEqual([2, 0]);

    await touch('input', 'input');
    await touch('[data-testid=back]');
    const byPhone = modal.dismiss(undefined, 'backdrop');
    expect([closedWith.length, questions.length]).toEqual([2, 1]);
    questions[0](false);
    expect(await byPhone).toBe(false);
    await settle();

    const again = modal.dismiss(undefined, 'backdrop');
    questions[1](true);
    await again;
    expect(closedWith).toHaveLength(3);

    // A sign-out closes it at once, also from under the question.
    void modal.dismiss(undefined, 'backdrop');
    await modal.dismiss(undefined, 'handler');
    expect(closedWith).toHaveLength(4);
  });

  it('is sent once at a time, and closes without a question when there is an answer', async () => {
    const sent: ((answer: unknown) => void)[] = [];
    fixture.componentInstance.send = () => new Promise((answer) => sent.push(answer));
    fixture.changeDetectorRef.markForCheck();
    await touch('input', 'input');
    await touch('[data-testid=submit]');
    await touch('[data-testid=submit]');
    expect(sent).toHaveLength(1);
    expect(find('[data-testid=submit]').ariaDisabled).toBe('true');

    sent[0](undefined);
    await settle();
    expect(closedWith).toEqual([]);
    await touch('[data-testid=submit]');
    sent[1]('');
    await settle();
    expect([closedWith, questions]).toEqual([[''], []]);
  });

  it('can be sent again after a failure', async () => {
    let isBroken = true;
    const form = fixture.debugElement.children[0].componentInstance as FormFrameComponent;
    const send = () => (isBroken ? Promise.reject(new Error('broken')) : 'sent');
    await expect(form.submit(send)).rejects.toThrow('broken');
    isBroken = false;
    await form.submit(send);
    expect(closedWith).toEqual(['sent']);
  });

  it('leads the agent to the first message each time it stays open', async () => {
    const scrolled = vi.fn();
    const message = Object.assign(document.createElement('lib-field-error'), { scrollIntoView: scrolled });
    find('input').after(message);
    // The form of a refused change opens with its messages.
    modal.dispatchEvent(new Event('ionModalDidPresent'));
    await vi.waitFor(() => expect(scrolled).toHaveBeenCalledTimes(1));
    await touch('[data-testid=submit]');
    await vi.waitFor(() => expect(scrolled).toHaveBeenCalledTimes(2));
  });
});
