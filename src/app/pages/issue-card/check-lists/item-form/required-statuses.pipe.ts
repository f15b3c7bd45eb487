import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { RequiredStatus } from '@app/models/check-list-item';
import { TranslateService } from '@ngx-translate/core';

@Pipe({ name: 'requiredStatuses' })
export class RequiredStatusesPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(statuses?: readonly RequiredStatus[] | null): string {
    const names = (statuses ?? []).map(({ name }) => name).join(', ');
    return names || (this.translate.instant('defaults.not-mentioned-brackets') as string);
  }
}
