import { TestBed } from '@angular/core/testing';
import { DeviceKeyboard } from '@device/keyboard/device-keyboard';
import { DeviceKeyboardFake } from '@device/keyboard/device-keyboard.fake';
import { Platform } from '@ionic/angular/platform';
import { KitServicesFake } from '../testing/kit-services.fake';
import { FileReaderService } from './file-reader.service';
import { KeyboardService } from './keyboard.service';
import { PlatformDefinitionService } from './platform-definition.service';
import { RandomIdGenerator } from './random-id-generator';

const CHROME = 'Mozilla/5.0 (Linux; Android 13) AppleWebKit/537.36 Chrome/139.0.0.0 Mobile Safari/537.36';
const SAFARI = 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148';

describe('kit services', () => {
  const app = new KitServicesFake();

  function platformOf(names: string[], device: Partial<PlatformDefinitionService['device']> = {}) {
    const platform = { platforms: () => names, is: (name: string) => names.includes(name) };
    TestBed.configureTestingModule({ providers: [{ provide: Platform, useValue: platform }] });
    const service = TestBed.inject(PlatformDefinitionService);
    Object.assign(service.device, device);
    return service;
  }

  afterEach(() => vi.restoreAllMocks());

  it.each([
    [['android', 'mobile'], 'Mac OS X', false],
    [['ios', 'ipad'], 'Android', true],
    [['desktop'], 'Mac OS X', true],
    [['desktop'], 'iOS', true],
    [['desktop'], '', false],
  ])('tells iOS by %j, and by the device only when these name no phone', (names, device, isIos) => {
    expect(platformOf(names, { platform: device }).isIos()).toBe(isIos);
  });

  it.each([
    ['android', '13', CHROME, 13, 139],
    ['android', '8.1.0', SAFARI, 8, null],
    ['android', '', CHROME, null, 139],
    ['ios', '18.0', CHROME, null, null],
  ])('reads the versions of %s %s', (platform, version, userAgent, android, webView) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    const service = platformOf([platform], { version, manufacturer: 'Xiaomi' });
    expect([service.androidVersion(), service.androidWebViewVersion()]).toEqual([android, webView]);
    expect(service.isXiaomi()).toBe(true);
  });

  it.each([
    [true, [['bar', false]]],
    [false, [['show']]],
  ])('asks the keyboard only for what the platform has (iOS: %s)', async (isIos, expected) => {
    const keyboard = new DeviceKeyboardFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: PlatformDefinitionService, useValue: { isIos: () => isIos } },
        { provide: DeviceKeyboard, useValue: keyboard },
      ],
    });
    const service = TestBed.inject(KeyboardService);
    await service.setAccessBarVisibility(false);
    await service.show();
    expect(keyboard.calls).toEqual(expected);
  });

  it('reads files into memory and reports those it could not read', async () => {
    TestBed.configureTestingModule({ providers: app.provide() });
    const service = TestBed.inject(FileReaderService);
    const photo = new File(['photo'], 'a.png', { type: 'image/png' });
    const copy = await service.readAsBlob(photo);
    expect([copy.size, copy.type]).toEqual([5, 'image/png']);
    expect(await service.readAsDataURL(photo)).toBe('data:image/png;base64,cGhvdG8=');

    const reader = new FileReader();
    vi.spyOn(service, 'getFileReader').mockReturnValue(reader);
    vi.spyOn(reader, 'readAsArrayBuffer').mockImplementation(() => {
      reader.dispatchEvent(new ProgressEvent('error'));
      reader.dispatchEvent(new ProgressEvent('loadend'));
    });
    await expect(service.readAsBlob(photo)).rejects.toMatchObject({ type: 'error' });
    expect(app.reports).toMatchObject([{ type: 'error' }]);
  });

  it('makes ids of 16 letters and the time', () => {
    vi.spyOn(Date, 'now').mockReturnValue(24 ** 3);
    const ids = [1, 2].map(() => new RandomIdGenerator().generate());
    expect(ids[0]).toMatch(/^[a-z]{16}1000$/);
    expect(ids[0]).not.toBe(ids[1]);
  });
});
