/*
 * Holds what people may do and how they sign in. A role carries permissions keyed by action, built
 * by one helper from lists of action names, and restrictions keyed the same way. The sign-ins name
 * their role by its code, while the switches for whole sections of the app are made separately,
 * all on or all off.
 */
import type { Permission, Restriction } from '../../state/people';
import type { Text } from '../text';

const ALL_ACTIONS = [
  'show',
  'create',
  'update_status',
  'update_assignee',
  'set_self_as_assignee',
  'update_coexecutors',
  'update_observers',
  'set_self_as_observer',
  'update_priority',
  'update_type',
  'update_deadline_at',
  'update_planned_execution',
  'update_client_binding',
  'update_agreement_binding',
  'update_maintenance_entity_binding',
  'update_equipment_binding',
  'update_custom_parameters',
  'update_title_and_description',
  'add_attachments',
  'delete_attachments',
  'add_comments',
  'add_public_comments',
  'add_time_entries',
  'show_time_entries',
  'show_check_list',
  'create_check_list',
  'perform_check_list',
  'update_check_list',
  'show_inner_issues',
  'show_services',
  'create_services',
  'show_service_cost',
  'show_rate',
  'show_map_view',
  'show_address_on_issue_page',
  'set_assignee_on_issue_form',
  'set_deadline_at_on_creation_form',
];

const OWN_TICKETS = ['assignee', 'observer', 'author'];

/**
 * Without a second argument the entry still has the key additional_roles, holding undefined. With
 * one, the entries share the same array, so changing it through one action would change it for the
 * others too.
 */
const granted = (actions: string[], additional_roles?: string[]): Record<string, Permission> =>
  Object.fromEntries(actions.map((action) => [action, { active: true, additional_roles }]));

export interface RoleSeed {
  code: string;
  name: Text;
  permissions: Record<string, Permission>;
  restrictions: Record<string, Restriction>;
}

/**
 * An action that a role lacks has no entry at all, rather than an inactive one. For the trainee,
 * 'show' comes with assignee, observer and author, but 'update_status' with assignee alone. The
 * two lists have no action in common; if they did, the later spread would replace the whole
 * earlier entry.
 */
export const ROLES: readonly RoleSeed[] = [
  { code: 'engineer', name: ['Инженер', 'Engineer'], permissions: granted(ALL_ACTIONS), restrictions: {} },
  {
    code: 'trainee',
    name: ['Стажёр', 'Trainee'],
    permissions: {
      ...granted(['show', 'show_check_list', 'perform_check_list', 'add_comments'], OWN_TICKETS),
      ...granted(['update_status', 'show_address_on_issue_page'], ['assignee']),
    },
    restrictions: {
      set_self_as_assignee: { boolean_restrictions: { empty_assignee: true } },
    },
  },
];

const SECTIONS = [
  'can_show_clients',
  'can_show_companies_list',
  'can_show_contacts_list',
  'can_show_agreements',
  'can_show_maintenance_entities',
  'can_show_equipments',
  'can_create_equipments',
  'can_show_warehouses',
  'can_show_material_assets_documents',
  'can_show_employees_map',
  'can_show_issues_map',
  'can_show_self_on_map',
  'can_create_issue',
  'can_attach_files_from_mobile_storage',
];

export const sections = (shown: boolean): Record<string, boolean> =>
  Object.fromEntries(SECTIONS.map((section) => [section, shown]));

export interface SignInSeed {
  login: string;
  password: string;
  /**
   * Has to equal a code in ROLES. It is a plain string, so the compiler does not catch a misspelt
   * one.
   */
  role: string;
  seesAll: boolean;
  needsCode?: boolean;
}

/** The first people of the account, in this order, can sign in. */
export const SIGN_INS: readonly SignInSeed[] = [
  { login: 'demo', password: 'demo', role: 'engineer', seesAll: true },
  { login: 'dispatcher', password: 'demo', role: 'engineer', seesAll: true },
  { login: 'trainee', password: 'demo', role: 'trainee', seesAll: false },
  { login: 'careful', password: 'demo', role: 'engineer', seesAll: true, needsCode: true },
];

/** Belongs to a client, who has an app of their own. */
export const REQUESTER_LOGIN = 'client';
/** Stands for the code that an e-mail would bring. */
export const EMAIL_CODE = '135790';
/** What a sign-in QR code may hold. */
export const QR_TOKENS = { valid: 'demo', expired: 'expired' };
