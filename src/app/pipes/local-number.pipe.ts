import { Pipe, type PipeTransform } from '@angular/core';

/** A number in the format of the phone's settings, which may differ from the app's language. No value is 0. */
@Pipe({ name: 'localNumber' })
export class LocalNumberPipe implements PipeTransform {
  transform(value?: number | null): string {
    return (value ?? 0).toLocaleString();
  }
}
