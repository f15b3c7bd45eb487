import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { Issue } from '@app/models/issue';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ServiceItemFormPerformerWidgetComponent } from './service-item-form-performer-widget.component';
import { ServiceItemFormServiceWidgetComponent } from './service-item-form-service-widget.component';
import { ServiceItemFormValidator } from './service-item-form.validator';
import { ServiceItemFormViewModel } from './service-item-form.view-model';

/** The form for a line of a ticket. Closes with the saved line, or without a result when the agent went back. */
@Component({
  selector: 'app-service-item-form-modal',
  imports: [
    FormFrameComponent,
    LibFieldErrorComponent,
    LibInputFieldComponent,
    LibRequiredFieldHintComponent,
    ServiceItemFormPerformerWidgetComponent,
    ServiceItemFormServiceWidgetComponent,
    TranslatePipe,
  ],
  providers: [FormParameters, ServiceItemFormValidator, ServiceItemFormViewModel],
  templateUrl: './service-item-form-modal.component.html',
  styleUrl: './service-item-form-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceItemFormModalComponent implements OnInit {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly ownModal = injectOwnModal();
  protected readonly validator = inject(ServiceItemFormValidator);
  protected readonly vm = inject(ServiceItemFormViewModel);

  readonly issue = input.required<Issue>();
  readonly serviceSequentialId = input<number>();

  protected readonly REQUIRED = [Asterisk8IconComponent];

  ngOnInit(): void {
    this.vm.init(this.issue(), this.serviceSequentialId());
    void this.loaderProvider.during(async () => {
      if (!(await this.vm.loadServiceItemForm())) this.ownModal.dismiss();
    });
  }

  protected readonly send = async () => {
    if (!this.vm.validateAllParameters()) return undefined;
    const outcome = await this.vm.submit();
    return outcome && this.validator.recordOf(outcome);
  };
}
