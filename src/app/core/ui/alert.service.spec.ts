import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from './alert.service';
import { OverlayControllerFake } from './overlay-controller.fake';

describe('AlertService', () => {
  let alerts: OverlayControllerFake;
  let service: AlertService;

  beforeEach(() => {
    alerts = new OverlayControllerFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertController, useValue: alerts },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    service = TestBed.inject(AlertService);
  });

  it.each([
    ['Too late', 'Too late'],
    [['Too late', 'No rights'], 'Too late, No rights'],
    [
      { title: ['is <b>empty</b>'], base: '<a href=x>No</a>' },
      'is <b>empty</b>, &lt;a href=x&gt;No&lt;/a&gt;',
    ],
  ])('shows the refusal %j in the server’s words', async (reasons, message) => {
    await service.showDefaultError(reasons);
    expect(alerts.open[0].options).toMatchObject({
      header: 'defaults.error',
      message,
      buttons: ['button.ok'],
    });
  });

  it('asks, and tells first what was chosen and then that it has closed', async () => {
    const log: string[] = [];
    const note = (entry: string) => () => void log.push(entry);
    await service.showConfirmation({
      okHandler: note('ok'),
      cancelHandler: note('cancel'),
      dismissHandler: note('closed'),
    });
    await alerts.open[0].tap('button.ok');
    await Promise.resolve();
    expect(log).toEqual(['ok', 'closed']);

    await service.showConfirmation();
    await alerts.open[0].tap('button.cancel');
    expect(alerts.open).toEqual([]);
  });

  it('asks once at two quick taps, and another question all the same', async () => {
    await Promise.all(['Delete?', 'Delete?', 'Leave?'].map((text) => service.showCustomError('', text)));
    expect(alerts.open.map(({ options }) => options['message'])).toEqual(['Delete?', 'Leave?']);
    await service.showCustomError('', 'Delete?');
    expect(alerts.open).toHaveLength(3);
  });

  it('asks once for each record, though in the same words', async () => {
    document.body.innerHTML = '<button><i></i></button><button></button>';
    const agreed: number[] = [];
    const questions = [...document.querySelectorAll('button')].map((button, record) => {
      const ask = () => service.showConfirmation({ okHandler: () => agreed.push(record) });
      return new Promise((resolve) => button.addEventListener('click', () => resolve(ask())));
    });
    document.querySelectorAll<HTMLElement>('button, i').forEach((tapped) => tapped.click());
    await Promise.all(questions);
    expect(alerts.open).toHaveLength(2);
    for (const alert of [...alerts.open]) await alert.tap('button.ok');
    expect(agreed).toEqual([0, 1]);
  });
});
