import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OpenWindows } from '@app/core/ui/open-windows';
import { leadsToHistory } from '@app/services/notifications/from-list-transitions.service';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { NavController } from '@ionic/angular/nav-controller';
import { recordNumber } from '@app/core/shared/record-number';
import type { PushNotificationParams } from './push-message';

/** Opens the ticket of a notification, with the list and the ticket's card behind it. */
@Injectable({ providedIn: 'root' })
export class FromNotificationTransitionsService {
  private readonly navController = inject(NavController);
  private readonly openWindows = inject(OpenWindows);
  private readonly router = inject(Router);
  private readonly updateHandler = inject(UpdateHandler);

  async openPage({ issue_id, event_type }: PushNotificationParams): Promise<void> {
    const ticket = recordNumber(issue_id);
    if (!ticket || (await this.updateHandler.hasCachedHardUpdate())) return;

    await this.openWindows.makeWay(async () => {
      this.navController.setDirection('forward', false);
      await this.router.navigate(['/issues'], { replaceUrl: true });
      await this.router.navigate(['/issues', ticket]);
      if (leadsToHistory(event_type)) await this.router.navigate(['/issues', ticket, 'history-events']);
    });
  }
}
