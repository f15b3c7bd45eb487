import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { Subject } from 'rxjs';
import { LibInputFieldComponent } from '../fields/lib-input-field.component';
import { Cancel16IconComponent } from '../icons/cancel-16-icon.component';
import { QrCode24IconComponent } from '../icons/qr-code-24-icon.component';
import { ScanQrNfcOutline24IconComponent } from '../icons/scan-qr-nfc-outline-24-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { afterPause } from '../services/after-pause';
import { KeyboardService } from '../services/keyboard.service';
import { CodeScannerToken, ToastsServiceToken, TranslateServiceToken } from '../tokens';
import { LibBackButtonComponent } from './lib-back-button.component';
import { LibHeaderButtonComponent } from './lib-header-button.component';
import { LibHeaderWrapperComponent } from './lib-header-wrapper.component';

/** Longer than a pause in typing, so that an agent who types on gets no message. */
const DEBOUNCE_ERROR_DISPLAY_DELAY = 1000;

/**
 * The search field in the header of lists and pickers. With `debounce` it searches while the agent types, otherwise
 * when they press the search key.
 */
@Component({
  selector: 'lib-header-with-search',
  imports: [
    Cancel16IconComponent,
    IonButtons,
    LibBackButtonComponent,
    LibHeaderButtonComponent,
    LibHeaderWrapperComponent,
    LibIconButtonComponent,
    LibInputFieldComponent,
    LibTranslatePipe,
    QrCode24IconComponent,
    ScanQrNfcOutline24IconComponent,
  ],
  templateUrl: './lib-header-with-search.component.html',
  styleUrl: './lib-header-with-search.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibHeaderWithSearchComponent implements OnInit {
  readonly placeholder = input('');
  readonly minSearchStringLength = input(3);
  readonly scannerEnabled = input(true);
  readonly backIconType = input<string>('arrow-left');
  readonly debounce = input(0);
  readonly autofocus = input(false);

  readonly search = output<string>();
  readonly goBackClick = output();
  readonly searchStringCleaned = output();
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the names that every list knows
  readonly onTypingStart = output();
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- as above
  readonly onTypingEnd = output<{ validated: boolean }>();

  protected readonly scanner = inject(CodeScannerToken, { optional: true });
  private readonly toasts = inject(ToastsServiceToken);
  private readonly translate = inject(TranslateServiceToken);
  private readonly keyboard = inject(KeyboardService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly searchInput = viewChild.required(LibInputFieldComponent);
  private readonly text = signal('');
  private readonly debouncedSearchSubject = new Subject<string>();
  private readonly debouncedSearchErrorSubject = new Subject<void>();

  constructor() {
    afterNextRender(() => {
      if (this.autofocus()) requestAnimationFrame(() => this.searchInput().onFieldClick());
    });
  }

  /** The text in the field. Pages can read and set it. */
  get searchString(): string {
    return this.text();
  }

  set searchString(text: string) {
    this.text.set(text);
  }

  ngOnInit(): void {
    if (!this.isDebounceMode()) return;
    this.debouncedSearchSubject
      .pipe(afterPause(this.debounce()), takeUntilDestroyed(this.destroyRef))
      .subscribe((text) => this.endTyping(text));
    this.debouncedSearchErrorSubject
      .pipe(afterPause(DEBOUNCE_ERROR_DISPLAY_DELAY), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        if (this.searchString && this.isTooShort(this.searchString)) this.showMinLengthError();
      });
  }

  resetSearchString(): void {
    this.searchString = '';
  }

  protected onValueChange(text: string): void {
    this.searchString = text;
    if (!this.isDebounceMode()) return;
    this.onTypingStart.emit();
    this.debouncedSearchSubject.next(text);
  }

  protected submitSearch(): void {
    if (!this.isDebounceMode()) this.emitSearch(this.searchString);
    else if (this.isTooShort(this.searchString)) this.showMinLengthError();
  }

  protected handleClearSearchButton(): void {
    this.searchString = '';
    this.searchStringCleaned.emit();
  }

  protected async scan(): Promise<void> {
    const text = await this.scanner?.scan();
    if (!text || this.destroyRef.destroyed) return;
    this.searchString = text;
    if (this.isDebounceMode()) this.debouncedSearchSubject.next(text);
    else this.emitSearch(text);
    this.searchInput().onFieldClick();
    await this.keyboard.show();
  }

  private endTyping(text: string): void {
    // The field may have been cleared meanwhile, and the list must not be filtered by a text that is gone.
    const isShown = text === this.searchString;
    this.onTypingEnd.emit({ validated: isShown && !this.isTooShort(text) });
    if (isShown) this.emitSearch(text);
  }

  private emitSearch(text: string): void {
    if (this.isDebounceMode() && !text) this.searchStringCleaned.emit();
    else if (!this.isTooShort(text)) this.search.emit(text);
    else if (this.isDebounceMode()) this.debouncedSearchErrorSubject.next();
    else this.showMinLengthError();
  }

  private isDebounceMode(): boolean {
    return this.debounce() > 0;
  }

  private isTooShort(text: string): boolean {
    return text.length < this.minSearchStringLength();
  }

  private showMinLengthError(): void {
    const minLength = this.minSearchStringLength();
    this.toasts.showActionCompleteToast({
      message: String(this.translate.instant('validations.short-parameter-length', { minLength })),
    });
  }
}
