import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

export interface FunctionalBlocks {
  agreements_active?: boolean;
  maintenance_entities_active?: boolean;
  equipments_active?: boolean;
  checklist_active?: boolean;
  clients_active?: boolean;
  services_active?: boolean;
  knowledge_base_active?: boolean;
}

export interface IssueParameterSetting {
  code: string;
  name: string;
  type?: CustomParameterFieldType;
  /** The options of a choice. */
  fieldTypeValues?: string[] | null;
  sequentialId: number;
  employeeVisibility: string[];
  issueTypeIds: number[];
}

export interface TimeEntryParameterSetting {
  code: string;
  name: string;
  fieldType: CustomParameterFieldType;
  fieldTypeValues?: unknown;
  required: boolean;
  employeeVisibility: string[];
}

/** One flat record; each answer of the server replaces the stored one whole. */
export interface AccountSettings {
  timezone?: string;
  locale?: string;
  industry_locale?: string;
  parked_domain?: string;
  functional_blocks?: FunctionalBlocks;
  faye_url?: string;
  /** Megabytes. */
  max_attachment_filesize?: number;
  default_attachment_publicity?: boolean;
  default_status_comment_publicity?: boolean;
  default_comment_publicity?: boolean;
  show_partner_issue_info?: boolean;
  default_avatar_url?: string;
  system_color?: string;
  issue_parameters?: IssueParameterSetting[];
  time_entry_parameters?: TimeEntryParameterSetting[];
}
