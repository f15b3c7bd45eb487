import { inject, Injectable } from '@angular/core';
import { RequestService } from '@app/core/http/request.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';

export interface UpdateInfo {
  need_to_update: boolean;
  update_type: 'soft' | 'hard';
  /** The version that the question was asked for. */
  actual_for_version: string;
}

@Injectable({ providedIn: 'root' })
export class AppVersionApiSource {
  private readonly requestService = inject(RequestService);
  private readonly deviceApp = inject(DeviceApp);

  async getUpdateInfo(): Promise<UpdateInfo | undefined> {
    const version = await this.deviceApp.versionNumber();
    const answer = await this.requestService.get<Omit<UpdateInfo, 'actual_for_version'>>('versions', {
      mobile_version: version,
    });
    return answer ? { ...answer, actual_for_version: version } : undefined;
  }
}
