import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { ContactsListItemComponent } from '@app/components/contacts-list-item/contacts-list-item.component';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { InputWithScannerComponent } from '@app/components/input-with-scanner/input-with-scanner.component';
import { ItemRowComponent } from '@app/components/item-row/item-row.component';
import { ListSortComponent } from '@app/components/list-sort/list-sort.component';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { ClientNamePresenterComponent } from '@app/components/name-presenters/client-name-presenter.component';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { ScheduleInfoMessageComponent } from '@app/components/schedule-info-message/schedule-info-message.component';
import { TooltipComponent } from '@app/components/tooltip/tooltip.component';
import { ModalPages } from '@app/core/ui/modal-pages';
import { ChangeStringParameterModalComponent } from '@app/modals/change-string-parameter/change-string-parameter-modal.component';
import { AddOutline24IconComponent } from '@kit/icons/add-outline-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

const HOUR = 3_600_000;
const COMMENT = `
<pre class="ckeditor-codesnippet"><code class="language-bash"># waits for the pump
for i in 1 2 3; do
  systemctl restart "pump-$i" && sleep 5
done</code></pre>
<img src="assets/icon/update-logo.svg" width="60" alt=""> <img src="assets/icon/login-logo.svg" width="60" alt="">`;

/** Slides that can be added and removed. */
const SLIDES = [
  ['Pump', 'Comment'],
  ['Pump', 'Attributes', 'Comment'],
  ['Pump', 'Attributes'],
];

