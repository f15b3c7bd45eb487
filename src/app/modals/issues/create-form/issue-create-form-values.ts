import type { ClientRelations } from '@app/models/client-relations';
import type { Reference } from '@app/models/reference';

/** The values of the form for a new ticket. Chosen records are kept as the server or a picker gave them. */
export interface IssueCreateFormValues {
  title: string;
  description: string;
  workType?: Reference;
  priority?: Reference & { color?: string };
  assignee?: Reference & { avatar_url?: string | null };
  group?: Reference;
  /** The agent has chosen the assignee, so the server no longer does. */
  isAssigneeChangedManually: boolean;
  /** The server computes the deadline. */
  isAutomaticDeadline: boolean;
  deadlineAt?: string;
  /** One comment, and one choice of who sees them, for all files. */
  filesComment: string;
  filesIsPublic: boolean;
  /** The ids of the uploaded files, in the order of the gallery. */
  tempAttachmentsIds: readonly number[];
  company?: ClientRelations['company'];
  contact?: ClientRelations['contact'];
  agreement?: ClientRelations['agreement'];
  maintenanceEntity?: ClientRelations['maintenanceEntity'];
  /** Known before the record itself when the form is opened from a service aim. */
  maintenanceEntityId?: number;
  /** The ids of the chosen items and of all items in which they stand. */
  equipmentsIds?: readonly number[];
  /** The same items with their names, once the server has sent them. */
  equipments?: ClientRelations['equipments'];
  /** By the parameter's code. It may hold values of parameters that only another kind of work has. */
  customParameters: Readonly<Record<string, unknown>>;
  /** The internal `id`. */
  parentId?: number;
}

export const EMPTY_FORM: IssueCreateFormValues = {
  title: '',
  description: '',
  isAssigneeChangedManually: false,
  isAutomaticDeadline: true,
  filesComment: '',
  filesIsPublic: false,
  tempAttachmentsIds: [],
  customParameters: {},
};
