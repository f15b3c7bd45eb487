import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import { HighlightContentDirective } from '@app/directives/highlight-content.directive';
import { ImagesPreviewDirective } from '@app/directives/images-preview.directive';
import { WithSpoilersDirective } from '@kit/directives/with-spoilers.directive';
import { AutolinkPipe } from '@kit/pipes/autolink.pipe';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';
import { IssueCardViewModel } from '../issue-card.view-model';
import { AttachmentLinkPreloadPipe } from './attachment-link-preload.pipe';
import { AttachmentLinkPreloadService } from './attachment-link-preload.service';

@Component({
  selector: 'app-issue-description-slide',
  imports: [
    AsyncPipe,
    AttachmentLinkPreloadPipe,
    AutolinkPipe,
    ClickGeneratedLinkDirective,
    HighlightContentDirective,
    ImagesPreviewDirective,
    LibContentToggleComponent,
    SanitizerPipe,
    WithSpoilersDirective,
  ],
  providers: [AttachmentLinkPreloadService],
  template: `
    <lib-content-toggle>
      <div
        withSpoilers
        clickGeneratedLink
        imagesPreview
        appHighlightCodeSnippetsDirective
        [innerHTML]="issue()?.description | autolink | attachmentLinkPreload | async | sanitizer"
        (pointerdown)="keepToScrolling($event)"
        (touchstart)="keepToScrolling($event)"
      ></div>
    </lib-content-toggle>
  `,
  styles: `
    :host {
      display: block;
      padding: 10px 0;
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueDescriptionSlideComponent {
  protected readonly issue = toSignal(inject(IssueCardViewModel).issue$, { requireSync: true });

  /** Wide tables and code scroll inside the text: a finger on them must not take the slide along. */
  protected keepToScrolling(event: Event): void {
    const block = (event.target as Element).closest('table, pre');
    if (block && block.scrollWidth > block.clientWidth) event.stopPropagation();
  }
}
