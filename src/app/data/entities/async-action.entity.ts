import { Column, Entity, JoinColumn, OneToOne, PrimaryColumn, PrimaryGeneratedColumn } from 'typeorm';

/** An action that waits for the network. What only its kind has stands in a row of another table. */
@Entity({ name: 'async_actions' })
export class AsyncAction {
  @PrimaryColumn('text') id!: string;
  @Column('text') type!: string;
  @Column('text') state!: string;
  @Column('integer') createdAt!: number;
  @Column('integer', { nullable: true }) finishedAt?: number | null;
  @Column('varchar', { nullable: true }) errorCode?: string | null;
  @Column('integer', { nullable: true }) issueSequentialId?: number | null;
  @Column('text', { nullable: true }) issueTitle?: string | null;
  @Column('boolean', { nullable: true }) replacesSent?: boolean | null;

  @OneToOne(() => CommentCreateAction, (detail) => detail.asyncAction, { cascade: true })
  commentCreateAction?: CommentCreateAction | null;

  @OneToOne(() => ChecklistItemCheckAction, (detail) => detail.asyncAction, { cascade: true })
  checklistItemCheckAction?: ChecklistItemCheckAction | null;

  @OneToOne(() => TimeEntryCreateAction, (detail) => detail.asyncAction, { cascade: true })
  timeEntryCreateAction?: TimeEntryCreateAction | null;

  @OneToOne(() => IssueParameterEditAction, (detail) => detail.asyncAction, { cascade: true })
  issueParameterEditAction?: IssueParameterEditAction | null;

  @OneToOne(() => IssueStatusChangeAction, (detail) => detail.asyncAction, { cascade: true })
  issueStatusChangeAction?: IssueStatusChangeAction | null;
}

@Entity({ name: 'comment_create_actions' })
export class CommentCreateAction {
  @PrimaryGeneratedColumn() id!: number;
  @Column('text') content!: string;
  @Column('boolean') isPublic!: boolean;
  @Column('boolean') sendToPartner!: boolean;
  @Column('simple-json') files!: unknown;
  @Column('simple-json') author!: unknown;
  @Column('text', { unique: true, nullable: true }) asyncActionId?: string | null;
  @Column('boolean', { default: false }) publicForPartner!: boolean;

  @OneToOne(() => AsyncAction, (action) => action.commentCreateAction, { onDelete: 'CASCADE' })
  @JoinColumn({ name: 'asyncActionId', foreignKeyConstraintName: 'fk_async_action' })
  asyncAction?: AsyncAction;
}

@Entity({ name: 'checklist_item_check_actions' })
export class ChecklistItemCheckAction {
  @PrimaryGeneratedColumn() id!: number;
  @Column('integer', { nullable: true }) itemId?: number | null;
  @Column('text', { nullable: true }) itemName?: string | null;
  @Column('text', { nullable: true }) text?: string | null;
  @Column('text', { nullable: true }) string?: string | null;
  @Column('text', { nullable: true }) quantity?: string | null;
  @Column('simple-json', { nullable: true }) files?: unknown;
  @Column('text') activitySource!: string;
  @Column('text', { unique: true, nullable: true }) asyncActionId?: string | null;
  @Column('integer', { nullable: true }) completionOptionId?: number | null;
  @Column('text', { nullable: true }) errors?: string | null;

  @OneToOne(() => AsyncAction, (action) => action.checklistItemCheckAction, { onDelete: 'CASCADE' })
  @JoinColumn({ name: 'asyncActionId', foreignKeyConstraintName: 'fk_async_action' })
  asyncAction?: AsyncAction;
}

@Entity({ name: 'time_entry_create_actions' })
export class TimeEntryCreateAction {
  @PrimaryGeneratedColumn() id!: number;
  @Column('text') formattedSpentTime!: string;
  @Column('text') loggedAt!: string;
  @Column('text') comment!: string;
  @Column('simple-json') customParameters!: unknown;
  @Column('text', { unique: true, nullable: true }) asyncActionId?: string | null;

  @OneToOne(() => AsyncAction, (action) => action.timeEntryCreateAction, { onDelete: 'CASCADE' })
  @JoinColumn({ name: 'asyncActionId', foreignKeyConstraintName: 'fk_async_action' })
  asyncAction?: AsyncAction;
}

@Entity({ name: 'issue_parameter_edit_actions' })
export class IssueParameterEditAction {
  @PrimaryGeneratedColumn() id!: number;
  @Column('text') code!: string;
  @Column('text') name!: string;
  @Column('simple-json', { nullable: true }) value?: unknown;
  @Column('simple-json', { nullable: true }) oldValue?: unknown;
  @Column('text') fieldType!: string;
  @Column('text', { unique: true, nullable: true }) asyncActionId?: string | null;
  @Column('simple-json', { nullable: true }) valueNames?: unknown;
  @Column('simple-json', { nullable: true }) oldValueNames?: unknown;

  @OneToOne(() => AsyncAction, (action) => action.issueParameterEditAction, { onDelete: 'CASCADE' })
  @JoinColumn({ name: 'asyncActionId', foreignKeyConstraintName: 'fk_async_action' })
  asyncAction?: AsyncAction;
}

@Entity({ name: 'issue_status_change_actions' })
export class IssueStatusChangeAction {
  @PrimaryGeneratedColumn() id!: number;
  @Column('integer') statusId!: number;
  @Column('boolean') isPublic!: boolean;
  @Column('text') activitySource!: string;
  @Column('text', { nullable: true }) comment?: string | null;
  @Column('simple-json', { nullable: true }) delayTo?: unknown;
  @Column('simple-json', { nullable: true }) customParameters?: unknown;
  @Column('simple-json', { nullable: true }) timeEntry?: unknown;
  @Column('simple-json') status!: unknown;
  @Column('simple-json', { nullable: true }) attachments?: unknown;
  @Column('simple-json', { nullable: true }) errors?: unknown;
  @Column('text', { unique: true, nullable: true }) asyncActionId?: string | null;
  @Column('simple-json', { nullable: true }) assignee?: unknown;
  @Column('simple-json', { nullable: true }) group?: unknown;
  @Column('simple-json', { nullable: true }) openedParameters?: unknown;

  @OneToOne(() => AsyncAction, (action) => action.issueStatusChangeAction, { onDelete: 'CASCADE' })
  @JoinColumn({ name: 'asyncActionId', foreignKeyConstraintName: 'fk_async_action' })
  asyncAction?: AsyncAction;
}
