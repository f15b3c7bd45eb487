import { TestBed } from '@angular/core/testing';
import { DeviceInformation } from '@device/device-information/device-information';
import { DeviceInformationFake } from '@device/device-information/device-information.fake';
import { DeviceStatusBar } from '@device/status-bar/device-status-bar';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { DeviceInfoService } from './device-info.service';
import { StatusBarInitializer } from './status-bar-initializer';

describe('the device', () => {
  const device = new DeviceInformationFake();
  let settings: unknown[];

  const on = (platform: 'ios' | 'android', webViewVersion: number | null = null) => {
    settings = [];
    const statusBar: DeviceStatusBar = {
      useLightStyle: async () => void settings.push('light'),
      setOverlaysWebView: async (overlays) => void settings.push(overlays),
      setBackgroundColor: async (color) => void settings.push(color),
    };
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DeviceInformation, useValue: device },
        { provide: DeviceStatusBar, useValue: statusBar },
        {
          provide: PlatformDefinitionService,
          useValue: { isIos: () => platform === 'ios', androidWebViewVersion: () => webViewVersion },
        },
      ],
    });
  };

  it('is named as its maker names it, where the identifier is known', () => {
    const names = [
      ['android', 'Phone 7'],
      ['ios', 'iPhone14,5'],
      ['ios', 'iPhone99,1'],
    ] as const;
    const shown = names.map(([platform, model]) => {
      on(platform);
      device.model = model;
      return TestBed.inject(DeviceInfoService).getDeviceInfo();
    });
    expect(shown).toEqual(['Maker Phone 7', 'Maker iPhone 13', 'Maker iPhone99,1']);
  });

  it('draws the page under the status bar only where the web view knows its safe areas', async () => {
    const cases = [
      ['ios', null, ['light', true]],
      ['android', 140, ['light', true]],
      ['android', 139, ['light', false, '#8c9eb2']],
      ['android', null, ['light', false, '#8c9eb2']],
    ] as const;
    for (const [platform, version, expected] of cases) {
      on(platform, version);
      await TestBed.inject(StatusBarInitializer).initialize();
      expect(settings).toEqual(expected);
    }
  });
});
