import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { ShownRecord } from '@app/core/records/shown-record';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { Contact } from '@app/models/contact';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import { ContactCard24IconComponent } from '@kit/icons/contact-card-24-icon.component';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, of } from 'rxjs';
import { CardBodyDirective } from './card-body.directive';
import { CardFrameComponent } from './card-frame.component';

let answer: Partial<Contact> | undefined;

@Component({
  imports: [CardBodyDirective, CardFrameComponent],
  template: `
    <app-card-frame title="contact" [shown]="contact" [links]="links()">
      <ng-template [cardBody]="contact" let-contact>
        <p>{{ contact.fullName }}</p>
      </ng-template>
    </app-card-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ContactPage {
  readonly contact = new ShownRecord('contact', (sequentialId) =>
    Promise.resolve({
      value: answer && ({ id: 70, sequentialId, ...answer } as Contact),
      isCopy: false,
    }),
  );
  readonly links = computed(() => {
    const issues = { label: 'issues', icon: ContactCard24IconComponent, path: ['/issues', 7], count: 3 };
    return [issues, { ...issues, label: 'reports', path: ['/reports', 7] }];
  });
}

it('opens the record that its path names, tries again, and leads only to pages that exist', async () => {
  const opened: unknown[] = [];
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      new KitServicesFake().provide(),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ id: '7' }) } } },
      { provide: ErrorTrackerService, useValue: {} },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      { provide: NavController, useValue: { navigateForward: (path: unknown) => opened.push(path) } },
      { provide: PageLinks, useValue: { to: ([section]: string[]) => section === '/issues' } },
      {
        provide: NetworkService,
        useValue: { hasConnection: () => true, isConnected$: of(true), onReconnect$: NEVER },
      },
    ],
  });
  answer = undefined;
  const fixture = TestBed.createComponent(ContactPage);
  const host = fixture.nativeElement as HTMLElement;
  const links = () => host.querySelectorAll<HTMLElement>('[data-testid=link]:not(.hidden, .display-none)');
  const retry = await vi.waitUntil(() =>
    host.querySelector<HTMLElement>('app-load-failed lib-simple-button'),
  );
  expect(links()).toHaveLength(0);

  answer = { fullName: 'Анна Белова' };
  retry.click();
  await vi.waitFor(() => expect(host.querySelector('.body')?.textContent).toContain('Анна Белова'));
  await fixture.whenStable();
  expect(links()).toHaveLength(1);
  links()[0].click();
  expect(opened).toEqual([['/issues', 7]]);
});
