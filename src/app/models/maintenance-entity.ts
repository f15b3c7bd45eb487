import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { Reference } from './reference';

type Coordinates = [latitude: number, longitude: number];

export interface MaintenanceEntitySchedule {
  name: string;
  data: {
    shifts?: { start_day_name: string; start_time: string; end_day_name: string; end_time: string }[];
    exception_days?: { date: string; is_working_day: boolean; time_start: string; time_end: string }[];
    /** When the aim next opens or closes. */
    info_message?: { time: string; is_closing_time: boolean } | null;
  };
}

/** A service aim: a place or thing that agents look after. */
export interface MaintenanceEntity {
  id: number;
  sequential_id: number;
  name: string;
  company?: {
    id: number;
    sequentialId: number;
    name: string;
    category?: { id: number; name: string; color: string } | null;
  } | null;
  address?: string | null;
  address_coordinates?: Coordinates | null;
  timezone?: { code: string; name: string } | null;
  schedule?: MaintenanceEntitySchedule | null;
  default_assignee?: (Reference & { avatar_url?: string }) | null;
  default_assignee_group?: Reference | null;
  observers?: (Reference & { avatar_url?: string })[];
  observer_groups?: Reference[];
  parameters?: CustomParameter[];
  /** HTML. */
  comment?: string | null;
  can_update_system_attributes?: boolean;
  can_update_custom_parameters?: boolean;
  can_create_attachments?: boolean;
  can_delete_attachments?: boolean;
  can_show_plan?: boolean;
  is_plan_present?: boolean;
  can_show_attachments?: boolean;
  attachments_count?: number;
  can_show_contacts?: boolean;
  contacts_count?: number;
  can_show_issues?: boolean;
  issues_count?: number;
  can_show_equipments?: boolean;
  equipments_count?: number;
  can_create_equipment?: boolean;
}

/** A service aim in the form in which lists have it. */
export interface MaintenanceEntityListRecord {
  id: number;
  sequentialId: number;
  name: string;
  active: boolean;
  /** The `id` comes only in the answer to a change. */
  company?: { id?: number; name: string; sequentialId: number } | null;
  address?: string | null;
  addressCoordinates?: Coordinates | null;
}

/** A stored service aim, with the fields of its card, of its row in a list, or both. */
export type StoredMaintenanceEntity = MaintenanceEntity & Partial<MaintenanceEntityListRecord>;
