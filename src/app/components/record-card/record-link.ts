import type { Type } from '@angular/core';
import type { Params } from '@angular/router';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';

/** A way from a record to something that belongs to it. */
export interface RecordLink {
  /** The key of its name. */
  label: string;
  /** As the router takes it. */
  path: readonly (string | number | object)[];
  queryParams?: Params;
  count?: number | null;
  isHidden?: boolean;
}

export interface FooterLink extends RecordLink {
  icon: Type<BaseIconComponent>;
}
