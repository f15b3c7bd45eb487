import { inject, Injectable } from '@angular/core';
import { bothTexts, clashes, withOwnChanges } from '@app/core/records/own-changes';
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
   */
  async toSend(issueNumber: number, opened: Values, edited: Values): Promise<Values | undefined> {
    const issue = await this.apiSource.getIssueSilently(issueNumber);
    // Whoever may no longer read the ticket hears from the change itself what the server makes of it.
    if (issue === NO_SUCH_RECORD) return edited;
    if (!issue) return undefined;
    const sent = issue.parameters.filter(({ code }) => code in edited);
    const latest = sent.map(({ code, value, field_type }) => [
      code,
      value ?? emptyParameterValue(field_type),
    ]);
    const own = withOwnChanges({ ...edited, ...(Object.fromEntries(latest) as Values) }, opened, edited);
    for (const { code, value, field_type } of sent) {
      if (field_type !== 'fttext') continue;
      const [theirs, before, mine] = [value, opened[code], own[code]].map((text) => (text ?? '') as string);
      if (clashes(theirs, before, mine)) own[code] = bothTexts(theirs, mine);
    }
    return own;
  }
}
