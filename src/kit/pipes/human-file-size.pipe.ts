import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateServiceToken } from '../tokens';

@Pipe({ name: 'humanFileSize' })
export class HumanFileSizePipe implements PipeTransform {
  private readonly translate = inject(TranslateServiceToken);

  transform(bytes: number): string {
    if (!bytes) return this.text('pipes.human-file-size.empty-file-size');
    // `log2` is exact for powers of 1024; dividing two logarithms is not.
    const exponent = Math.floor(Math.log2(bytes) / 10);
    const unit = this.text('pipes.human-file-size.file-size-units').split(', ')[exponent];
    return unit ? `${(bytes / 1024 ** exponent).toFixed(2)} ${unit}` : String(bytes);
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
