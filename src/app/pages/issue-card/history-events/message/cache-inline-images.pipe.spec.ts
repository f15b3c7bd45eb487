import { TestBed } from '@angular/core/testing';
import { CacheImagePreviewService } from '@app/services/offline-cache/cache-image-preview.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { firstValueFrom, toArray } from 'rxjs';
import { CacheInlineImagesPipe } from './cache-inline-images.pipe';

it('shows a text at once, then with the pictures that are on the phone', async () => {
  const resolve = (url: string) => Promise.resolve(url === '/a.png' ? 'blob:a' : null);
  TestBed.configureTestingModule({
    providers: [
      CacheInlineImagesPipe,
      new KitServicesFake().provide(),
      { provide: CacheImagePreviewService, useValue: { resolve } },
    ],
  });
  const pipe = TestBed.inject(CacheInlineImagesPipe);
  const shown = (html: string) => firstValueFrom(pipe.transform(html).pipe(toArray()));

  expect(await shown('<p>a</p>')).toEqual(['<p>a</p>']);
  const [waiting, ready] = await shown('<img src="/a.png"><img src="/b.png">');
  expect(waiting).toContain('data-src="/a.png"');
  expect(ready).toBe('<img src="blob:a"><img src="https://clients.example.test/b.png">');
});
