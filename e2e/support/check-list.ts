import type { Locator, Page } from '@playwright/test';
import { photo } from '../../account-server/seed/photo';
import { openInApp } from './open-in-app';
import { pinFile } from './pin-file';

/** The check list of one ticket, as an agent works through it. */
export class CheckList {
  readonly list: Locator;

  constructor(
    private readonly page: Page,
    private readonly ticket: number,
  ) {
    this.list = page.locator('page-check-list:not(.ion-page-hidden)');
  }

  /** All headers are open then. */
  async open(): Promise<void> {
    await openInApp(this.page, `/issues/${this.ticket}/check-lists`);
    await this.openHeaders();
  }

  async openHeaders(): Promise<void> {
    await this.list.getByTestId('toggle-all').tap();
    await this.list.locator('app-check-list-point').first().waitFor();
  }

  point(name: string): Locator {
    return this.list.locator('app-check-list-point', { hasText: name });
  }

  box(name: string): Locator {
    return this.point(name).getByRole('checkbox');
  }

  /** The states of the checks that the server doesn't have yet. */
  get waiting(): Locator {
    return this.list.locator('[data-state]');
  }

  async enter(name: string, fill: (form: Locator) => Promise<void>): Promise<void> {
    await this.box(name).tap();
    const form = this.page.locator('app-edit-check-list-item-parameters-modal');
    await fill(form);
    await form.getByTestId('execute').tap();
    await form.waitFor({ state: 'detached' });
  }

  async attachPhoto(form: Locator, name: string): Promise<void> {
    await pinFile(form, { name, mimeType: 'image/png', buffer: photo(1) });
  }
}
