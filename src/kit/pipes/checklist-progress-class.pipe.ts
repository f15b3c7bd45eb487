import { Pipe, type PipeTransform } from '@angular/core';

export interface ChecklistProgress {
  checked: number;
  total: number;
  failed?: number | null;
}

@Pipe({ name: 'checklistProgressClass' })
export class ChecklistProgressClassPipe implements PipeTransform {
  transform({ checked, total, failed }: ChecklistProgress): 'dark' | 'critic' | 'positive' | 'warning' {
    if (!total || !checked) return 'dark';
    if (failed) return 'critic';
    return checked === total ? 'positive' : 'warning';
  }
}
