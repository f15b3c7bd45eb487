import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Agreement } from '@app/models/agreement';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementCompaniesComponent } from '../agreement-companies.component';
import { AgreementTermsComponent } from '../agreement-terms.component';

/** The companies, terms and responsible people of a contract. */
@Component({
  selector: 'app-agreement-card-info-slide',
  imports: [
    AgreementCompaniesComponent,
    AgreementTermsComponent,
    ClientsIconComponent,
    LibFactComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  templateUrl: './agreement-card-info-slide.component.html',
  styles: `
    :host {
      display: block;
    }
    .companies {
      display: flex;
      gap: 8px;
    }
    clients-icon {
      flex: none;
      align-items: center;
      height: var(--tap-target);
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    app-agreement-companies {
      flex: 1;
    }
    hr {
      margin: 2px 0;
    }
    .people {
      display: flex;
      flex-direction: column;
      gap: 10px;
      padding: 6px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementCardInfoSlideComponent {
  readonly agreement = input.required<Agreement>();

  /** Groups come before people. */
  protected readonly observers = computed(() => {
    const { groups, employees } = this.agreement().observers ?? {};
    return [
      ...(groups ?? []).map((group) => ({ group, employee: undefined })),
      ...(employees ?? []).map((employee) => ({ group: undefined, employee })),
    ];
  });
}
