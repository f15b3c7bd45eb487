import { Directive, inject, input } from '@angular/core';
import { DeviceGeocoder } from '@device/geocoder/device-geocoder';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { TapTargetDirective } from '../rows/tap-target.directive';
import { PlatformDefinitionService } from '../services/platform-definition.service';
import { TranslateServiceToken } from '../tokens';
import { MapLinkSettings } from './map-link-settings';
import { type Coordinates, isPointKnown, mapProviderUrls } from './map-provider-urls';
import { signedMapUrl } from './signed-map-url';

/** A tap shows the address on a map. The element must hold only the address. */
@Directive({
  selector: '[openMapUrlDirective]',
  hostDirectives: [TapTargetDirective],
  host: { role: 'link', '(click)': 'openMapUrl($event)' },
})
export class OpenMapUrlDirective {
  readonly coordinates = input<Coordinates | null>();

  private readonly platform = inject(PlatformDefinitionService);
  private readonly geocoder = inject(DeviceGeocoder);
  private readonly settings = inject(MapLinkSettings);
  private readonly actionSheetCtrl = inject(ActionSheetController);
  private readonly translate = inject(TranslateServiceToken);
  private isOpening = false;

  async openMapUrl(event: Event): Promise<void> {
    event.preventDefault();
    event.stopPropagation();
    // Finding the position can take a while, and a second tap must not do it again.
    if (this.isOpening) return;
    this.isOpening = true;
    try {
      const address = (event.currentTarget as Element).textContent.trim();
      if (this.platform.isIos()) await this.showIosMapPicker(address);
      else openOutside(await this.getAndroidMapUrl(address));
    } finally {
      this.isOpening = false;
    }
  }

  private async showIosMapPicker(address: string): Promise<void> {
    const urls = mapProviderUrls(address, this.coordinates());
    const yandexMaps = await this.getSignedYandexUrl(urls.yandexMaps);
    const provider = (name: string, url: string) => ({
      text: this.text(`modals.select-map-provider.${name}`),
      handler: () => openOutside(url),
    });
    const actionSheet = await this.actionSheetCtrl.create({
      header: address,
      buttons: [
        provider('yandex-maps', yandexMaps),
        provider('double-gis', urls.doubleGis),
        provider('google-maps', urls.googleMaps),
        { text: this.text('button.cancel'), role: 'cancel' },
      ],
    });
    await actionSheet.present();
  }

  private async getAndroidMapUrl(address: string): Promise<string> {
    const coordinates = this.coordinates();
    const point = isPointKnown(coordinates)
      ? coordinates.join(',')
      : ((await this.getAndroidCoordinatesByAddress(address)) ?? encodeURIComponent(address));
    return this.getSignedYandexUrl(`geo://${point}?q=${point}`);
  }

  private async getAndroidCoordinatesByAddress(address: string): Promise<string | undefined> {
    try {
      const position = await this.geocoder.positionOf(address);
      return position && `${position.latitude},${position.longitude}`;
    } catch {
      return undefined;
    }
  }

  private getSignedYandexUrl(url: string): Promise<string> {
    return signedMapUrl(url, this.settings);
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

function openOutside(url: string): void {
  window.open(url, '_system');
}
