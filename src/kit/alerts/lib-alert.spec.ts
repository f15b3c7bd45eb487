import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  effect,
  ErrorHandler,
  input,
  output,
  signal,
  TemplateRef,
  untracked,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModal } from '@ionic/angular/ion-modal';
import type { LibAlertButton } from './lib-alert-button';
import { LibAlertComponent } from './lib-alert.component';
import { LibAlertController, type LibAlertOptions } from './lib-alert.controller';

/** Opens, closes and guards like the framework's modal, but without a slide and in its place. */
@Component({
  selector: 'ion-modal',
  imports: [NgTemplateOutlet],
  template: `
    @if (isShown()) {
      <ng-container [ngTemplateOutlet]="content()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ModalFake {
  readonly isOpen = input(false);
  readonly canDismiss = input(true);
  readonly willDismiss = output();
  readonly didDismiss = output();
  protected readonly content = contentChild.required(TemplateRef);
  protected readonly isShown = signal(false);

  constructor() {
    effect(() => {
      if (this.isOpen()) this.isShown.set(true);
      else if (untracked(this.isShown)) void this.dismiss();
    });
  }

  private async dismiss(): Promise<void> {
    if (!untracked(this.canDismiss)) return;
    await Promise.resolve();
    this.isShown.set(false);
    this.willDismiss.emit();
    this.didDismiss.emit();
  }
}

describe('alerts from code', () => {
  const failures: unknown[] = [];

  function show(options: LibAlertOptions) {
    const handle = TestBed.inject(LibAlertController).create(options);
    handle.present();
    TestBed.tick();
    const find = (selector: string) => document.querySelector<HTMLElement>(`lib-alert ${selector}`);
    return { handle, find, textOf: (selector: string) => find(selector)?.textContent.trim() };
  }

  const settled = () => new Promise((resolve) => setTimeout(resolve));

  beforeEach(() => {
    failures.length = 0;
    const errorHandler = { handleError: (error: unknown) => failures.push(error) };
    TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: errorHandler }] });
    TestBed.overrideComponent(LibAlertComponent, {
      remove: { imports: [IonModal] },
      add: { imports: [ModalFake] },
    });
  });
  afterEach(() => document.querySelector('lib-alert')?.remove());

  it('show texts as they are, and buttons in place of a footer', () => {
    const buttons: LibAlertButton[] = [{ text: 'Delete', role: 'critic', cssClass: 'wide' }, 'Cancel'];
    const { find, textOf } = show({ header: 'a <b>b</b>', footer: 'Footer', buttons, cssClass: 'own' });
    expect(textOf('.own .header')).toBe('a <b>b</b>');
    expect(textOf('.footer')).not.toContain('Footer');
    const shown = [...find('.footer')!.children];
    expect(shown.map((button) => [button.textContent.trim(), button.className])).toEqual([
      ['Delete', 'critic wide'],
      ['Cancel', ''],
    ]);
  });

  it('show the footer when there are no buttons', () => {
    expect(show({ footer: 'Footer', buttons: [] }).textOf('.footer')).toBe('Footer');
  });

  it.each<[string, LibAlertButton, boolean]>([
    ['a text', 'Ok', false],
    ['an answer of nothing', { text: 'Ok', handler: () => undefined }, false],
    ['a late answer', { text: 'Ok', handler: () => Promise.resolve('value') }, false],
    ['an answer of false', { text: 'Ok', handler: () => Promise.resolve(false) }, true],
    ['a failure', { text: 'Ok', handler: () => Promise.reject(new Error('refused')) }, true],
  ])('close on a button, also when held: %s', async (name, button, staysOpen) => {
    const { find } = show({ buttons: [button], canDismiss: false });
    find('lib-alert-option-button')!.click();
    await settled();
    expect(!!document.querySelector('lib-alert')).toBe(staysOpen);
    expect(failures.length).toBe(name === 'a failure' ? 1 : 0);
  });

  it('do once what an impatient agent taps twice', async () => {
    const handler = vi.fn(() => Promise.resolve());
    const button = show({ buttons: [{ text: 'Retry', handler }] }).find('lib-alert-option-button')!;
    button.click();
    button.click();
    await settled();
    button.click();
    expect(handler).toHaveBeenCalledTimes(1);
  });

  it('close from outside, once', async () => {
    const { handle } = show({ body: 'Text' });
    handle.dismiss();
    await settled();
    expect(document.querySelector('lib-alert')).toBeNull();
    expect(() => handle.dismiss()).not.toThrow();
  });
});
