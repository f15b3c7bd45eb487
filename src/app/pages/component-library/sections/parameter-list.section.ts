import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { DirectoryParameterChange } from '@app/components/custom-parameters/directory-parameter-change';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

/** Needs a signed-in agent, whose tickets give the parameters. */
@Component({
  selector: 'app-parameter-list-section',
  imports: [CustomParametersListComponent, LibSimpleButtonComponent, LibraryExampleComponent],
  providers: [FormParameters],
  template: `
    <app-library-example
      name="Parameters of a ticket"
      code='<app-custom-parameters-list titleIconsVisible withBorders [parameters]="form.list()" [errors]="form.errors()" />'
    >
      <label>{{ say('Заявка', 'Ticket') }} <input #number type="number" value="1261" /></label>
      <lib-simple-button id="load-parameters" class="outline" (click)="load(number.valueAsNumber)">
        {{ say('Загрузить', 'Load') }}
      </lib-simple-button>
      <lib-simple-button id="check-parameters" class="outline" (click)="form.validateCustomParameters()">
        {{ say('Проверить', 'Check') }}
      </lib-simple-button>
      <app-custom-parameters-list
        [parameters]="form.list()"
        [canUpdateParameters]="true"
        [titleIconsVisible]="true"
        [withBorders]="true"
        [errors]="form.errors()"
        (parameterChanged)="change($event)"
        (directoryParameterChanged)="changeDirectory($event)"
      />
    </app-library-example>
    <app-library-example name="Last change">
      <output>{{ lastChange() }}</output>
    </app-library-example>
  `,
  styles: `
    app-custom-parameters-list {
      margin-top: 14px;
    }
    output {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParameterListSection {
  protected readonly say = injectSay();
  private readonly issuesRepository = inject(IssuesRepository);
  protected readonly form = inject(FormParameters);

  protected readonly lastChange = signal('');

  protected async load(number: number): Promise<void> {
    this.form.list.set((await this.issuesRepository.getIssue(number))?.parameters ?? []);
  }

  protected change(change: CustomParameterChange): void {
    this.lastChange.set(JSON.stringify(change));
    for (const [code, value] of Object.entries(change)) this.form.change(code, { value });
  }

  protected changeDirectory(change: DirectoryParameterChange): void {
    this.lastChange.set(JSON.stringify(change));
    const { code, value, valueNames } = change;
    this.form.change(code, { value, value_names: valueNames });
  }
}
