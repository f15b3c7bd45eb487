import {
  ChangeDetectionStrategy,
  Component,
  createComponent,
  EnvironmentInjector,
  signal,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { contentTypeName } from './content-type-name';
import { DoneCircle16IconComponent } from './done-circle-16-icon.component';
import { GreatEmojiIconComponent } from './great-emoji-icon.component';
import { LibContentTypeIconComponent } from './lib-content-type-icon.component';

@Component({
  imports: [DoneCircle16IconComponent, GreatEmojiIconComponent, LibContentTypeIconComponent],
  template: `
    <done-circle-16-icon [fill]="fill()" [width]="size()" />
    <great-emoji-icon /><great-emoji-icon />
    <lib-content-type-icon contentType="application/pdf" width="16" height="16" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class IconsHost {
  readonly size = signal<number | undefined>(undefined);
  readonly fill = signal('red');
}

function find(host: HTMLElement, selector: string): Element {
  const found = host.querySelector(selector);
  if (!found) throw new Error(`No ${selector}`);
  return found;
}

describe('icons', () => {
  it('follow their inputs', async () => {
    const fixture = TestBed.createComponent(IconsHost);
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    const svg = () => find(host, 'done-circle-16-icon svg');
    expect(svg().namespaceURI).toBe('http://www.w3.org/2000/svg');
    expect([svg().getAttribute('height'), svg().getAttribute('fill')]).toEqual(['12', 'red']);

    fixture.componentInstance.size.set(24);
    fixture.componentInstance.fill.set('green');
    await fixture.whenStable();
    expect([svg().getAttribute('width'), svg().getAttribute('fill')]).toEqual(['24', 'green']);
    expect(find(host, 'lib-content-type-icon pdf-content-type-icon svg').getAttribute('width')).toBe('16');
  });

  it('can be created by class and sized before they are drawn', () => {
    const icon = createComponent(DoneCircle16IconComponent, {
      environmentInjector: TestBed.inject(EnvironmentInjector),
    });
    icon.instance.width = 20;
    icon.changeDetectorRef.detectChanges();
    expect(find(icon.location.nativeElement as HTMLElement, 'svg').getAttribute('width')).toBe('20');
  });

  it('give each face definitions of its own', async () => {
    const fixture = TestBed.createComponent(IconsHost);
    await fixture.whenStable();
    const ids = [...(fixture.nativeElement as HTMLElement).querySelectorAll('filter, linearGradient')].map(
      ({ id }) => id,
    );
    expect(new Set(ids).size).toBe(4);
  });
});

it.each([
  ['application/pdf', 'pdf'],
  ['image/svg+xml', 'svg'],
  ['image/heic', 'image'],
  ['application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'excel'],
  ['application/vnd.openxmlformats-officedocument.wordprocessingml.document', 'word'],
  ['application/vnd.ms-powerpoint', 'powerpoint'],
  ['application/x-zip-compressed', 'archive'],
  ['text/plain', 'document'],
  ['application/octet-stream', 'file'],
  [undefined, 'file'],
])('a file of type %s is of the kind "%s"', (type, kind) => {
  expect(contentTypeName(type)).toBe(kind);
});
