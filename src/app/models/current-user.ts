/** The signed-in employee. It is kept whole, with every field that the server sends. */
export interface CurrentUser {
  id: number;
  sequential_id: number;
  account: string;
  account_domain?: string;
  email?: string;
  name: string;
  avatar_url?: string;
  role_ids: number[];
  group_ids: number[];
  groups?: { id: number; name?: string; active: boolean }[];
  can_show_clients?: boolean;
  can_show_companies_list?: boolean;
  can_show_contacts_list?: boolean;
  can_show_agreements?: boolean;
  can_show_maintenance_entities?: boolean;
  can_show_equipments?: boolean;
  can_show_warehouses?: boolean;
  can_create_equipments?: boolean;
  can_show_material_assets_documents?: boolean;
  can_show_employees_map?: boolean;
  can_show_issues_map?: boolean;
  can_show_self_on_map?: boolean;
  can_create_issue?: boolean;
  can_attach_files_from_mobile_storage?: boolean;
}

/** The answer of a successful sign-in, whichever way it was made. */
export interface LoginResponse {
  id_token: string;
  user: CurrentUser;
}

export interface LoginFields {
  accountName: string;
  login: string;
}
