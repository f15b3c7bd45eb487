import type { Employee, EmployeeGroup } from './employee';
import type { RecordParameter } from './record-parameter';

/** A contract. */
export interface Agreement {
  id: number;
  sequentialId: number;
  active: boolean;
  title: string;
  /** "none", "active_now", "active_future" or "inactive_now"; also the CSS class of its badge. */
  billingStatus: string;
  servicePeriodsCost?: number | null;
  servicePeriodsStartDate?: string | null;
  servicePeriodsEndDate?: string | null;
  companies?: { sequentialId: number; name: string; category?: { color: string } }[] | null;
  defaultAssignee?: { employee?: Employee; group?: EmployeeGroup } | null;
  observers?: { employees: Employee[] | null; groups: EmployeeGroup[] | null } | null;
  parameters?: RecordParameter[] | null;
  filesCount?: number | null;
  servicePeriodsCount?: number | null;
  issuesCount?: number | null;
  equipmentsCount?: number | null;
  maintenanceEntitiesCount?: number | null;
  canShowAttachments?: boolean | null;
  canShowServicePeriods?: boolean | null;
  canShowIssues?: boolean | null;
  canShowMaintenanceEntities?: boolean | null;
  canShowEquipments?: boolean | null;
}

export interface ServicePeriod {
  sequentialId: number;
  startDate?: string | null;
  endDate?: string | null;
  cost?: number | null;
  /** HTML. */
  comment?: string | null;
  postpay?: boolean | null;
  paid?: boolean | null;
  reminderDate?: string | null;
}
