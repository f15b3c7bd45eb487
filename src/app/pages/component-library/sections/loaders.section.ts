import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibLinesSpinnerComponent } from '@kit/loaders/lib-lines-spinner.component';
import { LibProgressCircleLoaderComponent } from '@kit/loaders/lib-progress-circle-loader.component';
import { LibToastLoaderComponent } from '@kit/loaders/lib-toast-loader.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-loaders-section',
  imports: [
    LibBubblesLoaderComponent,
    LibLinesSpinnerComponent,
    LibProgressCircleLoaderComponent,
    LibToastLoaderComponent,
    LibraryExampleComponent,
  ],
  template: `
    <app-library-example
      name="Something loads"
      code='<lib-bubbles-loader fill="var(--accent)" [size]="32" />'
    >
      <lib-bubbles-loader />
      <lib-bubbles-loader fill="var(--accent)" [size]="32" />
    </app-library-example>
    <app-library-example name="Something is being sent" code='<lib-lines-spinner [size]="16" />'>
      <div class="row">
        <lib-lines-spinner [size]="16" /> {{ say('Отправляется', 'Being sent') }}
        <lib-lines-spinner fill="var(--accent)" [size]="32" />
      </div>
    </app-library-example>
    <app-library-example
      name="Progress"
      code='<lib-progress-circle-loader [progress]="progress()" [radius]="14" [stroke]="3" />'
    >
      <div class="row">
        <lib-progress-circle-loader />
        <lib-progress-circle-loader class="coloured" [progress]="progress()" [radius]="14" [stroke]="3" />
      </div>
    </app-library-example>
    <app-library-example
      name="Progress in a toast"
      code="const loader = createComponent(LibToastLoaderComponent, { hostElement, environmentInjector }); loader.instance.percent = 25"
    >
      <div class="row">
        @for (percent of [0, 25, 100]; track percent) {
          <lib-toast-loader [percent]="percent" (cancel)="cancelled.set(cancelled() + 1)" />
        }
        <output>{{ say('Отмен: ', 'Cancellations: ') }}{{ cancelled() }}</output>
      </div>
    </app-library-example>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 12px;
      overflow-wrap: anywhere;
    }
    .coloured {
      --background-ring-color: var(--line);
      --progress-ring-color: var(--success);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadersSection {
  protected readonly say = injectSay();
  protected readonly progress = signal(0);
  protected readonly cancelled = signal(0);

  constructor() {
    const timer = setInterval(() => this.progress.update((progress) => (progress + 10) % 110), 600);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }
}
