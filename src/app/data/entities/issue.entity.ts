import type { Issue as IssueRecord } from '@app/models/issue';
import { Column, Entity, PrimaryColumn, type ValueTransformer } from 'typeorm';
import { NONE_AS_EMPTY, NONE_AS_EMPTY_LIST } from './none-as-empty';

/** The column demands a text, but some tickets have no time by which somebody must react. */
const EMPTY_FOR_NONE: ValueTransformer = {
  to: (time?: string | null) => time ?? '',
  from: (time: string) => time || null,
};

@Entity({ name: 'issues' })
export class Issue implements IssueRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer', { unique: true }) sequential_id!: number;
  @Column('boolean') is_inner!: boolean;
  @Column('varchar') title!: string;
  @Column('varchar', { nullable: true }) address?: string | null;
  @Column('simple-json', { nullable: true }) address_coordinates?: IssueRecord['address_coordinates'];
  @Column('integer', { nullable: true }) company_id?: number | null;
  @Column('integer', { nullable: true }) assignee_id?: number | null;
  @Column('integer', { nullable: true }) group_id?: number | null;
  @Column('varchar', { transformer: NONE_AS_EMPTY }) description!: string;
  @Column('integer') priority_id!: number;
  @Column('integer') work_type_id!: number;
  @Column('varchar') created_at!: string;
  @Column('varchar', { nullable: true }) completed_at?: string | null;
  @Column('varchar', { nullable: true }) deadline_at?: string | null;
  @Column('boolean') automatic_deadline!: boolean;
  @Column('integer') spent_time_total!: number;
  @Column('boolean') client_info_available_for_partner!: boolean;
  @Column('varchar', { nullable: true }) start_execution_until?: string | null;
  @Column('integer', { nullable: true }) planned_execution_in_hours?: number | null;
  @Column('varchar', { nullable: true }) start_execution_until_for_sort?: string | null;
  @Column('varchar', { transformer: EMPTY_FOR_NONE }) planned_reaction_at!: string | null;
  @Column('varchar', { nullable: true }) reacted_at?: string | null;
  @Column('integer', { nullable: true }) seconds_to_deadline?: number | null;
  @Column('integer', { nullable: true }) formal_seconds_to_deadline?: number | null;
  @Column('integer', { nullable: true }) contact_id?: number | null;
  @Column('simple-json', { nullable: true }) agreement?: IssueRecord['agreement'];
  @Column('varchar', { nullable: true }) delayed_to?: string | null;
  @Column('integer') comments_count!: number;
  @Column('simple-json', { nullable: true }) author?: IssueRecord['author'];
  @Column('simple-json', { nullable: true }) author_card?: IssueRecord['author_card'];
  @Column('integer') attachments_count!: number;
  @Column('integer') history_events_count!: number;
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) parameters!: IssueRecord['parameters'];
  @Column('boolean') without_answer!: boolean;
  @Column('boolean') is_overdue!: boolean;
  @Column('integer') services_count!: number;
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST })
  observer_groups_ids!: IssueRecord['observer_groups_ids'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) observers_ids!: IssueRecord['observers_ids'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST })
  mentioned_users_ids!: IssueRecord['mentioned_users_ids'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST })
  mentioned_groups_ids!: IssueRecord['mentioned_groups_ids'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) observers!: IssueRecord['observers'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST })
  contact_observers!: IssueRecord['contact_observers'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST })
  observer_groups!: IssueRecord['observer_groups'];
  @Column('simple-json', { nullable: true }) company?: IssueRecord['company'];
  @Column('simple-json', { nullable: true }) contact?: IssueRecord['contact'];
  @Column('simple-json', { nullable: true }) assignee?: IssueRecord['assignee'];
  @Column('simple-json') type!: IssueRecord['type'];
  @Column('simple-json') priority!: IssueRecord['priority'];
  @Column('simple-json') status!: IssueRecord['status'];
  @Column('simple-json', { nullable: true }) maintenance_entity?: IssueRecord['maintenance_entity'];
  @Column('simple-json', { nullable: true }) equipments?: IssueRecord['equipments'];
  @Column('simple-json', { nullable: true }) group?: IssueRecord['group'];
  @Column('boolean') has_check_list_items!: boolean;
  @Column('simple-json', { nullable: true }) check_list_progress?: IssueRecord['check_list_progress'];
  @Column('varchar', { nullable: true }) rate?: IssueRecord['rate'];
  @Column('simple-json', { nullable: true }) parent?: IssueRecord['parent'];
  @Column('integer') equipments_total!: number;
  @Column('integer', { nullable: true }) nested_issues_count?: number | null;
  @Column('integer', { nullable: true }) printed_forms_count?: number | null;
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) coexecutors!: IssueRecord['coexecutors'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST })
  partner_issues_ids!: IssueRecord['partner_issues_ids'];
  @Column('integer', { nullable: true }) base_partner_issue_id?: number | null;
  @Column('simple-json', { nullable: true }) partner_issue?: IssueRecord['partner_issue'];
  @Column('boolean', { nullable: true }) can_send_issue_to_partner?: boolean | null;
  @Column('varchar', { nullable: true }) repeat_at?: string | null;
  @Column('varchar', { nullable: true }) repeat_period_type?: IssueRecord['repeat_period_type'];
  @Column('integer', { nullable: true }) repeat_period?: number | null;
  @Column('boolean', { nullable: true }) copy_checklist_from_previous?: boolean | null;
  @Column('simple-json', { nullable: true }) repeated_from_issue?: IssueRecord['repeated_from_issue'];
  @Column('simple-json', { nullable: true }) repeated_to_issue?: IssueRecord['repeated_to_issue'];
  @Column('boolean', { nullable: true }) can_set_public_for_partner?: boolean | null;
}
