import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { TranslateService } from '@ngx-translate/core';
import { VisibleIssueAttributesViewModel } from './visible-issue-attributes.view-model';

describe('VisibleIssueAttributesViewModel', () => {
  const codes = (attributes: readonly { code: string }[]) => attributes.map(({ code }) => code);

  function open(): VisibleIssueAttributesViewModel {
    return TestBed.runInInjectionContext(() => new VisibleIssueAttributesViewModel());
  }

  beforeEach(() => {
    localStorage.clear();
    const parameters = ['a', 'b', 'c', 'd'].map((code, sequentialId) => ({
      ...{ code, name: code.toUpperCase(), sequentialId, issueTypeIds: [] },
      employeeVisibility: ['issues_list'],
    }));
    TestBed.configureTestingModule({
      providers: [
        { provide: CurrentUserProvider, useValue: { user: { id: 1, can_show_maintenance_entities: false } } },
        { provide: PermissionsService, useValue: { hasPermission: () => false } },
        { provide: SettingsModel, useValue: { getSetting: () => parameters } },
        { provide: TranslateService, useValue: { instant: (key: string) => key.split('.').at(-1) } },
      ],
    });
    TestBed.inject(VisibleIssueAttributesRepository).restoreUserVisibleAttributes();
  });

  it('stores the shown parameters before the hidden ones, and knows when nothing has changed', () => {
    const vm = open();
    expect([vm.isModified(), vm.isCleared()]).toEqual([false, true]);
    vm.toggle('custom', 'a');
    vm.toggle('custom', 'a');
    expect(vm.isModified()).toBe(false);
    for (const code of ['a', 'c']) vm.toggle('custom', code);
    vm.moveCustom(3, 0);
    vm.saveAttributes();
    const stored = open();
    expect([codes(stored.customAttributes()), stored.isCleared()]).toEqual([['a', 'c', 'd', 'b'], false]);
    stored.resetAttributes();
    expect(open().isCleared()).toBe(true);
  });

  it('offers only what the agent may see, and finds it by its name', () => {
    const vm = open();
    expect(codes(vm.defaultAttributes())).not.toEqual(expect.arrayContaining(['address']));
    expect(codes(vm.defaultAttributes())).not.toContain('maintenance_entity');
    vm.searchText.set(' CLI ');
    expect([codes(vm.defaultAttributes()), vm.customAttributes()]).toEqual([['client'], []]);
    vm.toggle('default', 'client');
    vm.searchText.set('');
    expect(vm.defaultAttributes().find(({ code }) => code === 'client')?.value).toBe(false);
    vm.saveAttributes();
    const stored = TestBed.inject(VisibleIssueAttributesRepository).visibleIssueAttributes().default;
    expect(stored.find(({ code }) => code === 'maintenance_entity')?.value).toBe(true);
  });
});
