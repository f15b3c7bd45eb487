import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';
import { TextPicturesService } from '@app/services/offline-cache/text-pictures.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { RichTextComponent } from './rich-text.component';

describe('app-rich-text', () => {
  let answers: Map<string, (address?: string) => void>;
  let opened: string[][];
  let fixture: ComponentFixture<RichTextComponent>;
  let host: HTMLElement;

  beforeEach(() => {
    [answers, opened] = [new Map(), []];
    const find = (address: string) =>
      new Promise<string | undefined>((resolve) => answers.set(address, resolve));
    const openPhotos = (photos: string[]) => opened.push(photos);
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        { provide: PhotoSliderModalService, useValue: { openPhotos } },
        { provide: TextPicturesService, useValue: { find } },
      ],
    }).overrideComponent(RichTextComponent, { remove: { imports: [ClickGeneratedLinkDirective] } });
    fixture = TestBed.createComponent(RichTextComponent);
    host = fixture.nativeElement as HTMLElement;
  });

  const show = async (html: string) => {
    fixture.componentRef.setInput('html', html);
    await fixture.whenStable();
  };

  it('puts each picture into its place as it comes, and asks again for one that is missing', async () => {
    await show('<p>Pump</p><img src="/a.png"><img src="/b.png"><script>steal()</script>');
    const [paragraph, first, second] = host.querySelectorAll<HTMLImageElement>('.rich-text > *');
    answers.get('/b.png')!('blob:b');
    await vi.waitFor(() => expect(second.src).toBe('blob:b'));
    expect(host.querySelector('.rich-text')!.firstChild).toBe(paragraph);
    first.click();
    second.click();
    expect(opened).toEqual([['blob:b']]);

    answers.get('/a.png')!();
    await vi.waitFor(() => expect(first.src).toContain('missing-picture'));
    answers.clear();
    first.click();
    answers.get('/a.png')!('blob:a');
    await vi.waitFor(() => expect(first.src).toBe('blob:a'));
  });

  it.each([
    ['text', `<p>${'слово '.repeat(1000)}</p>`.repeat(5), '<p>слово '],
    ['a picture', `<img alt="${'A'.repeat(30_000)}">${'<p>b</p>'.repeat(9)}`, '<img'],
  ])('draws only the beginning of a very long %s until the agent asks for more', async (_, html, start) => {
    await show(html);
    const block = host.querySelector('.rich-text')!;
    expect(block.innerHTML.startsWith(start)).toBe(true);
    expect(block.innerHTML.length).toBeLessThan(html.length);
    host.querySelector('button')!.click();
    await fixture.whenStable();
    expect(block.innerHTML).toBe(html);
  });

  it('follows the link around a picture in place of enlarging it', async () => {
    await show('<a href="/issues/7"><img src="/a.png"></a>');
    answers.get('/a.png')!('blob:a');
    const image = host.querySelector('img')!;
    await vi.waitFor(() => expect(image.src).toBe('blob:a'));
    image.click();
    expect(opened).toEqual([]);
  });

  it('unfolds to show what a link within it leads to', async () => {
    const scrolled = (Element.prototype.scrollIntoView = vi.fn());
    await show(`<a href="#part 2"><b>Part 2</b></a>${'<p>a</p>'.repeat(5000)}<h2 id="part 2">Pumps</h2>`);
    expect(host.querySelector('h2')).toBeNull();
    host.querySelector('b')!.click();
    // What follows links within a text is loaded at the first tap on one.
    await vi.waitFor(() => expect(scrolled.mock.contexts).toEqual([host.querySelector('h2')]), 10_000);
  });
});
