import type { Locator, Page } from '@playwright/test';
import { openIssueCard, swipeTo } from './issue-card';

/** The parameters on the card of a ticket. */
export class TicketParameters {
  constructor(private readonly page: Page) {}

  async open(ticket: number): Promise<void> {
    const card = await openIssueCard(this.page, ticket);
    await swipeTo(card, 'parameters-slide');
    await card.locator('[data-slide=parameters-slide] lib-content-toggle > button').tap();
  }

  /** By a text in it or by its place. */
  row(row: string | number): Locator {
    const rows = this.page.locator('app-custom-parameter-item');
    return typeof row === 'number' ? rows.nth(row) : rows.filter({ hasText: row });
  }

  state(row: string | number): Locator {
    return this.row(row).locator('[data-state]');
  }

  async edit(row: string | number): Promise<Locator> {
    await this.row(row).tap();
    return this.page.locator('ion-modal.show-modal').last();
  }

  async choose(name: string, option: string): Promise<void> {
    await (await this.edit(name)).getByText(option, { exact: true }).tap();
  }

  async cancel(name: string): Promise<void> {
    await this.state(name).tap();
    await this.page.locator('app-actions-popover').getByText('Отменить отправку').tap();
  }
}
