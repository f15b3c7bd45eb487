import { inject, Injectable, signal } from '@angular/core';
import type {
  CheckListItem,
  CheckListItemParameter,
  CheckListItemValueType,
} from '@app/models/check-list-item';
import type { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { TranslateService } from '@ngx-translate/core';

type Messages = Readonly<Record<CheckListItemValueType, string | null>>;

/** The errors of the values of one point. */
@Injectable()
export class CheckListItemParametersValidator {
  readonly QUANTITY_MIN = 0.01;
  readonly QUANTITY_MAX = 1000;

  private readonly translate = inject(TranslateService);
  private readonly messages = signal<Messages>({ text: null, string: null, quantity: null, files: null });

  readonly errors = this.messages.asReadonly();

  /** Checks all values, so that all messages are shown together. */
  validateParameters(item: CheckListItem, queue: AsyncUploadQueue): boolean {
    const text = this.setError('text', this.blankError(item.text_parameter));
    const string = this.setError('string', this.blankError(item.string_parameter));
    const quantity = this.setError('quantity', this.quantityError(item.quantity_parameter));
    return this.filesParameterValid(item, queue) && text && string && quantity;
  }

  /** A file that is still uploading shows no message, but the form can't be sent yet. */
  filesParameterValid({ files_parameter: parameter }: CheckListItem, queue: AsyncUploadQueue): boolean {
    if (!parameter) return true;
    return this.setError('files', this.filesError(parameter.required, queue)) && !queue.isLoadingPresent();
  }

  private setError(kind: CheckListItemValueType, message: string | null): boolean {
    this.messages.update((messages) => ({ ...messages, [kind]: message }));
    return !message;
  }

  private blankError(parameter: CheckListItemParameter | null | undefined): string | null {
    return parameter?.required && !trimmed(parameter) ? this.text('validations.cant-be-empty') : null;
  }

  private quantityError(parameter: CheckListItemParameter | null | undefined): string | null {
    const value = parameter && trimmed(parameter);
    if (!value) return this.blankError(parameter);
    const [min, max] = [this.QUANTITY_MIN, this.QUANTITY_MAX];
    if (Number(value) >= min && Number(value) <= max) return null;
    return this.text('modals.check-list-item-parameters.incorrect-quantity-value', { min, max });
  }

  private filesError(isRequired: boolean, { items }: AsyncUploadQueue): string | null {
    if (isRequired && !items.length) return this.text('validations.cant-be-empty');
    const errorsCount = items.filter((item) => item.isAnyError()).length;
    const counts = { errorsCount, filesCount: items.length };
    return errorsCount ? this.text('modals.check-list-item-parameters.files-loading-error', counts) : null;
  }

  private text(key: string, values?: object): string {
    return this.translate.instant(key, values) as string;
  }
}

const trimmed = ({ value }: CheckListItemParameter): string => String(value ?? '').trim();
