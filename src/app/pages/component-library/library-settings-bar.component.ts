import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { LIBRARY_LANGUAGES, LibrarySettings } from './library-settings';

@Component({
  selector: 'app-library-settings-bar',
  imports: [LibChipFilterComponent],
  template: `
    @for (language of languages; track language) {
      <lib-chip-filter
        [class.selected]="settings.language() === language"
        (click)="settings.setLanguage(language)"
        >{{ language }}</lib-chip-filter
      >
    }
    <lib-chip-filter [class.selected]="settings.isTextLarge()" (click)="settings.toggleLargeText()"
      >Large text</lib-chip-filter
    >
    <lib-chip-filter [class.selected]="settings.areWordsLong()" (click)="settings.toggleLongWords()"
      >Long words</lib-chip-filter
    >
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      padding: 2px 16px 12px;
      background: var(--surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibrarySettingsBarComponent {
  protected readonly settings = inject(LibrarySettings);
  protected readonly languages = LIBRARY_LANGUAGES;
}
