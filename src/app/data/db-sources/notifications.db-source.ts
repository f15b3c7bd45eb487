import { inject, Injectable } from '@angular/core';
import type { StoredNotification } from '@app/core/database/collections';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';

const MAX_PUSH_COLLECTION_SIZE = 300;

/** The push messages that this phone has received. They stay when somebody signs in or out. */
@Injectable({ providedIn: 'root' })
export class NotificationsDbSource {
  private readonly db = inject(DbService);

  getNotification(notId: number): StoredNotification | undefined {
    const notification = this.db.notificationsCollection.by('notId', notId);
    return notification && unmarked(notification);
  }

  saveNotification(notification: StoredNotification): void {
    this.removeNotification(notification.notId);
    this.db.notificationsCollection.insert(unmarked(notification));
  }

  removeNotification(notId: number): void {
    this.db.notificationsCollection.findAndRemove({ notId });
  }

  /** A message that comes again moves to the end, so the first messages are the oldest. */
  clearOldNotifications(): void {
    if (!this.db.isLoaded) return;
    const notifications = this.db.notificationsCollection;
    const surplus = Math.max(0, notifications.count() - MAX_PUSH_COLLECTION_SIZE);
    if (surplus) notifications.chain().limit(surplus).remove();
  }

  clearAllNotifications(): void {
    if (this.db.isLoaded) this.db.notificationsCollection.removeDataOnly();
  }
}
