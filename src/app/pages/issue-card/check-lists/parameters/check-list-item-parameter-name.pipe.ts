import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { CheckListItemParameter } from '@app/models/check-list-item';
import { TranslateService } from '@ngx-translate/core';

/** The names of parameter types end in a colon; a parameter's own name gets one here. */
@Pipe({ name: 'checkListItemParameterName' })
export class CheckListItemParameterNamePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform({ name, paramType }: CheckListItemParameter<unknown>, withColon = true): string {
    if (name) return withColon ? `${name}:` : name;
    const kind = this.translate.instant(`modals.check-list-item-parameters.${paramType}`) as string;
    return withColon ? kind : kind.replace(/:$/, '');
  }
}
