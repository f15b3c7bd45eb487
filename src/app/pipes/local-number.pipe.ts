import { Pipe, type PipeTransform } from '@angular/core';

/** A number, or none as 0, in the way of the phone's own settings, which may differ from the app's language. */
@Pipe({ name: 'localNumber' })
export class LocalNumberPipe implements PipeTransform {
  transform(value?: number | null): string {
    return (value ?? 0).toLocaleString();
  }
}
