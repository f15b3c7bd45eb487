import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { IssueStatus } from './issue-status';
import type { MaintenanceEntity } from './maintenance-entity';
import type { OwnerReference, Reference } from './reference';

export interface IssueEquipment {
  id: number;
  sequential_id: number;
  display_name: string;
  children?: IssueEquipment[];
}

export interface CheckListProgress {
  totalCount: number;
  checkedCount: number;
  failedCount: number;
}

export interface IssueAuthor extends Reference {
  avatar_url?: string | null;
  type?: 'Employee' | 'Contact';
}

/** How to reach whoever created the ticket. */
export interface IssueAuthorCard extends IssueAuthor {
  position?: string | null;
  email?: string | null;
  additional_emails?: string[] | null;
  mobile_phone?: string | null;
  phone?: string | null;
  telephony_number?: string | null;
}

/** The partner's own ticket for the same work. */
export interface PartnerIssue {
  partner_account_name: string;
  partner_name?: string | null;
  sequential_id: number;
  status: { name: string; color: string };
}

/** A ticket as the server sends it. `sequential_id` is the number that the agent sees and that paths carry. */
export interface Issue {
  id: number;
  sequential_id: number;
  is_inner: boolean;
  title: string;
  description: string | null;
  priority_id: number;
  work_type_id: number;
  created_at: string;
  planned_reaction_at: string | null;
  automatic_deadline: boolean;
  client_info_available_for_partner: boolean;
  without_answer: boolean;
  is_overdue: boolean;
  has_check_list_items: boolean;
  /** Hours. */
  spent_time_total: number;
  comments_count: number;
  attachments_count: number;
  history_events_count: number;
  services_count: number;
  equipments_total: number;
  parameters: CustomParameter[];
  observer_groups_ids: number[];
  observers_ids: number[];
  mentioned_users_ids: number[];
  mentioned_groups_ids: number[];
  observers: (Reference & { avatar_url?: string })[];
  contact_observers: Reference[];
  observer_groups: Reference[];
  coexecutors?: { id?: number; user: Reference & { avatar_url?: string }; group?: Reference | null }[];
  partner_issues_ids: number[];
  type: Reference & { inner?: boolean };
  priority: Reference & { color?: string };
  status: IssueStatus;
  address?: string | null;
  /** Latitude, longitude. */
  address_coordinates?: [number, number] | null;
  company_id?: number | null;
  assignee_id?: number | null;
  group_id?: number | null;
  contact_id?: number | null;
  completed_at?: string | null;
  deadline_at?: string | null;
  start_execution_until?: string | null;
  start_execution_until_for_sort?: string | null;
  reacted_at?: string | null;
  delayed_to?: string | null;
  repeat_at?: string | null;
  planned_execution_in_hours?: number | null;
  seconds_to_deadline?: number | null;
  formal_seconds_to_deadline?: number | null;
  author?: IssueAuthor | null;
  author_card?: IssueAuthorCard | null;
  assignee?: (Reference & { avatar_url?: string }) | null;
  group?: Reference | null;
  contact?: (Reference & { active?: boolean }) | null;
  company?:
    (OwnerReference & { active?: boolean; category?: { name?: string; color: string } | null }) | null;
  maintenance_entity?:
    (OwnerReference & { active?: boolean } & Pick<MaintenanceEntity, 'schedule' | 'timezone'>) | null;
  agreement?: (OwnerReference & { indication_class_name?: string | null }) | null;
  equipments?: IssueEquipment[] | null;
  check_list_progress?: CheckListProgress | null;
  rate?: 'good' | 'normal' | 'bad' | null;
  parent?: { sequential_id: number; title?: string } | null;
  nested_issues_count?: number | null;
  printed_forms_count?: number | null;
  /** Not stored on the phone, and neither is the next field. */
  documents_count?: number;
  can_show_documents_list?: boolean;
  base_partner_issue_id?: number | null;
  partner_issue?: PartnerIssue | null;
  can_send_issue_to_partner?: boolean | null;
  can_set_public_for_partner?: boolean | null;
  repeat_period_type?: 'days' | 'weeks' | 'months' | null;
  repeat_period?: number | null;
  copy_checklist_from_previous?: boolean | null;
  repeated_from_issue?: { sequential_id?: number } | null;
  repeated_to_issue?: { sequential_id?: number } | null;
}

/** The ticket's new list of co-executors. */
export type CoexecutorsAnswer = Pick<Issue, 'coexecutors'>;
