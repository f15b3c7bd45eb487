import type { ClientRelations } from '@app/models/client-relations';
import type { Reference } from '@app/models/reference';

/** What stands in an open form for a new ticket. Chosen records are kept whole, as the server or a picker gave them. */
export interface IssueCreateFormValues {
  title: string;
  description: string;
  workType?: Reference;
  priority?: Reference & { color?: string };
  assignee?: Reference & { avatar_url?: string | null };
  group?: Reference;
  /** The agent has chosen whose ticket it is, and the server no longer does. */
  isAssigneeChangedManually: boolean;
  /** The server computes the deadline. */
  isAutomaticDeadline: boolean;
  deadlineAt?: string;
  /** Both count for every attached file. */
  filesComment: string;
  filesIsPublic: boolean;
  /** What is uploaded already, in the order of the gallery. */
  tempAttachmentsIds: readonly number[];
  company?: ClientRelations['company'];
  contact?: ClientRelations['contact'];
  agreement?: ClientRelations['agreement'];
  maintenanceEntity?: ClientRelations['maintenanceEntity'];
  /** Known before the record when the form is opened for a service aim. */
  maintenanceEntityId?: number;
  /** With all that the chosen items stand in. */
  equipmentsIds?: readonly number[];
  /** The same with their names, once the server has told them. */
  equipments?: ClientRelations['equipments'];
  /** By code, also of parameters that only another kind of work has. */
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
