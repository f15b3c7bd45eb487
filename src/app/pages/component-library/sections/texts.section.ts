import { ChangeDetectionStrategy, Component } from '@angular/core';
import { textColorOn } from '@kit/colors/text-color-on';
import { LibClickGeneratedLinkDirective } from '@kit/directives/lib-click-generated-link.directive';
import { WithSpoilersDirective } from '@kit/directives/with-spoilers.directive';
import { AutolinkPipe } from '@kit/pipes/autolink.pipe';
import { FormattedContentTypePipe } from '@kit/pipes/formatted-content-type.pipe';
import { HumanDatetimePipe, type HumanDatetimeFormat } from '@kit/pipes/human-datetime.pipe';
import { HumanFileSizePipe } from '@kit/pipes/human-file-size.pipe';
import { InitialsPipe } from '@kit/pipes/initials.pipe';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { TimeToDeadlinePipe } from '@kit/pipes/time-to-deadline.pipe';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

const HOUR = 3600;

@Component({
  selector: 'app-texts-section',
  imports: [
    AutolinkPipe,
    FormattedContentTypePipe,
    HumanDatetimePipe,
    HumanFileSizePipe,
    InitialsPipe,
    LibClickGeneratedLinkDirective,
    LibraryExampleComponent,
    SanitizerPipe,
    TimeToDeadlinePipe,
    WithSpoilersDirective,
  ],
  template: `
    <app-library-example name="Dates" code="{{ '{{' }} createdAt | humanDatetime: 'calendar' }}">
      <dl>
        @for (format of dateFormats; track format) {
          <dt>{{ format }}</dt>
          <dd>{{ now | humanDatetime: format }}<br />{{ lastYear | humanDatetime: format }}</dd>
        }
      </dl>
    </app-library-example>
    <app-library-example name="Other values" code="{{ '{{' }} file.size | humanFileSize }}">
      <dl>
        <dt>humanFileSize</dt>
        <dd>{{ 0 | humanFileSize }}, {{ 1536 | humanFileSize }}, {{ 98000000 | humanFileSize }}</dd>
        <dt>timeToDeadline</dt>
        <dd>{{ 3660 | timeToDeadline }}</dd>
        <dt>formattedContentType</dt>
        <dd>{{ 'application/vnd.ms-excel' | formattedContentType }}</dd>
        <dt>initials</dt>
        <dd>{{ say('Иванова Анна', 'Jones Mary') | initials }}</dd>
      </dl>
    </app-library-example>
    <app-library-example
      name="Text with addresses"
      code='<p [innerHTML]="text | autolink | sanitizer" clickGeneratedLink></p>'
    >
      <p clickGeneratedLink [innerHTML]="addresses | autolink | sanitizer"></p>
    </app-library-example>
    <app-library-example
      name="HTML from the server"
      code='<div class="…" withSpoilers clickGeneratedLink [innerHTML]="html | sanitizer"></div>'
    >
      <div withSpoilers clickGeneratedLink [innerHTML]="serverHtml | sanitizer"></div>
    </app-library-example>
    <app-library-example name="Text on a colour from the server" code="textColorOn(color)">
      @for (category of categories; track category.background) {
        <span class="category" [style]="category">{{ say('Котлы', 'Boilers') }}</span>
      }
    </app-library-example>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: minmax(0, 2fr) minmax(0, 3fr);
      gap: 10px;
      margin: 0;
    }
    dt {
      font-size: var(--text-small-size);
      color: var(--TEXT_FAINT_ON_LIGHT);
      overflow-wrap: anywhere;
    }
    dd,
    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
    .category {
      display: inline-block;
      margin-right: 8px;
      padding: 4px 10px;
      border-radius: var(--radius-badge);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextsSection {
  protected readonly say = injectSay();
  protected readonly now = Math.floor(Date.now() / 1000);
  protected readonly lastYear = this.now - 400 * 24 * HOUR;
  protected readonly dateFormats: HumanDatetimeFormat[] = [
    'full',
    'fullWithConditionedYear',
    'fullWithConditionedYearWithTodayYesterday',
    'dateWithConditionedYear',
    'dateOnly',
    'calendar',
  ];

  protected readonly addresses = this.say(
    'Схема: https://example.com/plan, вопросы: office@example.com',
    'Plan: https://example.com/plan, questions: office@example.com',
  );
  protected readonly serverHtml = `
    <p>${this.say(
      '<strong>Давление</strong> проверяют <span style="color: #c62828">до</span> того, как открыть кран.',
      'Check the <strong>pressure</strong> <span style="color: #c62828">before</span> you open the valve.',
    )}</p>
    <div class="ckeditor-spoiler">
      <div class="ckeditor-spoiler-title">
        <span class="ckeditor-spoiler-toggle ckeditor-spoiler-show-icon"></span>${this.say('Порядок работ', 'Order of work')}
      </div>
      <div class="ckeditor-spoiler-content" style="display: none"><ol><li>${this.say('Насос', 'Pump')}</li><li>${this.say('Фильтр', 'Filter')}</li></ol></div>
    </div>
    <table><tbody><tr><td>${this.say('Давление', 'Pressure')}</td><td>${this.say('6 бар', '6 bar')}</td></tr></tbody></table>
    <script>document.title = 'broken'</script><p onclick="document.title = 'broken'">${this.say('Ничего из этого не выполняется.', 'Nothing in it runs.')}</p>`;

  protected readonly categories = ['#f6d365', '#0a5bd3', '#e2f4e8', '#7a1f1f'].map((background) => ({
    background,
    color: textColorOn(background),
  }));
}
