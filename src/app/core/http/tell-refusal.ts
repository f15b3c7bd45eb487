import type { HttpClientResult } from '@kit/http/http-client-result';
import type { ErrorsHandler } from './errors-handler';

/**
 * Tells the agent why the server refused a change that was sent by the newer client, which leaves that to its
 * callers. A refusal comes as a 422 or with a good status; other failures have been told already.
 */
export function tellRefusal(
  errorsHandler: Pick<ErrorsHandler, 'showRefusal'>,
  { success, status, data, errorResponse }: HttpClientResult,
): void {
  if (success || status === 422) void errorsHandler.showRefusal(data ?? errorResponse);
}
