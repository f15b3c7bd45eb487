import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  type TemplateRef,
} from '@angular/core';
import { ShareableMessageBuilder } from '@app/core/ui/shareable-message-builder';
import type { Issue } from '@app/models/issue';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { DeviceShare } from '@device/share/device-share';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { CloudCheck24IconComponent } from '@kit/icons/cloud-check-24-icon.component';
import { RefreshOutline24IconComponent } from '@kit/icons/refresh-outline-24-icon.component';
import { ShareExternal24IconComponent } from '@kit/icons/share-external-24-icon.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The menu of a ticket's card. It closes with each choice. */
@Component({
  selector: 'app-options-popup-content',
  imports: [
    AsyncPipe,
    CancelOutline24IconComponent,
    CloudCheck24IconComponent,
    LibActionItemComponent,
    NgTemplateOutlet,
    RefreshOutline24IconComponent,
    ShareExternal24IconComponent,
    TranslatePipe,
  ],
  template: `
    <ng-container [ngTemplateOutlet]="headerContent()" />
    @if (isFullCached$() | async) {
      <lib-action-item (click)="removeIssueFromCache()">
        <cancel-outline-24-icon left width="24" height="24" />
        <span left>{{ 'providers.offline-issues.actions.remove-from-cache' | translate }}</span>
      </lib-action-item>
      <lib-action-item (click)="reloadIssueCache()">
        <refresh-outline-24-icon left width="24" height="24" />
        <span left>{{ 'providers.offline-issues.actions.reload-issue-cache' | translate }}</span>
      </lib-action-item>
    } @else {
      <lib-action-item (click)="addIssueToCache()">
        <cloud-check-24-icon left width="24" height="24" />
        <span left>{{ 'providers.offline-issues.actions.add-to-cache' | translate }}</span>
      </lib-action-item>
    }
    <lib-action-item (click)="share()">
      <share-external-24-icon left width="24" height="24" />
      <span left>{{ 'pages.issue-card.options-popup.share' | translate }}</span>
    </lib-action-item>
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionsPopupContentComponent {
  private readonly deviceShare = inject(DeviceShare);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly shareableMessageBuilder = inject(ShareableMessageBuilder);

  readonly issue = input.required<Issue>();
  readonly headerContent = input.required<TemplateRef<unknown>>();
  readonly closeOptions = output();

  protected readonly isFullCached$ = computed(() =>
    this.issuesCacheService.isFullCached$(this.issue().sequential_id),
  );

  protected addIssueToCache(): void {
    this.issuesCacheService.addToFullCache(this.issue().sequential_id);
    this.closeOptions.emit();
  }

  protected removeIssueFromCache(): void {
    this.issuesCacheService.removeFromCache(this.issue().sequential_id);
    this.closeOptions.emit();
  }

  protected reloadIssueCache(): void {
    this.issuesCacheService.reloadIssue(this.issue().sequential_id);
    this.closeOptions.emit();
  }

  protected share(): void {
    void this.deviceShare.shareText(this.shareableMessageBuilder.build(this.issue()));
    this.closeOptions.emit();
  }
}
