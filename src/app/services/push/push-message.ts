import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import type { PushMessage } from '@device/push-notifications/device-push-notifications';

/** The contents of a message. Its own parameters count before those around them. */
export interface PushNotificationParams {
  title?: unknown;
  message?: unknown;
  /** When the message was made, in UNIX seconds. */
  created?: unknown;
  coldstart?: unknown;
  foreground?: unknown;
  notId?: unknown;
  content_type?: unknown;
  issue_id?: unknown;
  event_id?: unknown;
  event_type?: unknown;
  [parameter: string]: unknown;
}

const REQUIRED = ['content_type', 'issue_id', 'notId', 'title', 'message', 'created'];

/** Returns nothing when the parameters can't be read. */
export function preparedNotificationParams(message: PushMessage): PushNotificationParams | undefined {
  const { data } = message;
  const params = typeof data['params'] === 'string' ? safeJsonParse(data['params']) : (data['params'] ?? {});
  if (typeof params !== 'object' || params === null) return undefined;
  return {
    title: message.title || data['title'],
    message: message.body || data['message'],
    created: data['created_at'] ? parseInt(data['created_at'] as string, 10) : '',
    coldstart: data['coldstart'],
    foreground: data['foreground'],
    notId: data['notId'],
    ...params,
  };
}

export function isPushValid(record: PushNotificationParams): boolean {
  return REQUIRED.every((key) => record[key]);
}
