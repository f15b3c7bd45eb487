import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import { TranslateService } from '@ngx-translate/core';
import { LoaderProvider } from './loader.provider';
import { OverlayControllerFake } from './overlay-controller.fake';

describe('LoaderProvider', () => {
  let controller: OverlayControllerFake;
  let loader: LoaderProvider;
  let visible: boolean;
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

  beforeEach(() => {
    vi.useFakeTimers();
    controller = new OverlayControllerFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: LoadingController, useValue: controller },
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

  it('takes no taps from the call until its overlay is there, also when that fails', async () => {
    const { classList } = document.documentElement;
    const opening = loader.show();
    expect(classList).toContain('loader-rising');
    await opening;
    expect(classList).not.toContain('loader-rising');

    loader.hide();
    await pass(300);
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    controller.create = () => Promise.reject(new Error('No overlay'));
    await loader.show();
    expect(classList).not.toContain('loader-rising');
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

  it('stays up until the last of several works has ended, also when one fails', async () => {
    const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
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
});
