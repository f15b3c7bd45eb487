import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { type DevicePlace, DeviceGeocoder } from '@device/geocoder/device-geocoder';
import { DeviceGeolocation } from '@device/geolocation/device-geolocation';
import { DeviceGeolocationFake } from '@device/geolocation/device-geolocation.fake';
import { TranslateService } from '@ngx-translate/core';
import { PositionSourceToken } from './position-source';
import { WatermarkFactsService } from './watermark-facts.service';

const MOSCOW = { latitude: 55.7558, longitude: 37.6173 };
const STREET = {
  thoroughfare: 'Lesnaya',
  subThoroughfare: '7',
  locality: 'Moscow',
  administrativeArea: 'Central',
};

describe('WatermarkFactsService', () => {
  let isOnline: boolean;
  let position: typeof MOSCOW | undefined;
  let findPlace: () => Promise<DevicePlace>;
  let geolocation: DeviceGeolocationFake;
  let questions: number;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(2026, 2, 5, 14, 30) });
    isOnline = true;
    position = MOSCOW;
    geolocation = new DeviceGeolocationFake();
    questions = 0;
    findPlace = () => Promise.resolve(STREET);
    TestBed.configureTestingModule({
      providers: [
        { provide: AppConfig, useValue: { gmsAvailable: true, appVersion: '3.1' } },
        { provide: NetworkService, useValue: { hasConnection: () => isOnline } },
        { provide: DeviceGeocoder, useValue: { placeOf: () => findPlace() } },
        { provide: DeviceGeolocation, useValue: geolocation },
        {
          provide: TranslateService,
          useValue: {
            instant: (_: string, { issueSequentialId }: { issueSequentialId: number }) =>
              `Ticket #${issueSequentialId}`,
          },
        },
        {
          provide: PositionSourceToken,
          useValue: {
            getCurrentLocation: async () => (questions++, position && { coords: position }),
          },
        },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  it.each<[string, prepare: () => void, lines: string[], description: string]>([
    [
      'all of it',
      () => undefined,
      ['Lesnaya 7, Moscow, Central', '55.75580, 37.61730', 'Ticket #5'],
      'Lesnaya 7, Moscow, Central, Ticket #5',
    ],
    ['no address offline', () => (isOnline = false), ['55.75580, 37.61730', 'Ticket #5'], 'Ticket #5'],
    [
      'the country when the map knows no more',
      () => (findPlace = () => Promise.resolve({ locality: '', countryName: 'Russia' })),
      ['Russia', '55.75580, 37.61730', 'Ticket #5'],
      'Russia, Ticket #5',
    ],
    [
      'no address that takes too long',
      () => (findPlace = () => new Promise(() => undefined)),
      ['55.75580, 37.61730', 'Ticket #5'],
      'Ticket #5',
    ],
    ['no position where none is known', () => (position = undefined), ['Ticket #5'], 'Ticket #5'],
  ])('tells of a photo: %s', async (_, prepare, lines, description) => {
    prepare();
    const collected = TestBed.inject(WatermarkFactsService).collect(5);
    await vi.advanceTimersByTimeAsync(3000);

    expect(await collected).toEqual({
      lines: ['05.03.2026 14:30:00', ...lines],
      exif: { dateTime: '2026:03:05 14:30:00', software: 'Wexlon Mobile 3.1', description, position },
    });
  });

  it('asks once for the location of a phone that the agent leaves switched off', async () => {
    const facts = TestBed.inject(WatermarkFactsService);
    const photo = async () => (await facts.collect(5)).exif.position;
    [position, isOnline, geolocation.switchedOff] = [undefined, false, true];
    await photo();
    await photo();
    expect(questions).toBe(1);
    [position, geolocation.switchedOff] = [MOSCOW, false];
    expect(await photo()).toEqual(MOSCOW);
  });
});
