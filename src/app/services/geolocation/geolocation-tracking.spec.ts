import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LocalSettingKey, LocalSettingsService } from '@app/core/settings/local-settings.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { DeviceGeolocation, type DevicePosition } from '@device/geolocation/device-geolocation';
import { DeviceGeolocationFake } from '@device/geolocation/device-geolocation.fake';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { Subject } from 'rxjs';
import { GeolocationAlertService } from './geolocation-alert.service';
import { GeolocationTrackingLoader } from './geolocation-tracking.loader';
import { type GeolocationTrackingService } from './geolocation-tracking.service';

const HERE: DevicePosition = { latitude: 55.7, longitude: 37.6, altitudeAccuracy: 4, time: 0 };
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('GeolocationTrackingService', () => {
  let device: DeviceGeolocationFake;
  let app: DeviceAppFake;
  let service: GeolocationTrackingService;
  let alerts: { refused: number; read: Promise<void>; explained: number; told: Promise<void> };
  let onConnect$: Subject<void>;
  let onDisconnect$: Subject<void>;
  let appConfig: { userId: string; gmsAvailable: boolean; gmsAnswer: Promise<boolean> };

  const isWanted = () => TestBed.inject(LocalSettingsService).settings.trackGeolocation;
  const move = async (time = Date.now()) => {
    device.follower?.position({ ...HERE, time });
    await settled();
  };
  const signOut = async () => {
    TestBed.inject(SignedInSession).renew();
    await TestBed.inject(GeolocationTrackingLoader).logout();
  };

  beforeEach(async () => {
    localStorage.clear();
    device = new DeviceGeolocationFake();
    app = new DeviceAppFake();
    alerts = { refused: 0, read: Promise.resolve(), explained: 0, told: Promise.resolve() };
    onConnect$ = new Subject();
    onDisconnect$ = new Subject();
    appConfig = { userId: '7', gmsAvailable: true, gmsAnswer: Promise.resolve(true) };
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceGeolocation, useValue: device },
        { provide: DeviceApp, useValue: app },
        { provide: PlatformDefinitionService, useValue: { isIos: () => false } },
        { provide: NetworkService, useValue: { onConnect$, onDisconnect$ } },
        {
          provide: AppConfig,
          useValue: Object.assign(appConfig, {
            domainUrl: 'https://acme/',
            baseApiUrl: 'https://acme/mobile/',
            headersForGeolocationPlugin: () => ({ 'X-User': appConfig.userId }),
          }),
        },
        {
          provide: GeolocationAlertService,
          useValue: {
            showNoPermissionsAlert: () => (alerts.refused++, alerts.read),
            get hasToldOfRefusal() {
              return alerts.refused > 0;
            },
            showNotificationAboutGeoDataCollecting: () => alerts.told,
            trackingEnabledNotificationParams: () => ({ title: '', message: '' }),
            explainBackground: async () => ++alerts.explained > 0,
          },
        },
      ],
    });
    service = await TestBed.inject(GeolocationTrackingLoader).load();
  });

  it('begins when the agent switches it on before the start has come to it', async () => {
    expect(await service.toggleTrackGeolocation()).toEqual({ enabled: true });
  });

  it('reports each position, and later those that did not get through', async () => {
    await service.initTracking();
    device.statuses.push(0, 500);
    await move(1000);
    await move(2000);
    expect(device.posts.map(({ body }) => body)).toHaveLength(1);
    await move(3000);
    expect(device.posts.slice(1)).toEqual(
      [1000, 2000, 3000].map((time) => ({
        url: 'https://acme/mobile/users/geolocations',
        headers: { 'X-User': '7' },
        body: {
          received_at: new Date(time).toISOString(),
          latitude: 55.7,
          longitude: 37.6,
          accuracy: 4,
          provider: 'gps',
        },
      })),
    );
  });

  it("leaves nothing of an agent's positions at a sign-out, and never reports them as the next one's", async () => {
    await service.initTracking();
    const { follower } = device;
    device.statuses.push(0);
    await move();
    expect(Object.keys(localStorage)).toEqual(
      expect.arrayContaining(['lastFetchedGeolocation', 'unsentPositions']),
    );

    await signOut();
    follower!.position(HERE);
    onDisconnect$.next();
    onConnect$.next();
    await settled();
    expect(device.follower).toBeUndefined();
    expect(
      localStorage.getItem('lastFetchedGeolocation') ?? localStorage.getItem('unsentPositions'),
    ).toBeNull();

    appConfig.userId = '8';
    await service.initTracking();
    await settled();
    expect(device.posts).toEqual([]);
  });

  it('follows nobody who signs out while they are being told about it', async () => {
    let close!: () => void;
    alerts.told = new Promise((resolve) => (close = resolve));
    const started = service.initTracking();
    await settled();
    await signOut();
    close();
    await started;
    expect(device.starts).toBe(0);
  });

  it('gives up when the agent refuses, and does not ask again', async () => {
    Object.assign(device, { state: 'prompt', answer: 'denied' });
    expect(await service.initTracking()).toEqual({ enabled: false });
    expect([alerts.refused, isWanted()]).toEqual([1, false]);
  });

  it('asks an agent who switches it on only once, since Android takes a second refusal as final', async () => {
    Object.assign(device, { state: 'prompt', answer: 'prompt' });
    expect((await service.toggleTrackGeolocation())?.enabled).toBe(false);
    expect(device.questions).toBe(1);
  });

  it('tells an agent with an iPhone where to allow what they have refused before', async () => {
    vi.spyOn(TestBed.inject(PlatformDefinitionService), 'isIos').mockReturnValue(true);
    device.state = 'denied';
    await service.initTracking();
    alerts.refused = 0;
    expect((await service.toggleTrackGeolocation())?.enabled).toBe(false);
    expect(alerts.refused).toBe(1);
  });

  it('begins later what the agent switches on while their iPhone tells no app its position', async () => {
    vi.spyOn(TestBed.inject(PlatformDefinitionService), 'isIos').mockReturnValue(true);
    await service.initTracking();
    await service.toggleTrackGeolocation();
    Object.assign(device, { state: 'denied', switchedOff: true });
    expect((await service.toggleTrackGeolocation())?.enabled).toBe(false);
    Object.assign(device, { state: 'always', switchedOff: false });
    app.active$.next(true);
    await settled();
    expect([device.follower !== undefined, isWanted()]).toEqual([true, true]);
  });

  it("leaves the next agent's choice alone when the last one's refusal is answered late", async () => {
    Object.assign(device, { state: 'prompt', answer: 'denied' });
    let close!: () => void;
    alerts.read = new Promise((resolve) => (close = resolve));
    const reactions = [service.initTracking(), service.toggleTrackGeolocation()];
    await settled();
    await signOut();
    TestBed.inject(LocalSettingsService).changeSetting(LocalSettingKey.TRACK_GEOLOCATION, true);
    close();
    await Promise.all(reactions);
    expect(isWanted()).toBe(true);
  });

  it('follows nobody without Google services', async () => {
    appConfig.gmsAnswer = Promise.resolve(false);
    expect(await service.initTracking()).toBeUndefined();
    expect(device.starts).toBe(0);
  });

  it('starts anew when the network is back, but only after a loss', async () => {
    await service.initTracking();
    onConnect$.next();
    await settled();
    expect(device.starts).toBe(1);
    onDisconnect$.next();
    onConnect$.next();
    await settled();
    expect(device.starts).toBe(2);
  });

  it('goes on in the background through a gap in the network, where it could not begin again', async () => {
    await service.initTracking();
    device.statuses.push(0);
    await move();
    app.active$.next(false);
    onDisconnect$.next();
    onConnect$.next();
    await settled();
    expect([device.starts, device.posts.length]).toEqual([1, 1]);
    app.active$.next(true);
    await settled();
    expect(device.starts).toBe(2);
  });

  it('keeps what the agent switched', async () => {
    const shown: boolean[] = [];
    service.isEnabledGeolocation$.subscribe((isEnabled) => shown.push(isEnabled));
    await service.initTracking();
    expect((await service.toggleTrackGeolocation())?.enabled).toBe(false);
    expect([shown.at(-1), isWanted()]).toEqual([false, false]);
    expect((await service.toggleTrackGeolocation())?.enabled).toBe(true);
    expect(isWanted()).toBe(true);
  });

  it('goes on at the next return after a passing failure, and is off for good only without permission', async () => {
    const shown: boolean[] = [];
    service.isEnabledGeolocation$.subscribe((isEnabled) => shown.push(isEnabled));
    await service.initTracking();
    device.follower?.failure('NOT_AUTHORIZED');
    await settled();
    expect([shown.at(-1), isWanted()]).toEqual([false, true]);
    app.active$.next(true);
    await settled();
    expect([shown.at(-1), device.starts]).toEqual([true, 2]);

    Object.assign(device, { state: 'denied', switchedOff: true });
    device.follower?.failure('NOT_AUTHORIZED');
    await settled();
    expect([shown.at(-1), isWanted(), device.follower]).toEqual([false, true, undefined]);
    Object.assign(device, { state: 'always', switchedOff: false });
    app.active$.next(true);
    await settled();

    device.state = 'denied';
    device.follower?.failure('NOT_AUTHORIZED');
    await settled();
    expect([shown.at(-1), isWanted()]).toEqual([false, false]);
  });

  it('starts once after an impatient double tap, since the phone refuses a second start', async () => {
    await service.initTracking();
    await service.toggleTrackGeolocation();
    await Promise.all([service.toggleTrackGeolocation(), service.toggleTrackGeolocation()]);
    expect([device.starts, isWanted()]).toEqual([2, true]);
  });

  it('takes a known position while it is fresh', async () => {
    await service.initTracking();
    device.position = { ...HERE, latitude: 1 };
    await move(Date.now() - 59_000);
    expect((await service.getCurrentLocation(false))?.coords.latitude).toBe(55.7);
    await move(Date.now() - 61_000);
    expect((await service.getCurrentLocation(false))?.coords.latitude).toBe(1);
  });

  it('tells of a refusal once, and not at each photo, but again when the agent wants to be followed', async () => {
    device.state = device.answer = 'denied';
    for (const _ of ['first photo', 'second photo']) {
      await service.getCurrentLocation(true);
      await settled();
    }
    expect(alerts.refused).toBe(1);
    await service.toggleTrackGeolocation();
    expect(alerts.refused).toBe(2);
  });

  it('asks for the background to follow an agent, and not to show where they are', async () => {
    device.state = 'when-in-use';
    await service.initTracking();
    await service.getCurrentLocation(true);
    await settled();
    expect(alerts.explained).toBe(0);
    await service.requestPermission();
    expect([alerts.explained, device.state]).toEqual([1, 'always']);
  });
});
