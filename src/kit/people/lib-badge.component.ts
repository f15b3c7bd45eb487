import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A small label. Icons beside the text have the attribute `left-icon` or `right-icon`. */
@Component({
  selector: 'lib-badge',
  template: `
    <ng-content select="[left-icon]" />
    <span class="content"><ng-content /></span>
    <ng-content select="[right-icon]" />
  `,
  styles: `
    :host {
      --color: var(--accent);
      --badge-background: var(--color);
      --badge-active-background: var(--badge-background);
      --badge-color: var(--TEXT_BASE_ON_DARK);
      --badge-padding: 1px 7px;
      --badge-border: none;
      --badge-box-shadow: none;
      --border-radius: 100px;
      --min-width: 20px;
      --font-size: 12px;
      --font-weight: 600;
      --line-height: 18px;
      --badge-content-color: var(--badge-color);
      --badge-content-padding: 0;
      --badge-content-overflow: initial;
      --badge-content-white-space: initial;
      --badge-content-text-overflow: initial;
      display: inline-flex;
      vertical-align: middle;
      align-items: center;
      justify-content: center;
      gap: 1px;
      box-sizing: border-box;
      min-width: var(--min-width);
      max-width: 100%;
      padding: var(--badge-padding);
      border: var(--badge-border);
      border-radius: var(--border-radius);
      font-size: var(--font-size);
      font-weight: var(--font-weight);
      line-height: var(--line-height);
      overflow-wrap: normal;
      text-align: center;
      color: var(--badge-color);
      background: var(--badge-background);
      box-shadow: var(--badge-box-shadow);
    }
    :host(:active) {
      background: var(--badge-active-background);
    }
    :host(.count-badge) {
      /* Keeps the number whole when the text beside it is long. */
      flex: none;
      --badge-background: var(--accent-soft);
      --badge-color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    /* An iPhone counts the line of a box in a text, and would take a title of two lines for a longer one. */
    :host-context(lib-page-title) {
      display: inline;
      vertical-align: 2px;
      padding-block: 2px;
    }
    :host(.active) {
      --badge-background: var(--accent);
      --badge-color: var(--TEXT_BASE_ON_DARK);
    }
    .content {
      min-width: 0;
      padding: var(--badge-content-padding);
      color: var(--badge-content-color);
      overflow: var(--badge-content-overflow);
      white-space: var(--badge-content-white-space);
      text-overflow: var(--badge-content-text-overflow);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibBadgeComponent {}
