import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { HttpClientService } from '@kit/http/http-client.service';
import { toQueryString } from '@kit/http/query-notation';
import axios from 'axios';

@Injectable({ providedIn: 'root' })
export class HttpClientInitializer {
  private readonly httpClientService = inject(HttpClientService);
  private readonly appConfig = inject(AppConfig);

  /** Takes the address, token and user as they are now, so call it again after each of them has changed. */
  initializeAuthorized(): void {
    const instance = axios.create({
      baseURL: this.appConfig.baseApiUrl,
      headers: this.appConfig.requestHttpClientHeaders(),
      paramsSerializer: { serialize: toQueryString },
    });
    this.httpClientService.initialize(instance, this.appConfig.requestContext, this.appConfig.session);
  }
}
