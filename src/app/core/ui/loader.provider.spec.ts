import { TestBed } from '@angular/core/testing';
import { GuardsCheckEnd, Router, type RouterStateSnapshot } from '@angular/router';
import { LoadingController } from '@ionic/angular/loading-controller';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { LoaderProvider } from './loader.provider';
import { OverlayControllerFake } from './overlay-controller.fake';

describe('LoaderProvider', () => {
  let controller: OverlayControllerFake;
  let loader: LoaderProvider;
  let visible: boolean;
  const events = new Subject();
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

  beforeEach(() => {
    vi.useFakeTimers();
    controller = new OverlayControllerFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: LoadingController, useValue: controller },
        { provide: Router, useValue: { events } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    loader = TestBed.inject(LoaderProvider);
    loader.isLoaderVisible$.subscribe((isVisible) => (visible = isVisible));
  });
  afterEach(() => vi.useRealTimers());

  it('keeps one overlay when it is wanted again within 300 ms, and opens a new one later', async () => {
    await loader.show();
    loader.hide();
    await pass(100);
    await loader.show();
    await pass(1000);
    expect(controller.open).toHaveLength(1);

    await loader.show();
    loader.hide();
    await pass(300);
    expect(controller.open).toHaveLength(0);
    expect(visible).toBe(false);

    await loader.show({ message: 'Saving <img src=x>' });
    expect(controller.created).toHaveLength(2);
    expect(controller.open[0].message).toBe('Saving &lt;img src=x&gt;');
  });

  it('takes down an overlay that was still opening', async () => {
    const create = controller.create.bind(controller);
    controller.create = async (options) => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return create(options);
    };
    void loader.show();
    loader.hide();
    await pass(2000);
    expect(controller.created).toHaveLength(1);
    expect(controller.open).toHaveLength(0);
    expect(visible).toBe(false);
  });

  const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

  it('draws nothing over a short work, but takes no tap twice', async () => {
    const page = document.body
      .appendChild(document.createElement('ion-app'))
      .appendChild(document.createElement('div'));
    const short = loader.during(() => wait(400));
    expect(page.className).toBe('held-taps');
    await pass(400);
    await short;
    expect(page.className).toBe('');

    const long = loader.during(() => wait(600));
    await pass(550);
    const [overlay] = controller.open;
    expect(overlay.keyboardClose).toBe(true);
    await pass(50);
    await long;
    expect([controller.created.length, page.className]).toEqual([1, 'held-taps']);
    // The overlay may still be sliding in while the agent types in a form that the work has opened.
    expect(overlay.keyboardClose).toBe(false);
    await pass(300);
    expect([controller.open.length, page.className]).toEqual([0, '']);
    document.body.replaceChildren();
  });

  it('leaves no overlay behind when a work ends while the one before is still going', async () => {
    await loader.show();
    const [before] = controller.open;
    const dismiss = before.dismiss.bind(before);
    before.dismiss = () => wait(1000).then(() => dismiss());
    loader.hide();
    const work = loader.during(() => wait(600));
    await pass(5000);
    await work;
    expect([controller.open.length, visible]).toEqual([0, false]);
  });

  it('stays up until the last of several works has ended, also when one fails', async () => {
    const failing = loader.during(async () => {
      await loader.during(() => wait(100));
      throw new Error('refused');
    });
    const lasting = loader.during(() => wait(2000).then(() => 'done'));
    const failed = expect(failing).rejects.toThrow('refused');

    await pass(1900);
    await failed;
    expect(controller.open).toHaveLength(1);
    await pass(400);
    await expect(lasting).resolves.toBe('done');
    expect(controller.open).toHaveLength(0);
  });

  it('goes with the page or modal that wanted it, unless the work is the whole app’s', async () => {
    const leavePage = () => events.next(new GuardsCheckEnd(1, '/', '/', {} as RouterStateSnapshot, true));
    void loader.during(() => wait(60_000));
    await pass(1000);
    leavePage();
    await pass(0);
    expect(controller.open).toHaveLength(0);

    const modal = document.body.appendChild(document.createElement('ion-modal'));
    void loader.during(() => wait(60_000));
    await pass(1000);
    leavePage();
    await pass(1000);
    expect(controller.open).toHaveLength(1);
    modal.dispatchEvent(new Event('ionModalWillDismiss', { bubbles: true }));
    modal.remove();
    await pass(0);
    expect(controller.open).toHaveLength(0);

    const opening = document.body.appendChild(document.createElement('ion-modal'));
    opening.className = 'overlay-hidden';
    opening.dispatchEvent(new Event('ionMount', { bubbles: true }));
    void loader.during(() => wait(60_000));
    opening.dispatchEvent(new Event('ionModalDidPresent', { bubbles: true }));
    await pass(1000);
    opening.dispatchEvent(new Event('ionModalWillDismiss', { bubbles: true }));
    await pass(0);
    expect(controller.open).toHaveLength(0);

    void loader.during(() => wait(60_000), { holdsApp: true });
    await pass(1000);
    leavePage();
    await pass(1000);
    expect(controller.open).toHaveLength(1);
  });
});
