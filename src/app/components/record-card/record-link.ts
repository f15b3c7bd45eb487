import type { Type } from '@angular/core';
import type { Params } from '@angular/router';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';

/** A link from a record's card to something that belongs to the record. */
export interface RecordLink {
  /** The key of the link's name. */
  label: string;
  /** The path in the form that the router takes. */
  path: readonly (string | number | object)[];
  queryParams?: Params;
  count?: number | null;
  isHidden?: boolean;
}

export interface FooterLink extends RecordLink {
  icon: Type<BaseIconComponent>;
}
