import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ErrorCircle16IconComponent } from '../icons/error-circle-16-icon.component';
import { LibContentTypeIconComponent } from '../icons/lib-content-type-icon.component';
import { FormattedContentTypePipe } from '../pipes/formatted-content-type.pipe';
import { HumanFileSizePipe } from '../pipes/human-file-size.pipe';
import { FileInfoServiceToken } from '../tokens';

/** A row for one file. Its buttons come as content. */
@Component({
  selector: 'lib-file-widget',
  imports: [
    ErrorCircle16IconComponent,
    FormattedContentTypePipe,
    HumanFileSizePipe,
    LibContentTypeIconComponent,
  ],
  template: `
    @if (isPreviewShown()) {
      <img alt="" [src]="previewUrl()" (error)="isPreviewBroken.set(true)" />
    } @else if (isErrorPresent()) {
      <span class="badge critical"><error-circle-16-icon width="16" height="16" /></span>
    } @else {
      <span class="badge">
        <lib-content-type-icon [contentType]="contentType()" width="16" height="16" />
      </span>
    }
    <span class="texts">
      <span class="name">{{ fileName() }}</span>
      <span class="details">
        <span>{{ contentType() | formattedContentType }}</span>
        <span>{{ fileSize() | humanFileSize }}</span>
      </span>
    </span>
    <span class="action"><ng-content select="[right-icon]" /></span>
  `,
  styleUrl: './lib-file-widget.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFileWidgetComponent {
  private readonly fileInfoService = inject(FileInfoServiceToken);

  readonly previewUrl = input<string | null>();
  readonly fileName = input.required<string>();
  readonly contentType = input.required<string>();
  readonly fileSize = input.required<number>();
  readonly isErrorPresent = input(false);

  /** Reset when the picture's address changes. */
  protected readonly isPreviewBroken = linkedSignal({ source: this.previewUrl, computation: () => false });
  protected readonly isPreviewShown = computed(
    () =>
      !!this.previewUrl() && !this.isPreviewBroken() && this.fileInfoService.isImageType(this.contentType()),
  );
}
