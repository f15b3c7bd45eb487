import { computed, inject, Injectable, signal } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import type { CurrentUser } from '@app/models/current-user';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { TranslateService } from '@ngx-translate/core';

type CustomAttributes = VisibleIssueAttributes['custom'];

/** The rights without which an attribute can't be chosen. */
const RIGHTS: Record<string, keyof CurrentUser> = {
  equipment: 'can_show_equipments',
  maintenance_entity: 'can_show_maintenance_entities',
  client: 'can_show_clients',
  agreement: 'can_show_agreements',
};

/** The choice in the open modal. */
@Injectable()
export class VisibleIssueAttributesViewModel {
  private readonly defaults = inject(VisibleIssueAttributesValueObject);
  private readonly repository = inject(VisibleIssueAttributesRepository);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(CurrentUserProvider).user;
  /** Asked without a ticket, since it is about all rows. */
  private readonly canShowAddress = inject(PermissionsService).hasPermission(
    'show_address_on_issue_page',
    {},
  );

  private readonly initialIssueAttributes = this.repository.visibleIssueAttributes();
  private readonly issueAttributes = signal(this.initialIssueAttributes);
  readonly searchText = signal('');

  readonly isModified = computed(() => !isEqual(this.issueAttributes(), this.initialIssueAttributes));
  readonly isCleared = computed(() => isEqual(this.issueAttributes(), this.clearedAttributes()));
  readonly defaultAttributes = computed(() =>
    this.issueAttributes()
      .default.filter(({ code }) => this.isVisible(code))
      .map(({ code, value }) => ({ code, value, name: this.titleOf(code) }))
      .filter((attribute) => this.isFound(attribute)),
  );
  readonly customAttributes = computed(() =>
    this.issueAttributes().custom.filter((attribute) => this.isFound(attribute)),
  );

  toggle(list: keyof VisibleIssueAttributes, code: string): void {
    this.issueAttributes.update(({ default: main, custom }) => ({
      default: list === 'default' ? toggled(main, code) : main,
      custom: list === 'custom' ? toggled(custom, code) : custom,
    }));
  }

  moveCustom(from: number, to: number): void {
    const custom = [...this.issueAttributes().custom];
    if (to < 0 || to >= custom.length) return;
    custom.splice(to, 0, ...custom.splice(from, 1));
    this.issueAttributes.update((attributes) => ({ ...attributes, custom }));
  }

  saveAttributes(): void {
    const { default: main, custom } = this.issueAttributes();
    const shownFirst: CustomAttributes = [
      ...custom.filter(({ value }) => value),
      ...custom.filter(({ value }) => !value),
    ];
    this.repository.setIssueAttributes({ default: main, custom: shownFirst });
  }

  resetAttributes(): void {
    this.repository.setIssueAttributes(this.clearedAttributes());
  }

  private clearedAttributes(): VisibleIssueAttributes {
    return { default: this.defaults.values.default, custom: this.repository.getAccountCustomParameters() };
  }

  private isVisible(code: string): boolean {
    return code === 'address' ? this.canShowAddress : this.user?.[RIGHTS[code]] !== false;
  }

  private isFound({ name }: { name: string }): boolean {
    return name.toLowerCase().includes(this.searchText().trim().toLowerCase());
  }

  private titleOf(code: string): string {
    return this.translate.instant(`modals.visible-issue-attributes.default-attributes.${code}`) as string;
  }
}

const toggled = <T extends { code: string; value: boolean }>(attributes: readonly T[], code: string): T[] =>
  attributes.map((item) => (item.code === code ? { ...item, value: !item.value } : item));

const isEqual = (a: unknown, b: unknown): boolean => JSON.stringify(a) === JSON.stringify(b);
