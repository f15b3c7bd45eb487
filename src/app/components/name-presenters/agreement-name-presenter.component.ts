import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** A contract, either in the form in which other records hold it or as the app's own record. */
export type NamedAgreement =
  | { name?: string; indication_class_name?: string | null }
  | { title: string; indicationClassName?: string | null };

/** The name of a contract in a colour that tells whether the contract is valid. */
@Component({
  selector: 'app-agreement-name-presenter',
  template: '{{ name() }}',
  host: { '[class]': 'indicationClass()' },
  styles: `
    :host(.agreement-inactive) {
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
    :host(.with-active-periods) {
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    :host(.with-future-periods) {
      color: var(--warning);
    }
    :host(.without-active-periods) {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementNamePresenterComponent {
  readonly agreement = input.required<NamedAgreement>();

  protected readonly name = computed(() => {
    const agreement = this.agreement();
    return 'title' in agreement ? agreement.title : agreement.name;
  });
  protected readonly indicationClass = computed(() => {
    const agreement: { indication_class_name?: string | null; indicationClassName?: string | null } =
      this.agreement();
    return 'indication_class_name' in agreement
      ? agreement.indication_class_name
      : agreement.indicationClassName;
  });
}
