import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { RequestService } from '@app/core/http/request.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { DeviceNetwork } from '@device/network/device-network';
import { DeviceNetworkFake } from '@device/network/device-network.fake';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { UpdateHandler } from './update-handler';

describe('UpdateHandler', () => {
  let handler: UpdateHandler;
  let network: DeviceNetworkFake;
  let modals: OverlayControllerFake;
  let answer: object | undefined;
  const hard = { need_to_update: true, update_type: 'hard' } as const;
  const soft = { need_to_update: true, update_type: 'soft' } as const;
  const nothing = { need_to_update: false, update_type: 'hard' } as const;

  const domainUrl = 'https://acme.test/';
  const said = (info: object) => ({ ...info, actual_for_version: '1.0.0', domain_url: domainUrl });
  const store = (info: object) =>
    localStorage.setItem('updateInfo', JSON.stringify({ ...said({}), ...info }));
  const stored = () => JSON.parse(localStorage.getItem('updateInfo') ?? 'null') as unknown;
  const prompts = () => modals.created.map(({ options }) => options['cssClass']);

  beforeEach(() => {
    localStorage.clear();
    answer = undefined;
    network = new DeviceNetworkFake();
    modals = new OverlayControllerFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: AppConfig, useValue: { domainUrl } },
        { provide: DeviceApp, useClass: DeviceAppFake },
        { provide: DeviceNetwork, useValue: network },
        { provide: ModalController, useValue: modals },
        { provide: RequestService, useValue: { get: async () => answer } },
        { provide: TranslateService, useValue: {} },
      ],
    });
    handler = TestBed.inject(UpdateHandler);
  });

  it.each([
    { says: soft, prompt: ['soft-update-modal'], mayGoOn: true },
    { says: hard, prompt: ['hard-update-modal'], mayGoOn: false },
    { says: { need_to_update: true }, prompt: ['hard-update-modal'], mayGoOn: true },
    // Nobody would see why the app stays empty.
    { says: nothing, prompt: [], mayGoOn: true },
  ])('does what the server says: $says', async ({ says, prompt, mayGoOn }) => {
    answer = says;
    expect(await handler.checkForUpdate()).toBe(mayGoOn);
    expect(prompts()).toEqual(prompt);
    expect(stored()).toEqual(said(says));
    expect(await handler.hasCachedHardUpdate()).toBe(!mayGoOn);
  });

  it('goes by its last answer without a network, and asks once when it is back', async () => {
    store(hard);
    network.switch(false);
    expect(await handler.checkForUpdate()).toBe(false);
    expect(prompts()).toEqual(['hard-update-modal']);

    answer = soft;
    network.switch(true);
    await vi.waitFor(() => expect(stored()).toMatchObject(soft));
    expect(prompts()).toHaveLength(1);
  });

  it('waits for a silent server only as long as an agent looks at an empty page', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    store(hard);
    let say!: (says: object) => void;
    answer = new Promise<object>((resolve) => (say = resolve));
    const check = handler.checkForUpdate();
    await vi.advanceTimersByTimeAsync(3000);
    vi.useRealTimers();
    expect(await check).toBe(false);
    expect(prompts()).toEqual(['hard-update-modal']);
    say(nothing);
    await vi.waitFor(() => expect(stored()).toMatchObject(nothing));
  });

  it('takes the word of no other account’s server, and covers nobody else’s screen', async () => {
    store({ ...hard, domain_url: 'https://evil.test/' });
    expect(await handler.hasCachedHardUpdate()).toBe(false);

    answer = hard;
    await handler.checkForUpdate();
    expect(handler.isBlocked()).toBe(true);
    TestBed.inject(SignedInSession).renew();
    expect([handler.isBlocked(), modals.open]).toEqual([false, []]);
  });

  it('forgets what was said of another version, and keeps what is known when no answer comes', async () => {
    store({ ...hard, actual_for_version: '0.9.0' });
    expect(await handler.hasCachedHardUpdate()).toBe(false);
    expect(await handler.checkForUpdate()).toBe(true);
    expect(stored()).toMatchObject(hard);
    localStorage.setItem('updateInfo', '{"need');
    expect(await handler.getCachedUpdateInfo()).toBeUndefined();
  });
});
