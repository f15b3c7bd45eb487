import { inject, Injectable } from '@angular/core';
import { isSameParameter, ownValue } from '@app/core/records/own-changes';
import { NO_SUCH_RECORD } from '@app/core/records/record-answer';
import { emptyParameterValue } from '@app/core/shared/empty-parameter-value';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

type Values = Record<string, unknown>;

/** What else the agent has sent or chosen. The server may have it although no answer said so. */
interface Besides {
  /** Values that were sent before. */
  tried?: Values;
  /** Values in whose place the agent has chosen others later. */
  replaced?: Values;
}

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
  async toSend(
    issueNumber: number,
    opened: Values,
    edited: Values,
    { tried = {}, replaced = {} }: Besides = {},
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
        const value = hasLaterChoice(parameter, replaced)
          ? parameter.value
          : ownValue(parameter, opened[code], edited[code], sentBefore);
        return [code, value ?? emptyParameterValue(field_type)];
      });
    return { ...edited, ...(Object.fromEntries(own) as Values) };
  }
}

/**
 * Whether the server has what the agent has chosen later, or what somebody has made of it. Of a list only the agent's own
 * entries are sent, which undoes no other choice.
 */
function hasLaterChoice({ code, field_type, value }: CustomParameter, replaced: Values): boolean {
  if (!(code in replaced) || field_type.startsWith('ftmultiselect')) return false;
  return !isSameParameter(field_type, value, replaced[code]);
}
