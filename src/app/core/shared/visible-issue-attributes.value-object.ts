import { Injectable } from '@angular/core';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';

const SHOWN = ['address', 'client', 'agreement', 'maintenance_entity', 'equipment', 'assignee'];
const HIDDEN = [
  'type',
  'coexecutors',
  'observers',
  'author',
  'completed_at',
  'seconds_to_deadline',
  'planned_reaction_at',
  'reacted_at',
  'start_execution_until',
  'planned_execution_in_hours',
  'delayed_to',
];

/** What the rows of tickets show until the agent chooses something else. */
@Injectable({ providedIn: 'root' })
export class VisibleIssueAttributesValueObject {
  get values(): VisibleIssueAttributes {
    return {
      default: [...SHOWN, ...HIDDEN].map((code) => ({ code, value: SHOWN.includes(code), editable: true })),
      custom: [],
    };
  }
}
