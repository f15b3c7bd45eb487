import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  resource,
  type Type,
  ViewEncapsulation,
} from '@angular/core';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import type { LibrarySection } from './component-library.sections';
import { LibrarySettings } from './library-settings';
import { readableId } from './readable-id';

interface LoadedSection {
  id: string;
  title: string;
  component: Type<unknown>;
}

/** The examples of some sections. Each section is loaded when it is shown. */
@Component({
  selector: 'app-library-sections',
  imports: [LibBubblesLoaderComponent, NgComponentOutlet],
  template: `
    @if (loaded.hasValue() && settings.areTextsLoaded()) {
      @for (version of [settings.textsVersion()]; track version) {
        @for (section of loaded.value(); track section.id) {
          <section class="library-section" [id]="section.id">
            @if (sections().length > 1) {
              <h2>{{ section.title }}</h2>
            }
            <ng-container [ngComponentOutlet]="section.component" />
          </section>
        }
      }
      <p class="library-nothing-found">No piece has this in its name, its code or its text.</p>
    } @else {
      <lib-bubbles-loader />
    }
  `,
  // The styles also apply to the components of the sections.
  encapsulation: ViewEncapsulation.None,
  styles: `
    .library-section h2 {
      margin: 24px 0 12px;
      font-size: var(--text-page-title-size);
      font-weight: 650;
      line-height: var(--text-page-title-line);
    }
    .library-section:not(:has(app-library-example:not([hidden]))),
    app-library-sections:has(app-library-example:not([hidden])) .library-nothing-found {
      display: none;
    }
    .library-nothing-found {
      padding: 40px 20px;
      text-align: center;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibrarySectionsComponent {
  readonly sections = input.required<LibrarySection[]>();

  protected readonly settings = inject(LibrarySettings);
  protected readonly loaded = resource({
    params: () => this.sections(),
    loader: ({ params }) => Promise.all(params.map(loadSection)),
  });
}

async function loadSection({ title, load }: LibrarySection): Promise<LoadedSection> {
  return { id: readableId(title), title, component: await load() };
}
