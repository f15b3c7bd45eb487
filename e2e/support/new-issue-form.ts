import type { Locator, Page } from '@playwright/test';
import { photo } from '../../account-server/seed/photo';

/** The form for a new ticket. */
export class NewIssueForm {
  private readonly form = this.page.locator('app-issue-create-form-modal');
  readonly errors = this.form.locator('lib-field-error:visible');

  constructor(readonly page: Page) {}

  /** From the list of tickets that is on the screen. */
  static async open(page: Page): Promise<NewIssueForm> {
    await page.getByTestId('create-issue').last().tap();
    const form = new NewIssueForm(page);
    await form.form.waitFor();
    await form.settled();
    return form;
  }

  field(name: string): Locator {
    return this.form.getByTestId(name);
  }

  header(section: string): Locator {
    return this.form.locator(`[data-section=${section}]`);
  }

  async toggle(section: string): Promise<void> {
    await this.header(section).tap();
  }

  async write(name: string, text: string): Promise<void> {
    await this.field(name).locator('input, textarea').fill(text);
  }

  /** The first one of a group. */
  async chooseWorkType(group = 0): Promise<void> {
    await this.field('work-type').tap();
    const rows = this.page.locator('tree-select .entry');
    await rows.nth(group).tap();
    await this.page.locator('tree-select .children .entry').first().tap();
    await rows.first().waitFor({ state: 'detached' });
    await this.settled();
  }

  async chooseTomorrow(): Promise<void> {
    await this.field('deadline').tap();
    const picker = this.page.locator('lib-date-time-picker');
    await picker.locator('ion-footer lib-simple-button').last().tap();
    await picker.waitFor({ state: 'detached' });
  }

  async attach(names: string[]): Promise<void> {
    const chooser = this.page.waitForEvent('filechooser');
    await this.form.getByTestId('choose-files').tap();
    await (await chooser).setFiles(names.map((name) => ({ name, mimeType: 'image/png', buffer: photo(1) })));
    await this.form
      .locator('lib-attachment-item')
      .nth(names.length - 1)
      .waitFor();
    await this.settled();
  }

  /** A tap sends it again after a failure. */
  file(name: string): Locator {
    return this.form.locator('lib-attachment-item .tile').and(this.form.getByLabel(name));
  }

  async removeFile(name: string): Promise<void> {
    await this.form.getByLabel(new RegExp(`: ${name}`)).tap();
    await this.page.locator('ion-alert .negative-button').tap();
    await this.file(name).waitFor({ state: 'detached' });
  }

  async fillParameter(name: string, value: string): Promise<void> {
    await this.form.locator('app-custom-parameter-item', { hasText: name }).tap();
    const editor = this.page.locator('page-modal-custom-parameter');
    await editor.locator('input').fill(value);
    await editor.getByTestId('select').tap();
    await this.form.getByText(value, { exact: true }).waitFor();
  }

  async submit(): Promise<void> {
    await this.form.getByTestId('submit-issue').tap();
  }

  async submitTwice(): Promise<void> {
    await this.form.getByTestId('submit-issue').evaluate((button: HTMLElement) => {
      button.click();
      button.click();
    });
  }

  private async settled(): Promise<void> {
    await this.page.locator('ion-loading').waitFor({ state: 'detached' });
  }
}
