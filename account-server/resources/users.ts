import moment from 'moment-timezone';
import type { Routes } from '../http/routes';
import { parameterSetting } from '../present/parameters';
import { currentUser } from '../present/people';

/** The signed-in person, what they may do, and how the account is set up. */
export const userRoutes: Routes = {
  'GET users/:user': ({ account, params }) => currentUser(account, account.employees.get(params['user'])),
  'PATCH users/:user': () => ({ status: 'success' }),
  'PATCH users/:user/fcm_push_tokens/resets': () => ({ status: 'success' }),
  'POST logout': () => ({ status: true }),
  'GET versions': () => ({ need_to_update: false, update_type: 'soft' }),

  'GET multiple_roles/permissions': ({ account, user }) => {
    const roles = account.roles.withIds(user.roleIds);
    return {
      permissions: Object.fromEntries(roles.map(({ id, permissions }) => [id, { 0: permissions }])),
      restrictions: Object.fromEntries(roles.map(({ id, restrictions }) => [id, restrictions])),
    };
  },

  'GET settings': ({ account, origin }) => ({
    timezone: account.timeZone,
    locale: account.language,
    functional_blocks: {
      agreements_active: true,
      maintenance_entities_active: true,
      equipments_active: true,
      checklist_active: true,
      clients_active: true,
      services_active: true,
      knowledge_base_active: true,
    },
    faye_url: `${origin}/faye`,
    max_attachment_filesize: 50,
    default_attachment_publicity: false,
    default_status_comment_publicity: false,
    default_comment_publicity: false,
    show_partner_issue_info: true,
    default_avatar_url: '',
    system_color: '#2f7de1',
    issue_parameters: account.issueParameters.map(parameterSetting),
    time_entry_parameters: account.timeEntryParameters.map(parameterSetting),
  }),

  'GET users/geolocations': ({ account }) =>
    account.employees.rows.map(({ id, name, coordinate }) => ({
      coordinate,
      user_id: id,
      user_name: name,
      formatted_received_at: moment.tz(account.timeZone).format('DD.MM.YYYY HH:mm'),
    })),
  'POST users/geolocations': () => ({ status: 'success' }),
};
