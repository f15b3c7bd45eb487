import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'zeroPad' })
export class ZeroPadPipe implements PipeTransform {
  transform(value: number, width = 6): string {
    return String(value).padStart(width, '0');
  }
}
