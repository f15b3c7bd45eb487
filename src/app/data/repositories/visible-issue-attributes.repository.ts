import { inject, Injectable } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { VisibleIssueAttributesDbSource } from '@app/data/db-sources/visible-issue-attributes.db-source';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';
import { BehaviorSubject } from 'rxjs';

type CustomAttributes = VisibleIssueAttributes['custom'];

/** Which attributes the agent sees in the rows of tickets. */
@Injectable({ providedIn: 'root' })
export class VisibleIssueAttributesRepository {
  private readonly dbSource = inject(VisibleIssueAttributesDbSource);
  private readonly defaults = inject(VisibleIssueAttributesValueObject);
  private readonly settingsModel = inject(SettingsModel);

  private readonly attributes$ = new BehaviorSubject(this.getLocalAttributes());
  readonly visibleIssueAttributes$ = this.attributes$.asObservable();

  visibleIssueAttributes(): VisibleIssueAttributes {
    return this.attributes$.value;
  }

  /** The agent's choice, completed by attributes that are new in the app. */
  getLocalAttributes(): VisibleIssueAttributes {
    const stored = this.dbSource.getVisibleIssueAttributes();
    const defaults = this.defaults.values;
    if (!stored) return defaults;

    const choices = new Map((stored.default ?? []).map(({ code, value }) => [code, value]));
    const current = {
      default: defaults.default.map((item) => ({ ...item, value: choices.get(item.code) ?? item.value })),
      custom: stored.custom ?? [],
    };
    if (JSON.stringify(current) !== JSON.stringify(stored)) this.dbSource.saveVisibleIssueAttributes(current);
    return current;
  }

  getAccountCustomParameters(): CustomAttributes {
    return (this.settingsModel.getSetting('issue_parameters') ?? [])
      .filter(({ employeeVisibility }) => employeeVisibility.includes('issues_list'))
      .sort((a, b) => a.sequentialId - b.sequentialId)
      .map(({ code, name }) => ({ code, name, value: false }));
  }

  restoreUserVisibleAttributes(): void {
    const attributes = this.getLocalAttributes();
    // Without the account's settings its parameters are unknown, so none are dropped.
    const isAccountKnown = Boolean(this.settingsModel.getSetting('issue_parameters'));
    const custom = isAccountKnown
      ? mergeCustom(attributes.custom, this.getAccountCustomParameters())
      : attributes.custom;
    this.setIssueAttributes({ ...attributes, custom });
  }

  setIssueAttributes(attributes: VisibleIssueAttributes): void {
    this.dbSource.saveVisibleIssueAttributes(attributes);
    this.attributes$.next(attributes);
  }
}

/** The account defines the parameters and their names; the agent chooses their order and which are shown. */
function mergeCustom(chosen: CustomAttributes, account: CustomAttributes): CustomAttributes {
  const names = new Map(account.map(({ code, name }) => [code, name]));
  const codes = new Set(chosen.map(({ code }) => code));
  return [
    ...chosen.flatMap((item) => (names.has(item.code) ? { ...item, name: names.get(item.code)! } : [])),
    ...account.filter(({ code }) => !codes.has(code)),
  ];
}
