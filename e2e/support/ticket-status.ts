import type { Page } from '@playwright/test';
import { openInApp } from './open-in-app';
import { pinFile } from './pin-file';
import { readTo } from './read-to';

/** The tickets that tests work with are among them. */
const FIRST_TICKETS = 6;

/** The header of one ticket in the list, and the form that leads to its next status. */
export class TicketStatus {
  constructor(
    private readonly page: Page,
    private readonly ticket: number,
  ) {}

  get header() {
    const card = this.page.getByTestId('issue').filter({ hasText: String(this.ticket) });
    return card.locator('app-item-header');
  }

  get form() {
    return this.page.locator('app-status-form-modal');
  }

  get comment() {
    return this.form.getByTestId('status-comment').locator('textarea');
  }

  async show(): Promise<void> {
    await openInApp(this.page, '/issues');
    // Rows that are further down don't exist yet.
    await readTo(this.page.getByTestId('issue'), FIRST_TICKETS);
    await this.header.waitFor();
  }

  async choose(position: number): Promise<void> {
    await this.header.getByTestId('status-button').tap();
    await this.page.locator('app-statuses-popover lib-action-item').nth(position).tap();
    await this.form.waitFor();
  }

  async submit(): Promise<void> {
    await this.form.getByTestId('submit-status').tap();
  }

  async enterTime(minutes: string): Promise<void> {
    await this.form.locator('app-status-form-time-entries-widget').tap();
    const entry = this.page.locator('app-new-time-entry-modal');
    await entry.locator('lib-time-input input').last().fill(minutes);
    await entry.getByTestId('submit-time-entry').tap();
    await entry.waitFor({ state: 'detached' });
  }

  async attach(file: Parameters<typeof pinFile>[1]): Promise<void> {
    await pinFile(this.form, file);
  }

  async fillParameter(name: string, value: string): Promise<void> {
    await this.form.locator('app-custom-parameter-item', { hasText: name }).tap();
    const editor = this.page.locator('ion-modal').last();
    await editor.locator('input').fill(value);
    await editor.getByTestId('select').tap();
    await this.form.getByText(value).waitFor();
  }
}
