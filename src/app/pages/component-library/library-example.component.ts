import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { LibrarySearch } from './library-search';
import { readableId } from './readable-id';

/** A component in one state, with the line of code that uses it. Tests find it by its name: `#example-wrong-time`. */
@Component({
  selector: 'app-library-example',
  host: { class: 'surface-card', '[id]': 'id()' },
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
    :host([hidden]) {
      display: none;
    }
    h3 {
      margin: 0;
      padding: 12px var(--card-padding) 0;
      font-size: var(--text-small-size);
      font-weight: 500;
      line-height: var(--text-small-line);
      color: var(--ink-faint);
    }
    .stage {
      padding: 10px var(--card-padding) var(--card-padding);
    }
    /* Keeps small components far enough apart to tap each of them. */
    .stage ::ng-deep > :is(lib-simple-button, lib-icon-button, lib-chip-filter, lib-checkbox) {
      margin: 0 8px 8px 0;
    }
    .stage ::ng-deep > lib-checkbox {
      margin: 8px 24px 8px 8px;
    }
    /* Plain input fields, which only the examples use. */
    .stage ::ng-deep > input,
    .stage ::ng-deep > label > input {
      box-sizing: border-box;
      max-width: 100%;
      min-height: var(--tap-target);
      margin: 0 8px 8px 0;
      padding: 0 var(--field-padding);
      border: 1px solid var(--line-control);
      border-radius: var(--radius-field);
      background: var(--surface);
      font: inherit;
    }
    code {
      display: block;
      padding: 8px var(--card-padding);
      border-top: 1px solid var(--line-faint);
      border-radius: 0 0 var(--radius-card) var(--radius-card);
      background: var(--surface-sunken);
      font-size: 12px;
      line-height: 17px;
      color: var(--ink-soft);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibraryExampleComponent {
  readonly name = input.required<string>();
  readonly code = input<string>();

  protected readonly id = computed(() => `example-${readableId(this.name())}`);

  constructor() {
    const search = inject(LibrarySearch, { optional: true });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    if (!search) return;
    // The text for the search is complete only after everything has been drawn.
    afterRenderEffect(() => {
      host.hidden = !host.textContent.toLowerCase().includes(search.text());
    });
  }
}
