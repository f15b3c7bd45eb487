import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';

type CountedField = 'comments_count' | 'history_events_count' | 'spent_time_total';

/** Stores a changed ticket and tells every screen that shows it. Every repository that changes tickets uses it. */
@Injectable({ providedIn: 'root' })
export class IssueChanges {
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(IssuesDbSource);
  private readonly seenRecords = inject(SeenRecords);
  private readonly session = inject(SignedInSession);

  /** For an answer that holds the whole ticket. It may lack custom parameters, which are kept. */
  async changed(answer: Issue): Promise<void> {
    const known = this.seenRecords.get('issue', answer.sequential_id);
    const issue = { ...answer, parameters: mergeParameters(known?.parameters, answer.parameters) };
    this.changes.noteChange('issue', issue.id);
    await this.tell(this.dbSource.saveIssue(issue), () => issue);
  }

  /** For an answer that holds only some fields, or only says that the change was made. */
  async changedPartly(number: number, fields: (issue: Issue) => Partial<Issue>): Promise<void> {
    const { ended } = this.session;
    const seen = () => this.seenRecords.get('issue', number);
    const issue = (await this.dbSource.getIssue(number)) ?? seen();
    if (!issue || ended.aborted) return;
    this.changes.noteChange('issue', issue.id);
    await this.tell(this.dbSource.updateIssue(number, fields(issue)), () => {
      // A list may know of more comments than the copy, but it doesn't have every field.
      const latest = seen() ?? issue;
      return { ...latest, ...fields({ ...issue, ...latest }) };
    });
  }

  /**
   * Call it before a request that adds something to the ticket. The returned function raises a number of the ticket by
   * what was added. A number that is new since then came from the server, which had counted what was added.
   */
  async counter(number: number): Promise<(issue: Issue, field: CountedField, added: number) => number> {
    const before = [await this.dbSource.getIssue(number), this.seenRecords.get('issue', number)];
    return (issue, field, added) =>
      before.some((known) => known?.[field] === issue[field]) ? issue[field] + added : issue[field];
  }

  /** Stored first, since whoever is told of the change may read the stored ticket. */
  private async tell(stored: Promise<void>, changed: () => Issue): Promise<void> {
    const { ended } = this.session;
    try {
      await stored;
    } finally {
      if (!ended.aborted) this.changes.changed('issue', changed());
    }
  }
}

/** The row of a list has fewer fields than a card. */
export const isWholeTicket = (issue?: Issue): issue is Issue => issue?.can_show_documents_list !== undefined;

/** The answer to a change may lack some of the ticket's parameters, so the known ones are kept. */
export function mergeParameters(
  known: Issue['parameters'] = [],
  changed: Issue['parameters'] = [],
): Issue['parameters'] {
  const byCode = new Map([...known, ...changed].map((parameter) => [parameter.code, parameter]));
  return [...byCode.values()];
}

/** The parameters of a form with the values that they have in the ticket. */
export function withValuesOf(issue: Issue | undefined, parameters: Issue['parameters']): Issue['parameters'] {
  const values = issue?.parameters.map(
    ({ code, value, value_names }) => [code, { value, value_names }] as const,
  );
  const byCode = new Map(values);
  return parameters.map((parameter) => ({ ...parameter, ...byCode.get(parameter.code) }));
}
