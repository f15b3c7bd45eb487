import { TestBed } from '@angular/core/testing';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { DeviceNetwork } from '@device/network/device-network';
import { DeviceNetworkFake } from '@device/network/device-network.fake';
import { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';
import { NetworkService } from './network.service';

describe('NetworkService', () => {
  let network: DeviceNetworkFake;
  let toasts: OverlayControllerFake;
  let service: NetworkService;
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  beforeEach(() => {
    network = new DeviceNetworkFake();
    toasts = new OverlayControllerFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceNetwork, useValue: network },
        { provide: ToastController, useValue: toasts },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    service = TestBed.inject(NetworkService);
  });

  it('tells each change once, and who comes late how things are', () => {
    const log: unknown[] = [];
    service.isConnected$.subscribe((isConnected) => log.push(isConnected));
    network.switch(false);
    network.switch(false);
    service.hasConnection();
    service.onConnect$.subscribe(() => log.push('connect'));
    expect(log).toEqual([true, false]);
    network.switch(true);
    expect(log).toEqual([true, false, true, 'connect']);
  });

  it('shows one offline toast however many ask for it', async () => {
    network.switch(false);
    expect([service.hasConnection(), service.hasConnection(true), service.hasConnection(true)]).toEqual([
      false,
      false,
      false,
    ]);
    await service.showNetworkAlert();
    await settled();
    expect(toasts.created.map(({ message }) => message)).toEqual(['providers.network-service.offline-mode']);

    await toasts.open[0].dismiss();
    await settled();
    service.hasConnection(true);
    await settled();
    expect(toasts.created).toHaveLength(2);
  });
});
