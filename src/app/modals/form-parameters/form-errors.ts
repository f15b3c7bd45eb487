import { computed, inject, Injectable, signal } from '@angular/core';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import { FormParameters } from './form-parameters';
import { refusedFields } from './refused-fields';

type FieldErrors<Field extends string> = Readonly<Partial<Record<Field, string>>>;

/**
 * The errors of an open form, found by the form or by the server. Extend it with the server's names of the form's
 * fields, and provide it beside `FormParameters`, whose errors it sets too.
 */
@Injectable()
export abstract class FormErrors<Field extends string> {
  protected readonly parameters = inject(FormParameters);
  protected readonly translate = inject(TranslateService);

  /** The names that the server uses for each field. Several messages under one field stand in this order. */
  protected abstract readonly FIELDS: Readonly<Record<string, Field>>;
  /** Separates several messages of the server under one field. */
  protected readonly DIVIDER: string = '\n';

  readonly errors = signal<FieldErrors<Field>>({} as FieldErrors<Field>);
  protected readonly ownError = signal('');

  /** The messages that belong to no field, each on its own line. */
  readonly baseError = computed(() =>
    [this.ownError(), ...this.hiddenErrors(), ...this.errorsOfUnknownParameters()].filter(Boolean).join('\n'),
  );

  /** Returns whether the field is right, which an empty message says. */
  setError(field: Field, error = ''): boolean {
    this.errors.update((errors) => ({ ...errors, [field]: error }));
    return !error;
  }

  /** Whether the server has refused a parameter that the form doesn't have. */
  lacksParameters(): boolean {
    return this.errorsOfUnknownParameters().length > 0;
  }

  reset(): void {
    this.errors.set({} as FieldErrors<Field>);
    this.ownError.set('');
    this.parameters.errors.set({});
  }

  /** Shows the server's reasons. A message stays until its field is edited or the form is sent again. */
  showRefusal(errors: unknown): void {
    const { fields, parameters, others } = refusedFields(errors, this.FIELDS, this.DIVIDER);
    const isSilent = ![fields, parameters, others].some((messages) => Object.keys(messages).length);
    this.errors.set(fields);
    this.parameters.errors.set(parameters);
    this.ownError.set(isSilent ? (this.translate.instant('defaults.error') as string) : others.join('\n'));
  }

  /** Returns the record of a successful change. After a refusal it shows the reasons and returns nothing. */
  recordOf<T>(outcome: Outcome<T>): T | undefined {
    if (outcome.kind === 'refused') this.showRefusal(outcome.reasons);
    return outcome.kind === 'done' ? outcome.answer : undefined;
  }

  /** Override it in a form that hides some of its fields. */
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
