import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One state of a component beside the line that places it. */
@Component({
  selector: 'app-library-example',
  template: `
    <h3>{{ name() }}</h3>
    <div class="stage"><ng-content /></div>
    @if (code()) {
      <code>{{ code() }}</code>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 20px;
    }
    h3 {
      margin: 0 0 6px;
      font-size: var(--text-small-size);
      font-weight: 500;
      color: var(--ink-faint);
    }
    .stage {
      background: var(--surface);
      border-radius: var(--radius-card);
      padding: var(--card-padding);
    }
    code {
      display: block;
      margin-top: 6px;
      font-size: 12px;
      color: var(--ink-soft);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibraryExampleComponent {
  readonly name = input.required<string>();
  readonly code = input<string>();
}
