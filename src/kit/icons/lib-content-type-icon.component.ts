import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  numberAttribute,
  type Type,
} from '@angular/core';
import { ArchiveContentTypeIconComponent } from './archive-content-type-icon.component';
import { AudioContentTypeIconComponent } from './audio-content-type-icon.component';
import type { BaseIconComponent } from './base-icon.component';
import { type ContentTypeName, contentTypeName } from './content-type-name';
import { DocumentContentTypeIconComponent } from './document-content-type-icon.component';
import { ExcelContentTypeIconComponent } from './excel-content-type-icon.component';
import { FileContentTypeIconComponent } from './file-content-type-icon.component';
import { ImageContentTypeIconComponent } from './image-content-type-icon.component';
import { PdfContentTypeIconComponent } from './pdf-content-type-icon.component';
import { PowerPointContentTypeIconComponent } from './power-point-content-type-icon.component';
import { SvgContentTypeIconComponent } from './svg-content-type-icon.component';
import { VideoContentTypeIconComponent } from './video-content-type-icon.component';
import { WordContentTypeIconComponent } from './word-content-type-icon.component';

const ICONS: Record<ContentTypeName, Type<BaseIconComponent>> = {
  archive: ArchiveContentTypeIconComponent,
  audio: AudioContentTypeIconComponent,
  document: DocumentContentTypeIconComponent,
  excel: ExcelContentTypeIconComponent,
  file: FileContentTypeIconComponent,
  image: ImageContentTypeIconComponent,
  pdf: PdfContentTypeIconComponent,
  powerpoint: PowerPointContentTypeIconComponent,
  svg: SvgContentTypeIconComponent,
  video: VideoContentTypeIconComponent,
  word: WordContentTypeIconComponent,
};

@Component({
  selector: 'lib-content-type-icon',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="icon(); inputs: size()" />`,
  host: { class: 'kit-icon' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibContentTypeIconComponent {
  readonly contentType = input<string | null>();
  readonly width = input(12, { transform: numberAttribute });
  readonly height = input(12, { transform: numberAttribute });

  protected readonly icon = computed(() => ICONS[contentTypeName(this.contentType())]);
  protected readonly size = computed(() => ({ width: this.width(), height: this.height() }));
}
