import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { VisibleIssueAttributesRepository } from './visible-issue-attributes.repository';

describe('VisibleIssueAttributesRepository', () => {
  const parameter = (code: string, name: string, sequentialId: number, ...employeeVisibility: string[]) => ({
    ...{ code, name, sequentialId, employeeVisibility },
    issueTypeIds: [],
  });

  it('keeps the agent’s choice while the app and the account change what there is', () => {
    localStorage.clear();
    let settings: unknown = undefined;
    TestBed.configureTestingModule({
      providers: [
        { provide: CurrentUserProvider, useValue: { user: { id: 1 } } },
        { provide: SettingsModel, useValue: { getSetting: () => settings } },
      ],
    });
    const defaults = TestBed.inject(VisibleIssueAttributesValueObject).values;
    const repository = TestBed.inject(VisibleIssueAttributesRepository);
    expect(repository.visibleIssueAttributes()).toEqual(defaults);

    const gate = { code: 'gate', name: 'Gate', value: true };
    repository.setIssueAttributes({
      default: [
        { code: 'gone', value: true, editable: true },
        { code: 'address', value: false, editable: true },
      ],
      custom: [{ code: 'floor', name: 'Floor', value: true }, gate],
    });
    repository.restoreUserVisibleAttributes();
    expect(repository.visibleIssueAttributes().custom).toHaveLength(2);

    settings = [
      parameter('key', 'Key', 3, 'issues_list'),
      parameter('gate', 'Gate no.', 2, 'issues_list', 'issue_page'),
      parameter('floor', 'Floor', 1, 'issue_page'),
    ];
    repository.restoreUserVisibleAttributes();
    expect(repository.visibleIssueAttributes()).toEqual({
      default: defaults.default.map((item) => (item.code === 'address' ? { ...item, value: false } : item)),
      custom: [
        { ...gate, name: 'Gate no.' },
        { code: 'key', name: 'Key', value: false },
      ],
    });
    expect(repository.getLocalAttributes()).toEqual(repository.visibleIssueAttributes());
  });
});
