import { computed, DestroyRef, ElementRef, inject, Injectable, signal } from '@angular/core';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import { FormParameters } from './form-parameters';
import { refusedFields } from './refused-fields';

type FieldErrors<Field extends string> = Readonly<Partial<Record<Field, string>>>;

/** The messages are drawn first. */
const REVEAL_DELAY_MS = 300;

/**
 * What is wrong with an open form, by its own rules or in the server's words. A form extends it with the names that
 * the server gives its fields, and provides it beside its `FormParameters`, whose errors are shown from here too.
 */
@Injectable()
export abstract class FormErrors<Field extends string> {
  protected readonly parameters = inject(FormParameters);
  protected readonly translate = inject(TranslateService);
  protected readonly form = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private reveal?: ReturnType<typeof setTimeout>;

  /** In the order in which several messages under one field stand. */
  protected abstract readonly FIELDS: Readonly<Record<string, Field>>;
  /** Stands between the messages that the server gives one field. */
  protected readonly DIVIDER: string = '\n';

  readonly errors = signal<FieldErrors<Field>>({} as FieldErrors<Field>);
  protected readonly ownError = signal('');

  /** For the form's own place: whatever no field shows, each on its line. */
  readonly baseError = computed(() =>
    [this.ownError(), ...this.hiddenErrors(), ...this.errorsOfUnknownParameters()].filter(Boolean).join('\n'),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.reveal));
  }

  /** Returns whether the field is right; an empty message says so. */
  setError(field: Field, error = ''): boolean {
    this.errors.update((errors) => ({ ...errors, [field]: error }));
    return !error;
  }

  /** The server asks for a parameter that the form was not given. */
  lacksParameters(): boolean {
    return this.errorsOfUnknownParameters().length > 0;
  }

  reset(): void {
    this.errors.set({} as FieldErrors<Field>);
    this.ownError.set('');
    this.parameters.errors.set({});
  }

  /** Shows the `errors` of an answer. Each message stays until its field is edited or the form is sent again. */
  showRefusal(errors: unknown): void {
    const { fields, parameters, others } = refusedFields(errors, this.FIELDS, this.DIVIDER);
    const isSilent = ![fields, parameters, others].some((messages) => Object.keys(messages).length);
    this.errors.set(fields);
    this.parameters.errors.set(parameters);
    this.ownError.set(isSilent ? (this.translate.instant('defaults.error') as string) : others.join('\n'));
    this.revealFirst();
  }

  /** What the form was sent for. Without it the agent knows why. */
  recordOf<T>(outcome: Outcome<T>): T | undefined {
    if (outcome.kind === 'refused') this.showRefusal(outcome.reasons);
    return outcome.kind === 'done' ? outcome.answer : undefined;
  }

  /** Brings the first field that is wrong into view. */
  revealFirst(): void {
    clearTimeout(this.reveal);
    this.reveal = setTimeout(
      () => this.firstWrong()?.scrollIntoView({ block: 'start', behavior: 'smooth' }),
      REVEAL_DELAY_MS,
    );
  }

  /** A field together with its title. */
  protected firstWrong(): Element | null | undefined {
    const error = this.form?.querySelector('lib-field-error');
    return error?.previousElementSibling ?? error;
  }

  /** A form may leave out some of its fields. */
  protected isShown(_field: Field): boolean {
    return true;
  }

  private hiddenErrors(): string[] {
    const errors = Object.entries<string | undefined>(this.errors()) as [Field, string | undefined][];
    return errors.flatMap(([field, error]) => (error && !this.isShown(field) ? error : []));
  }

  private errorsOfUnknownParameters(): string[] {
    const codes = this.parameters.list().map(({ code }) => code);
    const others = Object.entries(this.parameters.errors()).filter(([code]) => !codes.includes(code));
    return others.map(([code, error]) => `${code}: ${error}`);
  }
}
