import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class AppFeatures {
  readonly QR_SCANNER = true;
}
