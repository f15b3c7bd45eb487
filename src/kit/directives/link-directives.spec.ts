import { ChangeDetectionStrategy, Component, type Provider, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DeviceGeocoder } from '@device/geocoder/device-geocoder';
import type { ActionSheetOptions } from '@ionic/angular';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { KitServicesFake } from '../testing/kit-services.fake';
import { ClickGeneratedLinkDirectiveToken } from '../tokens';
import { EmailLinkDirective } from './email-link.directive';
import { LibClickGeneratedLinkDirective } from './lib-click-generated-link.directive';
import { MapLinkSettings } from './map-link-settings';
import type { Coordinates } from './map-provider-urls';
import { OpenMapUrlDirective } from './open-map-url.directive';
import { PhoneLinkDirective } from './phone-link.directive';

@Component({
  imports: [EmailLinkDirective, LibClickGeneratedLinkDirective, OpenMapUrlDirective, PhoneLinkDirective],
  template: `
    <b openMapUrlDirective [coordinates]="coordinates()"> {{ address() }} </b>
    <i phoneLink>+7 (999) <u>000</u>-00-00</i>
    <s phoneLink>тел. (495) 000-00-00 доб. 12</s>
    <em emailLink> anna&#64;a.test </em>
    <p clickGeneratedLink><a href="#part">Part</a></p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class LinksComponent {
  readonly address = signal('Main St 1');
  readonly coordinates = signal<Coordinates | null>(null);
}

describe('link directives', () => {
  let app: KitServicesFake;
  let opened: (string | undefined)[][];
  let sheet: ActionSheetOptions | undefined;

  function show(coordinates: Coordinates | null = null, ...providers: Provider[]): HTMLElement {
    const actionSheets = {
      create: (options: ActionSheetOptions) => {
        sheet = options;
        return Promise.resolve({ present: () => Promise.resolve() });
      },
    };
    const positionOf = (address: string) =>
      address === 'Main St 1'
        ? Promise.resolve({ latitude: 59.9, longitude: 30.3 })
        : Promise.reject(new Error('No such address'));
    TestBed.configureTestingModule({
      providers: [
        app.provide(),
        { provide: ActionSheetController, useValue: actionSheets },
        { provide: DeviceGeocoder, useValue: { positionOf } },
        ...providers,
      ],
    });
    const fixture = TestBed.createComponent(LinksComponent);
    fixture.componentInstance.coordinates.set(coordinates);
    fixture.detectChanges();
    return fixture.nativeElement as HTMLElement;
  }

  async function openMap(page: HTMLElement): Promise<void> {
    page.querySelector('b')!.click();
    // An impatient second tap opens nothing more.
    page.querySelector('b')!.click();
    await vi.waitFor(() => expect(sheet ?? opened[0]).toBeDefined());
  }

  beforeEach(() => {
    app = new KitServicesFake();
    opened = [];
    sheet = undefined;
    vi.spyOn(window, 'open').mockImplementation((...link) => {
      opened.push(link.map(String));
      return null;
    });
  });
  afterEach(() => vi.restoreAllMocks());

  it('call, write, and leave generated links to the app or to the web view', () => {
    const taps: Event[] = [];
    const handler = { onClick: (event: Event) => taps.push(event) };
    const page = show(null, { provide: ClickGeneratedLinkDirectiveToken, useValue: handler });
    page.querySelector('u')!.click();
    page.querySelector('s')!.click();
    page.querySelector('em')!.click();
    page.querySelector('a')!.click();
    expect(opened).toEqual([
      ['tel:+79990000000', '_system', 'location=yes'],
      ['tel:4950000000', '_system', 'location=yes'],
      ['mailto:anna@a.test', '_system', 'location=yes'],
    ]);
    expect(taps).toMatchObject([{ target: page.querySelector('a'), defaultPrevented: false }]);
  });

  it.each<[Coordinates | null, string, string]>([
    [[55.75, 37.62], 'Main St 1', 'geo://55.75,37.62?q=55.75,37.62'],
    [[null, null], 'Main St 1', 'geo://59.9,30.3?q=59.9,30.3'],
    [null, 'Pier 4 & 5', 'geo://Pier%204%20%26%205?q=Pier%204%20%26%205'],
  ])('Android opens the place %s or the address "%s"', async (coordinates, address, url) => {
    const page = show(coordinates);
    page.querySelector('b')!.textContent = address;
    await openMap(page);
    expect(opened).toEqual([[url, '_system']]);
  });

  it.each<[Coordinates | null, string[]]>([
    [
      [55.75, 37.62],
      ['whatshere[point]=37.62,55.75&whatshere[zoom]=17', '/geo/37.62,55.75', 'api=1&query=55.75,37.62'],
    ],
    [
      [0, 37.62],
      ['/maps/?z=17&text=Main%20St%201', '/search/Main%20St%201', 'api=1&query=Main%20St%201'],
    ],
  ])('iOS lets the agent choose a map for %s', async (coordinates, endings) => {
    app.ios = true;
    await openMap(show(coordinates));
    const buttons = (sheet?.buttons ?? []).filter((button) => typeof button !== 'string');
    buttons.forEach((button) => void button.handler?.());
    expect(sheet?.header).toBe('Main St 1');
    expect(buttons.map(({ role }) => role)).toEqual([undefined, undefined, undefined, 'cancel']);
    expect(opened.map(([url], index) => url?.slice(-endings[index].length))).toEqual(endings);
  });

  it('signs map links with the key of the build, and opens them unsigned when the key is broken', async () => {
    const algorithm = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
    const keys = await crypto.subtle.generateKey(
      { ...algorithm, modulusLength: 512, publicExponent: Uint8Array.of(1, 0, 1) },
      true,
      ['sign', 'verify'],
    );
    const key = Buffer.from(await crypto.subtle.exportKey('pkcs8', keys.privateKey)).toString('base64');
    const settings = { clientId: '123', signingKey: key.replace(/.{64}/g, '$&\n') };
    const page = show([55.75, 37.62], { provide: MapLinkSettings, useValue: settings });
    await openMap(page);
    const [signed, signature] = opened[0][0]!.split('&signature=');
    expect(signed).toBe('geo://55.75,37.62?q=55.75,37.62&client=123');
    const signatureBytes = Buffer.from(decodeURIComponent(signature), 'base64');
    const signedBytes = new TextEncoder().encode(signed);
    expect(await crypto.subtle.verify(algorithm.name, keys.publicKey, signatureBytes, signedBytes)).toBe(
      true,
    );

    opened = [];
    settings.signingKey = 'broken';
    vi.spyOn(console, 'debug').mockImplementation(() => undefined);
    await openMap(page);
    expect(opened[0][0]).toBe('geo://55.75,37.62?q=55.75,37.62');
  });
});
