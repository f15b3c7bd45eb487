import type { StatusTransitionForm as StatusTransitionFormRecord } from '@app/models/status-transition-form';
import { Column, Entity, PrimaryGeneratedColumn } from 'typeorm';

@Entity({ name: 'status_transition_forms' })
export class StatusTransitionForm implements StatusTransitionFormRecord {
  @PrimaryGeneratedColumn() id!: number;
  @Column('simple-json') status!: StatusTransitionFormRecord['status'];
  @Column('integer') issueSequentialId!: number;
  @Column('simple-json') parameters!: StatusTransitionFormRecord['parameters'];
  @Column('boolean', { default: false }) showAttachmentsWidget!: boolean;
  @Column('boolean', { default: false }) showTimeEntryWidget!: boolean;
  @Column('boolean', { default: false }) showAssigneeWidget!: boolean;
  @Column('boolean', { default: false }) attachmentsRequired!: boolean;
  @Column('boolean', { default: false }) timeEntryRequired!: boolean;
  @Column('boolean', { default: false }) assigneeRequired!: boolean;
  @Column('boolean', { default: false }) checkListIsFilled!: boolean;
}
