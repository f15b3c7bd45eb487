import { expect, type Locator, type Page } from '@playwright/test';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openInApp } from './open-in-app';

export type ActionType =
  | 'comment_create'
  | 'checklist_item_check'
  | 'time_entry_create'
  | 'issue_parameter_edit'
  | 'issue_status_change';

/** The actions of a signed-in agent, all on one ticket. */
export class ActionQueue {
  constructor(private readonly page: Page) {}

  /** Needs the network; after it, actions can be queued without one. */
  async loadTicket(number: number = LANDMARKS.checkList): Promise<void> {
    await openInApp(this.page, '/component-library/offline-actions');
    await this.page.getByLabel('Ticket', { exact: true }).fill(String(number));
    await this.page.locator('#load-ticket').tap();
    await this.page.locator('#loaded-ticket', { hasText: String(number) }).waitFor();
  }

  /** Resolves when the action is stored on the phone. */
  async add(type: ActionType, text = ''): Promise<void> {
    await openInApp(this.page, '/component-library/offline-actions');
    await this.page.getByLabel('Text').fill(text);
    const stored = this.page.locator('#stored-actions');
    const count = Number(await stored.innerText());
    await this.page.locator(`#${type}`).tap();
    await expect(stored).toHaveText(String(count + 1));
  }

  async open(): Promise<void> {
    await openInApp(this.page, '/async-actions');
    await this.page.locator('app-async-actions-page').waitFor();
  }

  row(text: string): Locator {
    return this.page.locator('app-async-action-list-item', { hasText: text });
  }

  async choose(row: Locator, option: string): Promise<void> {
    await row.locator('.options').tap();
    await this.page.locator('app-actions-popover').getByText(option).tap();
  }
}
