import { inject, Injectable, signal } from '@angular/core';
import { CustomParameterValidator } from '@app/components/custom-parameters/custom-parameter-validator';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { TranslateService } from '@ngx-translate/core';

/** The custom parameters of one open form, which provides it. A changed parameter is a new object. */
@Injectable()
export class FormParameters {
  private readonly validator = inject(CustomParameterValidator);
  private readonly translate = inject(TranslateService);

  readonly list = signal<readonly CustomParameter[]>([]);
  /** Messages by the parameter's code. */
  readonly errors = signal<Readonly<Record<string, string>>>({});

  /** Does nothing for a code that the form doesn't have. */
  change(code: string, changes: Partial<CustomParameter>): void {
    this.list.update((parameters) =>
      parameters.map((parameter) => (parameter.code === code ? { ...parameter, ...changes } : parameter)),
    );
  }

  /** Checks all parameters, so that all messages are shown together. */
  validateCustomParameters(): boolean {
    this.errors.set(this.errorsAmong(this.list()));
    return Object.keys(this.errors()).length === 0;
  }

  validateCustomParameter(code: string): boolean {
    const { [code]: _, ...others } = this.errors();
    const own = this.errorsAmong(this.list().filter((parameter) => parameter.code === code));
    this.errors.set({ ...others, ...own });
    return Object.keys(own).length === 0;
  }

  private errorsAmong(parameters: readonly CustomParameter[]): Record<string, string> {
    const text = this.translate.instant('validations.cant-be-empty') as string;
    const wrong = parameters.filter((parameter) => !this.validator.isCustomParamValid(parameter));
    return Object.fromEntries(wrong.map(({ code }) => [code, text]));
  }
}
