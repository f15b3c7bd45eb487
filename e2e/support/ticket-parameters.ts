import type { Locator, Page } from '@playwright/test';
import type Swiper from 'swiper';
import { openInApp } from './action-queue';

/** The parameters on the card of a ticket. */
export class TicketParameters {
  constructor(private readonly page: Page) {}

  async open(ticket: number): Promise<void> {
    await openInApp(this.page, `/issues/${ticket}`);
    const slide = this.page.locator('[data-slide=parameters-slide]');
    await slide.waitFor();
    // A driven browser has no finger to swipe with.
    await slide.evaluate((element) => {
      const { swiper } = element.closest<HTMLElement & { swiper: Swiper }>('.swiper')!;
      swiper.update();
      swiper.slideTo(swiper.slides.indexOf(element as HTMLElement), 0);
    });
    await slide.locator('lib-content-toggle > button').tap();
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
