import { inject, Injectable, signal } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { readStoredRecord } from '@app/core/settings/stored-json';
import { closeOnAbort } from '@app/core/ui/close-on-abort';
import { AppVersionApiSource, type UpdateInfo } from '@app/data/api-sources/app-version.api-source';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { ModalController } from '@ionic/angular/modal-controller';
import { delay } from '@kit/services/delay';
import { take } from 'rxjs';

const STORAGE_KEY = 'updateInfo';

const SOFT_PROMPT = { cssClass: 'soft-update-modal', breakpoints: [0, 0.4], initialBreakpoint: 0.4 };
const HARD_PROMPT = { cssClass: 'hard-update-modal', backdropDismiss: false };

/** Not longer, since the agent sees an empty page meanwhile. */
const PATIENCE_MS = 3000;

/** Asks the agent to update the app. A forced update leaves nothing else to do. */
@Injectable({ providedIn: 'root' })
export class UpdateHandler {
  private readonly appVersionApiSource = inject(AppVersionApiSource);
  private readonly networkService = inject(NetworkService);
  private readonly deviceApp = inject(DeviceApp);
  private readonly modalController = inject(ModalController);
  private readonly appConfig = inject(AppConfig);
  private readonly session = inject(SignedInSession);

  private readonly blocked = signal(false);
  /** The prompt for a forced update is open. It stays until the sign-out, and no page may open below it. */
  readonly isBlocked = this.blocked.asReadonly();

  /** Returns whether the app can go on. */
  async checkForUpdate(): Promise<boolean> {
    if (!this.networkService.hasConnection()) return this.checkOffline();

    const asked = this.appVersionApiSource.getUpdateInfo();
    const isSilent = (await this.hasCachedHardUpdate()) && (await isSlow(asked));
    if (isSilent) {
      // A late answer counts from the next start on.
      void asked.then((late) => late && store(late));
      return this.checkOffline();
    }
    const info = await asked;
    if (!info) return true;
    store(info);
    if (info.need_to_update) await this.showUpdateModal(info.update_type);
    return !isHard(info);
  }

  async hasCachedHardUpdate(): Promise<boolean> {
    return isHard(await this.getCachedUpdateInfo());
  }

  /**
   * The last answer of this account's server about this version of the app. The answer of another server must not
   * count, since it could lock the app.
   */
  async getCachedUpdateInfo(): Promise<Partial<UpdateInfo> | undefined> {
    const info = readStoredRecord<UpdateInfo>(STORAGE_KEY);
    const isOurs = info?.domain_url === this.appConfig.domainUrl;
    return isOurs && info.actual_for_version === (await this.deviceApp.versionNumber()) ? info : undefined;
  }

  checkUpdateOnConnectionRestore(): void {
    this.networkService.onConnect$.pipe(take(1)).subscribe(() => void this.checkAfterReconnect());
  }

  async showUpdateModal(updateType: string | undefined): Promise<void> {
    const soft = updateType === 'soft';
    const { ended } = this.session;
    if (!soft) this.blockUntil(ended);
    const { UpdateModalComponent } = await import('./update-modal.component');
    const modal = await this.modalController.create({
      component: UpdateModalComponent,
      componentProps: { soft },
      ...(soft ? SOFT_PROMPT : { ...HARD_PROMPT, canDismiss: () => Promise.resolve(ended.aborted) }),
    });
    await modal.present();
    closeOnAbort(modal, ended);
  }

  private blockUntil(ended: AbortSignal): void {
    this.blocked.set(true);
    ended.addEventListener('abort', () => this.blocked.set(false));
  }

  private async checkOffline(): Promise<boolean> {
    const cached = await this.getCachedUpdateInfo();
    if (cached?.need_to_update) await this.showUpdateModal(cached.update_type);
    this.checkUpdateOnConnectionRestore();
    return !isHard(cached);
  }

  /** A prompt that was shown from the stored answer is not shown again. */
  private async checkAfterReconnect(): Promise<void> {
    const info = await this.appVersionApiSource.getUpdateInfo();
    if (!info) return;
    const cached = await this.getCachedUpdateInfo();
    store(info);
    if (info.need_to_update && !cached?.need_to_update) await this.showUpdateModal(info.update_type);
  }
}

/** The server names a type even when there is nothing to update. */
function isHard(info: Partial<UpdateInfo> | undefined): boolean {
  return info?.need_to_update === true && info.update_type === 'hard';
}

async function isSlow(answer: Promise<unknown>): Promise<boolean> {
  return Promise.race([answer.then(() => false), delay(PATIENCE_MS).then(() => true)]);
}

function store(info: UpdateInfo): void {
  localStorage.setItem(STORAGE_KEY, JSON.stringify(info));
}
