import { signal } from '@angular/core';
import type { ClientRelations, GivenRelations } from '@app/models/client-relations';
import type { TranslateService } from '@ngx-translate/core';

/**
 * What is chosen in an editor of a ticket's client. A field without a value holds a placeholder, which can be shown and
 * sent.
 */
export class ClientState {
  private readonly translate: TranslateService;
  private readonly chosen;

  emptyClient: ClientRelations;

  constructor(translate: TranslateService) {
    this.translate = translate;
    this.emptyClient = this.placeholders();
    this.chosen = signal(this.emptyClient);
  }

  /** The present values of all five fields. */
  get values(): ClientRelations {
    return this.chosen();
  }

  get company(): ClientRelations['company'] {
    return this.chosen().company;
  }

  get contact(): ClientRelations['contact'] {
    return this.chosen().contact;
  }

  get agreement(): ClientRelations['agreement'] {
    return this.chosen().agreement;
  }

  get maintenanceEntity(): ClientRelations['maintenanceEntity'] {
    return this.chosen().maintenanceEntity;
  }

  get equipments(): ClientRelations['equipments'] {
    return this.chosen().equipments;
  }

  /** Placeholders have a text, so this must be called after the app's language is known. */
  setEmptyClient(): void {
    this.emptyClient = this.placeholders();
    this.chosen.set(this.emptyClient);
  }

  /** Sets the given fields. A field is cleared only by a placeholder, the equipment by an empty list. */
  setParams(values: GivenRelations): void {
    const present = Object.fromEntries(Object.entries(values).filter(([, value]) => value));
    this.chosen.update((chosen) => ({ ...chosen, ...present }));
  }

  private placeholders(): ClientRelations {
    const named = (key: string) => ({
      id: -1,
      name: this.translate.instant(`modals.client.without-${key}`) as string,
    });
    return {
      company: named('company'),
      contact: named('contact'),
      agreement: { ...named('agreement'), sequentialId: -1, state: '', active: true, warning: '' },
      maintenanceEntity: named('maintenance-entity'),
      equipments: [],
    };
  }
}
