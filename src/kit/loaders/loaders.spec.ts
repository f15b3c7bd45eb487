import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { LibProgressCircleLoaderComponent } from './lib-progress-circle-loader.component';
import { LibToastLoaderComponent } from './lib-toast-loader.component';

describe('progress rings', () => {
  const offsetOf = (element: HTMLElement) =>
    Number(element.querySelector('circle:last-child')!.getAttribute('stroke-dashoffset'));

  it.each([
    [50, 21.99],
    [150, 0],
    [-10, 43.98],
  ])('show %d percent', (progress, offset) => {
    const fixture = TestBed.createComponent(LibProgressCircleLoaderComponent);
    fixture.componentRef.setInput('progress', progress);
    fixture.detectChanges();
    expect(offsetOf(fixture.nativeElement as HTMLElement)).toBeCloseTo(offset, 2);
  });

  it('in a toast follow the field that their owner sets, and cancel once', async () => {
    TestBed.configureTestingModule({ providers: [new KitServicesFake().provide()] });
    const fixture = TestBed.createComponent(LibToastLoaderComponent);
    const element = fixture.nativeElement as HTMLElement;
    const cancel = vi.fn();
    fixture.componentInstance.cancel.subscribe(cancel);
    const offsets: number[] = [];
    for (const percent of [undefined, 25, 100]) {
      if (percent) fixture.componentInstance.percent = percent;
      await fixture.whenStable();
      offsets.push(Math.round(offsetOf(element) * 100) / 100);
    }
    expect(offsets).toEqual([81.68, 61.26, 0]);
    element.querySelector<HTMLElement>('cancel-16-icon')!.click();
    expect(cancel).toHaveBeenCalledTimes(1);
  });
});
