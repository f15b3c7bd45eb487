import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { LibContentToggleComponent } from './lib-content-toggle.component';

@Component({
  imports: [LibContentToggleComponent],
  template: `
    <lib-content-toggle toggleButtonStyle="text" (contentToggled)="toggled = toggled + 1">
      {{ text() }}
      @for (image of images(); track image) {
        <img alt="" [src]="image" />
      }
    </lib-content-toggle>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ToggleHost {
  readonly text = signal('short');
  readonly images = signal<string[]>([]);
  toggled = 0;
}

/** The page has no layout here: the content is as high as the test says. */
let height = 0;

async function show(images: string[] = []) {
  TestBed.configureTestingModule({ providers: new KitServicesFake().provide() });
  const fixture = TestBed.createComponent(ToggleHost);
  fixture.componentInstance.images.set(images);
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  return { fixture, host, button: () => host.querySelector('button') };
}

describe('lib-content-toggle', () => {
  beforeEach(() => {
    vi.spyOn(Element.prototype, 'scrollHeight', 'get').mockImplementation(() => height);
  });
  afterEach(() => vi.restoreAllMocks());

  it('gains its control when the content grows and loses it when the content shrinks', async () => {
    height = 300;
    const { fixture, host, button } = await show();
    expect(button()).toBeNull();

    height = 600;
    fixture.componentInstance.text.set('long');
    await vi.waitFor(() => expect(button()?.textContent).toContain('button.show-more'));
    expect(host.querySelector('.collapsed')).not.toBeNull();

    button()?.click();
    await fixture.whenStable();
    expect(button()?.textContent).toContain('defaults.collapse');
    expect(host.querySelector('.collapsed')).toBeNull();
    expect(fixture.componentInstance.toggled).toBe(1);

    height = 0;
    fixture.componentInstance.text.set('changed below another page');
    await fixture.whenStable();
    expect(button()).not.toBeNull();

    height = 300;
    fixture.componentInstance.text.set('short again');
    await vi.waitFor(() => expect(button()).toBeNull());
  });

  it('waits for all images, the failed ones too, and says once that it measured', async () => {
    height = 600;
    vi.spyOn(HTMLImageElement.prototype, 'complete', 'get').mockReturnValue(false);
    const { fixture, host, button } = await show(['a.png', 'b.png']);
    const [first, second] = host.querySelectorAll('img');
    first.dispatchEvent(new Event('load'));
    await fixture.whenStable();
    expect([button(), fixture.componentInstance.toggled]).toEqual([null, 0]);

    second.dispatchEvent(new Event('error'));
    await fixture.whenStable();
    expect(button()).not.toBeNull();
    expect(fixture.componentInstance.toggled).toBe(1);
  });

  it('does not wait for an image that another one has replaced', async () => {
    height = 300;
    vi.spyOn(HTMLImageElement.prototype, 'complete', 'get').mockReturnValue(false);
    const { fixture, host, button } = await show(['loading.gif']);
    fixture.componentInstance.images.set(['a.png']);
    await fixture.whenStable();

    height = 600;
    host.querySelector('img')!.dispatchEvent(new Event('load'));
    await fixture.whenStable();
    expect(button()).not.toBeNull();
  });
});