@Component({
  selector: 'app-ticket-pieces-section',
  imports: [
    AddOutline24IconComponent,
    AgreementNamePresenterComponent,
    CardSlideComponent,
    CardSliderComponent,
    ClientNamePresenterComponent,
    ContactsListItemComponent,
    CustomCheckboxComponent,
    CustomRadioButtonComponent,
    FabButtonComponent,
    InfoCircleIconComponent,
    InputWithScannerComponent,
    ItemRowComponent,
    LibIconButtonComponent,
    LibSimpleButtonComponent,
    LibraryExampleComponent,
    ListSortComponent,
    PlaceIconComponent,
    RichTextComponent,
    ScheduleInfoMessageComponent,
    TooltipComponent,
  ],
  template: `
    <app-library-example
      name="Sort button"
      code='<app-list-sort [selectedSortByValue]="sort()" (changeSort)="sort.set($event)" />'
    >
      <app-list-sort [selectedSortByValue]="sort()" (changeSort)="sort.set($event)" />
      {{ sort() }}
    </app-library-example>
    <app-library-example
      name="Tooltip"
      code='<lib-icon-button id="why">…</lib-icon-button><app-tooltip trigger="why" [autoHideDelay]="5000">…</app-tooltip>'
    >
      <lib-icon-button id="why" [attr.aria-label]="say('Почему', 'Why')"
        ><info-circle-icon width="24" height="24"
      /></lib-icon-button>
      <app-tooltip trigger="why" [autoHideDelay]="5000">
        {{
          say(
            'Клиент увидит этот комментарий, пишите для него.',
            'The client sees this comment, so write it for them.'
          )
        }}
      </app-tooltip>
    </app-library-example>
    <app-library-example
      name="Marks of a choice"
      code="<custom-checkbox checked /><custom-radio-button checked />"
    >
      <div class="marks">
        <custom-checkbox /><custom-checkbox checked /><custom-checkbox checked disabled />
        <custom-radio-button /><custom-radio-button checked />
      </div>
    </app-library-example>
    <app-library-example name="Client" code='<app-client-name-presenter [company]="…" [contact]="…" />'>
      <app-client-name-presenter
        [company]="{ name: CONTACT.company.name, categoryColor: '#147a3a' }"
        [contact]="{ name: CONTACT.fullName }"
      />
      <app-client-name-presenter />
    </app-library-example>
    <app-library-example name="Contract" code='<app-agreement-name-presenter [agreement]="…" />'>
      @for (contract of CONTRACTS; track contract.title) {
        <div><app-agreement-name-presenter [agreement]="contract" /></div>
      }
    </app-library-example>
    <app-library-example name="Opening hours" code='<schedule-info-message [timezone]="…" [schedule]="…" />'>
      <div><schedule-info-message [timezone]="ZONE" [schedule]="closing" /></div>
      <div><schedule-info-message timezone="Pacific/Marquesas" [schedule]="opening" /></div>
    </app-library-example>
    <app-library-example
      name="Row with icons"
      code="<app-item-row><… left-icon /><… content /></app-item-row>"
    >
      <app-item-row>
        <place-icon left-icon width="20" height="20" />
        <span content>{{
          say(
            'Санкт-Петербург, проспект Ветеранов, дом 3, вход со двора',
            'Veteranov Avenue 3, Saint Petersburg, entrance from the yard'
          )
        }}</span>
        <info-circle-icon right-icon width="20" height="20" />
      </app-item-row>
    </app-library-example>
    <app-library-example name="Floating button" code="<app-fab-button>…</app-fab-button>">
      <app-fab-button
        ><add-outline-24-icon width="16" height="16" /> {{ say('Комментарий', 'Comment') }}</app-fab-button
      >
    </app-library-example>
    <app-library-example
      name="Text or scan"
      code='<input-with-scanner label="Serial number" required [value]="text()" (changed)="text.set($event)" />'
    >
      <input-with-scanner
        [label]="say('Серийный номер', 'Serial number')"
        required
        [value]="text()"
        (changed)="text.set($event)"
      />
      <br />
      <input-with-scanner
        [label]="say('Серийный номер', 'Serial number')"
        withError
        [value]="text()"
        (changed)="text.set($event)"
      />
      <br />
      <lib-simple-button id="edit-text" class="outline" (click)="edit()">{{
        say('Изменить в окне', 'Edit in a modal')
      }}</lib-simple-button>
    </app-library-example>
    <app-library-example name="Contact" code='<app-contacts-list-item [contact]="contact" />'>
      <app-contacts-list-item [contact]="CONTACT" />
    </app-library-example>
    <app-library-example
      name="Text from the server"
      code='<app-rich-text toggle="text" [html]="comment" [foldedHeight]="160" />'
    >
      <app-rich-text toggle="text" [html]="COMMENT" [foldedHeight]="160" />
    </app-library-example>
    <app-library-example
      name="Slides of a card"
      code='<app-card-slider><app-card-slide name="comment" title="Comment">…</app-card-slide>…</app-card-slider>'
    >
      <app-card-slider>
        @for (name of slides(); track name) {
          <app-card-slide [name]="name" [title]="TITLES[name]">{{
            say('Насос шумит, давление падает. ', 'The pump is noisy, the pressure drops. ').repeat(4)
          }}</app-card-slide>
        }
      </app-card-slider>
      <br />
      <lib-simple-button class="outline" (click)="changeSlides()">{{
        say('Другие страницы', 'Other slides')
      }}</lib-simple-button>
    </app-library-example>
  `,
  styles: `
    .marks {
      display: flex;
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketPiecesSection {
  protected readonly say = injectSay();
  private readonly modalPages = inject(ModalPages);

  protected readonly COMMENT = `<p>${this.say('Перезапустить контроллер:', 'Restart the controller:')}</p>${COMMENT}`;
  protected readonly TITLES: Record<string, string> = {
    Pump: this.say('Насос', 'Pump'),
    Attributes: this.say('Параметры', 'Attributes'),
    Comment: this.say('Комментарий', 'Comment'),
  };
  protected readonly CONTRACTS = [
    { title: this.say('Закрыт', 'Closed'), indicationClassName: 'agreement-inactive' },
    { title: this.say('Действует', 'Active'), indicationClassName: 'with-active-periods' },
    { title: this.say('Начнётся позже', 'Begins later'), indicationClassName: 'with-future-periods' },
    { title: this.say('Закончился', 'Has ended'), indicationClassName: 'without-active-periods' },
  ];
  protected readonly ZONE = Intl.DateTimeFormat().resolvedOptions().timeZone;
  protected readonly CONTACT = {
    sequentialId: 7,
    fullName: this.say('Анна Белова', 'Mary Jones'),
    isExternalObserver: true,
    company: { name: this.say('Кофейни «Зерно»', 'Bean Coffee Houses') },
    position: this.say('Главный инженер', 'Chief engineer'),
  };

  protected readonly sort = signal('created_at desc');
  protected readonly text = signal('KX-2041');
  protected readonly slides = signal(SLIDES[0]);
  protected readonly closing = scheduleIn(HOUR, true);
  protected readonly opening = scheduleIn(60 * HOUR, false);

  protected changeSlides(): void {
    this.slides.update((slides) => SLIDES[(SLIDES.indexOf(slides) + 1) % SLIDES.length]);
  }

  protected async edit(): Promise<void> {
    const text = await this.modalPages.open<string>(ChangeStringParameterModalComponent, {
      pageTitle: this.say('Серийный номер', 'Serial number'),
      value: this.text(),
    });
    if (text !== undefined) this.text.set(text);
  }
}

function scheduleIn(delay: number, is_closing_time: boolean) {
  const time = new Date(Date.now() + delay).toISOString();
  return { name: 'Weekdays', data: { info_message: { time, is_closing_time } } };
}
