import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { LibChecklistProgressBadgeComponent } from './lib-checklist-progress-badge.component';
import { LibUserAvatarComponent } from './lib-user-avatar.component';
import { LibUserWithGroupComponent } from './lib-user-with-group.component';

async function show(component: Type<unknown>, inputs: Record<string, unknown>): Promise<HTMLElement> {
  TestBed.configureTestingModule({ providers: new KitServicesFake().provide() });
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

it.each([
  [{ total: 10, checked: 10, failed: 0 }, '100% positive'],
  [{ total: 10, checked: 3, failed: 1 }, '30% critic'],
  [{ total: 10, checked: 0, failed: 2 }, '0% dark'],
  [{ total: 3, checked: 2, failed: 0 }, '66% warning'],
  [{ total: 0, checked: 0, failed: 0 }, undefined],
])('the progress of %o reads "%s"', async (inputs, expected) => {
  const badge = (await show(LibChecklistProgressBadgeComponent, inputs)).querySelector('lib-badge');
  const shown =
    badge && `${badge.textContent.trim()} ${badge.className.replace('check-list-percent', '').trim()}`;
  expect(shown ?? undefined).toBe(expected);
});

describe('lib-user-avatar', () => {
  it.each([
    [{ isEmployee: true, avatarUrl: '/me.png' }, 'image', 'JS'],
    [{ isEmployee: true }, 'initials', 'JS'],
    [{ isEmployee: false, avatarUrl: '/me.png' }, 'custom', ''],
  ])('for %o is of the type "%s"', async (inputs, type, text) => {
    const host = await show(LibUserAvatarComponent, { fullName: 'Smith John', id: 1, ...inputs });
    expect([host.querySelector('.inner')?.className, host.textContent.trim()]).toEqual([
      `inner ${type}`,
      text,
    ]);
    expect(host.querySelector('avatar-icon svg')?.getAttribute('width')).toBe(
      type === 'custom' ? '16' : undefined,
    );
  });

  it('shows the initials until there is a picture', async () => {
    const host = await show(LibUserAvatarComponent, {
      fullName: 'Smith John',
      isEmployee: true,
      avatarUrl: '/me.png',
    });
    const picture = host.querySelector('img')!;
    picture.dispatchEvent(new Event('error'));
    expect(host.textContent.trim()).toBe('JS');
    picture.dispatchEvent(new Event('load'));
    TestBed.tick();
    expect(host.textContent.trim()).toBe('');
  });
});

it.each([
  [{}, 'https://clients.example.test/a.png'],
  [{ avatarOverride: 'https://cdn.test/b.png' }, 'https://cdn.test/b.png'],
  [{ avatarOverride: null }, undefined],
])('a person with the avatar choice %o is shown with %s', async (inputs, url) => {
  const user = { id: 7, name: 'Smith John', avatar_url: '/a.png' };
  const host = await show(LibUserWithGroupComponent, { user, group: { name: 'Crew' }, ...inputs });
  expect(host.textContent.replace(/\s/g, '')).toBe('Crew/JSSmithJohn');
  expect(host.querySelector('img')?.src).toBe(url);
});
