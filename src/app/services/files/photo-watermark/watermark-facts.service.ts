import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { type DevicePosition, DeviceGeocoder } from '@device/geocoder/device-geocoder';
import { DeviceGeolocation } from '@device/geolocation/device-geolocation';
import { moment } from '@kit/dates/moment';
import { TranslateService } from '@ngx-translate/core';
import type { WatermarkExif } from '../exif/exif.service';
import { addressOfPlace, joined } from './address-of-place';
import { PositionSourceToken } from './position-source';

export interface WatermarkFacts {
  /** From top to bottom. */
  lines: string[];
  exif: WatermarkExif;
}

const COORDS_PRECISION = 5;
const LOCATION_TIMEOUT_SEC = 5;
const GEOCODE_TIMEOUT_MS = 3000;

/** Finds out when, where and for which ticket a photo was taken. What takes too long is left out. */
@Injectable({ providedIn: 'root' })
export class WatermarkFactsService {
  private readonly appConfig = inject(AppConfig);
  private readonly geolocation = inject(DeviceGeolocation);
  private readonly geocoder = inject(DeviceGeocoder);
  private readonly networkService = inject(NetworkService);
  private readonly positionSource = inject(PositionSourceToken);
  private readonly translate = inject(TranslateService);

  /** Whether the agent was asked to switch on the phone's location, and didn't. */
  private isLeftOff = false;

  async collect(issueSequentialId?: number): Promise<WatermarkFacts> {
    const now = moment();
    const position = await this.findPosition();
    const address = position && (await this.findAddress(position));
    const ticket = this.ticketLabel(issueSequentialId);
    return {
      lines: [now.format('DD.MM.YYYY HH:mm:ss'), address, position && coordinates(position), ticket].filter(
        (line) => line !== undefined,
      ),
      exif: {
        dateTime: now.format('YYYY:MM:DD HH:mm:ss'),
        software: joined(['Wexlon Mobile', this.appConfig.appVersion], ' '),
        description: joined([address, ticket], ', '),
        position,
      },
    };
  }

  private async findPosition(): Promise<DevicePosition | undefined> {
    if (!this.appConfig.gmsAvailable) return undefined;
    try {
      // Otherwise Android would ask for it again after every photo.
      if (this.isLeftOff && (await this.geolocation.isSwitchedOff())) return undefined;
      const found = await this.positionSource.getCurrentLocation(true, LOCATION_TIMEOUT_SEC);
      this.isLeftOff = !found && (await this.geolocation.isSwitchedOff());
      return found?.coords;
    } catch (error) {
      console.warn('The photo is stamped without a position', error);
      return undefined;
    }
  }

  private async findAddress(position: DevicePosition): Promise<string | undefined> {
    if (!this.networkService.hasConnection()) return undefined;
    const tooLate = new Promise<undefined>((resolve) => setTimeout(resolve, GEOCODE_TIMEOUT_MS));
    try {
      const place = await Promise.race([this.geocoder.placeOf(position), tooLate]);
      return place && addressOfPlace(place);
    } catch (error) {
      console.warn('The photo is stamped without an address', error);
      return undefined;
    }
  }

  private ticketLabel(issueSequentialId: number | undefined): string | undefined {
    if (!issueSequentialId) return undefined;
    return this.translate.instant('modals.settings.photo-watermark.issue', { issueSequentialId }) as string;
  }
}

function coordinates({ latitude, longitude }: DevicePosition): string {
  return `${latitude.toFixed(COORDS_PRECISION)}, ${longitude.toFixed(COORDS_PRECISION)}`;
}
