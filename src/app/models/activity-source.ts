/** Where in the app a change of a ticket began. */
export type ActivitySource = 'mobile_table' | 'mobile_card' | 'mobile_status_form';
