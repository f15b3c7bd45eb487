import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { LibAvatarComponent } from '@kit/people/lib-avatar.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibChecklistProgressBadgeComponent } from '@kit/people/lib-checklist-progress-badge.component';
import { LibCombinedBadgesComponent } from '@kit/people/lib-combined-badges.component';
import { LibListTitleComponent } from '@kit/people/lib-list-title.component';
import { LibProfileLinkComponent } from '@kit/people/lib-profile-link.component';
import { LibUserAvatarComponent } from '@kit/people/lib-user-avatar.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-people-section',
  imports: [
    Dropdown16IconComponent,
    LibAvatarComponent,
    LibBadgeComponent,
    LibChecklistProgressBadgeComponent,
    LibCombinedBadgesComponent,
    LibListTitleComponent,
    LibProfileLinkComponent,
    LibUserAvatarComponent,
    LibUserWithGroupComponent,
    LibraryExampleComponent,
  ],
  template: `
    <app-library-example
      name="Badges"
      code='<lib-badge>12</lib-badge> <lib-badge class="count-badge">57</lib-badge>'
    >
      <lib-badge>12</lib-badge>
      <lib-badge class="count-badge">57</lib-badge>
      <lib-badge class="status"
        >{{ say('В работе', 'In progress') }} <dropdown-16-icon right-icon width="12" height="12"
      /></lib-badge>
      <lib-badge class="status cut">{{
        say(
          'Ожидает согласования с заказчиком и поставщиком',
          'Waits for the approval of customer and supplier'
        )
      }}</lib-badge>
    </app-library-example>
    <app-library-example name="Several counts as one" code="<lib-combined-badges><lib-badge>2</lib-badge>…">
      <lib-combined-badges><lib-badge>2</lib-badge><lib-badge>12</lib-badge></lib-combined-badges>
    </app-library-example>
    <app-library-example
      name="Check list progress"
      code='<lib-checklist-progress-badge [total]="7" [checked]="3" …'
    >
      @for (progress of checklists; track progress) {
        <lib-checklist-progress-badge [total]="10" [checked]="progress.checked" [failed]="progress.failed" />
      }
    </app-library-example>
    <app-library-example name="List title" code='<lib-list-title title="Clients" [count]="5" />'>
      <lib-list-title [title]="say('Клиенты', 'Clients')" [count]="5" />
      <lib-list-title [title]="say('Объекты обслуживания', 'Service aims')" [count]="0" />
    </app-library-example>
    <app-library-example name="Avatars" code='<lib-user-avatar isEmployee [id]="4" fullName="Smith John" …'>
      @for (id of ids; track id) {
        <lib-user-avatar [fullName]="user.name" [size]="40" [isEmployee]="true" [id]="id" />
      }
      <lib-user-avatar
        [fullName]="user.name"
        avatarUrl="assets/favicon.svg"
        [isEmployee]="true"
        [size]="40"
      />
      <lib-user-avatar [fullName]="say('Иванова Анна', 'Jones Mary')" [size]="40" [id]="4" />
      <lib-avatar [initials]="say('ав', 'mj')" [size]="40" />
    </app-library-example>
    <app-library-example
      name="Person"
      code='<lib-profile-link type="Employee" [id]="3" fullName="Smith John" …'
    >
      <lib-profile-link type="Employee" [fullName]="user.name" [id]="3" />
      <lib-profile-link
        [fullName]="
          say(
            'Константинопольская-Вознесенская Александра Владимировна',
            'Featherstonehaugh-Cholmondeley Alexandra Wilhelmina'
          )
        "
        [id]="5"
      />
      <lib-profile-link [fullName]="say('Без профиля', 'Without a profile')" [id]="0" />
    </app-library-example>
    <app-library-example name="Person and group" code='<lib-user-with-group [user]="user" [group]="group" />'>
      <lib-user-with-group [user]="user" [group]="group" />
    </app-library-example>
  `,
  styles: `
    .status {
      --badge-background: var(--success);
      --badge-padding: 6px 12px;
      --border-radius: var(--radius-badge);
      --font-size: 13px;
    }
    .cut {
      --badge-content-overflow: hidden;
      --badge-content-white-space: nowrap;
      --badge-content-text-overflow: ellipsis;
      margin-top: 8px;
    }
    lib-badge,
    lib-checklist-progress-badge {
      margin-right: 4px;
    }
    lib-profile-link + lib-profile-link {
      margin-top: 8px;
    }
    lib-user-avatar {
      margin: 0 4px 4px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PeopleSection {
  protected readonly say = injectSay();
  protected readonly ids = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
  protected readonly user = { id: 7, name: this.say('Соколов Пётр', 'Smith John') };
  protected readonly group = {
    name: this.say('Сервисная бригада северо-западного района', 'Service crew of the north-western district'),
  };
  protected readonly checklists = [
    { checked: 0, failed: 0 },
    { checked: 4, failed: 0 },
    { checked: 4, failed: 1 },
    { checked: 10, failed: 0 },
  ];
}
