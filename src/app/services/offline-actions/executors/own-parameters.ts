import { inject, Injectable } from '@angular/core';
import { ownValue } from '@app/core/records/own-changes';
import { NO_SUCH_RECORD } from '@app/core/records/record-answer';
import { emptyParameterValue } from '@app/core/shared/empty-parameter-value';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';

type Values = Record<string, unknown>;

/**
 * A ticket's parameters are sent perhaps hours after the agent has edited them, and must not undo what others have changed
 * since. Nobody can be asked then, so of a formatted text that both have changed both versions are kept.
 */
@Injectable({ providedIn: 'root' })
export class OwnParameters {
  private readonly apiSource = inject(IssuesApiSource);

  /**
   * Returns the values to send by code, or nothing when the server can't be asked for the ticket.
   *
   * @param opened the values when the editor opened.
   * @param tried values that were sent before. The server may have them although no answer said so.
   */
  async toSend(
    issueNumber: number,
    opened: Values,
    edited: Values,
    tried: Values = {},
  ): Promise<Values | undefined> {
    const issue = await this.apiSource.getIssueSilently(issueNumber);
    // Whoever may no longer read the ticket hears from the change itself what the server makes of it.
    if (issue === NO_SUCH_RECORD) return edited;
    if (!issue) return undefined;
    const own = issue.parameters
      .filter(({ code }) => code in edited)
      .map((parameter) => {
        const { code, field_type } = parameter;
        const sentBefore = code in tried ? [tried[code]] : [];
        const value = ownValue(parameter, opened[code], edited[code], sentBefore);
        return [code, value ?? emptyParameterValue(field_type)];
      });
    return { ...edited, ...(Object.fromEntries(own) as Values) };
  }
}
