import type { Type } from '@angular/core';
import type { DocumentType } from '@app/models/material-assets-document';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { DoorArrowLeftOutline24IconComponent } from '@kit/icons/door-arrow-left-outline-24-icon.component';
import { DoorArrowRight24IconComponent } from '@kit/icons/door-arrow-right-24-icon.component';
import { SwapHorizontal24IconComponent } from '@kit/icons/swap-horizontal-24-icon.component';

export const DOCUMENT_TYPES: readonly DocumentType[] = ['posting', 'writing_off', 'moving'];

export const DOCUMENT_TYPE_ICONS: Readonly<Record<DocumentType, Type<BaseIconComponent>>> = {
  posting: DoorArrowLeftOutline24IconComponent,
  writing_off: DoorArrowRight24IconComponent,
  moving: SwapHorizontal24IconComponent,
};
