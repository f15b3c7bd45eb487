import { computed, effect, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { LanguageService } from '@app/core/ui/language.service';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { showLongWords } from './long-words';

export const LIBRARY_LANGUAGES = ['ru', 'en', 'es', 'ro', 'uk'];
const LARGE_TEXT = 1.3;

/**
 * The conditions under which examples are shown. They stand in the page's address, so that a link, a reload and a test
 * show the same: `?language=ru&large&long`.
 */
@Injectable({ providedIn: 'root' })
export class LibrarySettings {
  private readonly router = inject(Router);
  private readonly languageService = inject(LanguageService);
  private readonly params = toSignal(inject(ActivatedRoute).queryParamMap);
  private readonly loadedLanguage = toSignal(
    inject(TranslateService).onLangChange.pipe(map(({ lang }) => lang)),
    { initialValue: inject(TranslateService).getCurrentLang() ?? '' },
  );
  private readonly chosenLanguage = computed(() =>
    LIBRARY_LANGUAGES.find((language) => language === this.params()?.get('language')),
  );

  readonly language = computed(() => this.chosenLanguage() ?? this.loadedLanguage());
  readonly areTextsLoaded = computed(
    () => !!this.loadedLanguage() && this.language() === this.loadedLanguage(),
  );
  readonly isTextLarge = computed(() => !!this.params()?.has('large'));
  readonly areWordsLong = computed(() => !!this.params()?.has('long'));

  /** Changes with the language. Components keep the texts with which they were made, so they are then made again. */
  readonly textsVersion = computed(() => `${this.loadedLanguage()} ${this.areWordsLong()}`);

  constructor() {
    effect(() => {
      const language = this.chosenLanguage();
      if (language) this.languageService.setAppLanguage(language);
    });
    effect(() => {
      document.documentElement.style.zoom = this.isTextLarge() ? String(LARGE_TEXT) : '';
    });
    effect((onCleanup) => {
      if (this.areWordsLong()) onCleanup(showLongWords());
    });
  }

  setLanguage(language: string): void {
    this.change({ language });
  }

  toggleLargeText(): void {
    this.change({ large: this.isTextLarge() ? null : '' });
  }

  toggleLongWords(): void {
    this.change({ long: this.areWordsLong() ? null : '' });
  }

  private change(queryParams: Params): void {
    void this.router.navigate([], { queryParams, queryParamsHandling: 'merge', replaceUrl: true });
  }
}
