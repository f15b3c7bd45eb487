import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { RequestService } from '@app/core/http/request.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';

export interface UpdateInfo {
  need_to_update: boolean;
  update_type: 'soft' | 'hard';
  /** The version of the app that asked. */
  actual_for_version: string;
  /** The server that answered. */
  domain_url: string;
}

@Injectable({ providedIn: 'root' })
export class AppVersionApiSource {
  private readonly requestService = inject(RequestService);
  private readonly deviceApp = inject(DeviceApp);
  private readonly appConfig = inject(AppConfig);

  async getUpdateInfo(): Promise<UpdateInfo | undefined> {
    const { domainUrl } = this.appConfig;
    const version = await this.deviceApp.versionNumber();
    const answer = await this.requestService.get<Omit<UpdateInfo, 'actual_for_version' | 'domain_url'>>(
      'versions',
      {
        mobile_version: version,
      },
    );
    return answer ? { ...answer, actual_for_version: version, domain_url: domainUrl } : undefined;
  }
}
