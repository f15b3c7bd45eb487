import type { Type } from '@angular/core';

export interface LibrarySection {
  title: string;
  load: () => Promise<Type<unknown>>;
}

/** In the order in which the page shows the sections. */
export const LIBRARY_SECTIONS: LibrarySection[] = [
  { title: 'Texts and dates', load: () => import('./sections/texts.section').then((m) => m.TextsSection) },
  {
    title: 'Gestures and links',
    load: () => import('./sections/gestures.section').then((m) => m.GesturesSection),
  },
  { title: 'Loaders', load: () => import('./sections/loaders.section').then((m) => m.LoadersSection) },
  { title: 'Alerts', load: () => import('./sections/alerts.section').then((m) => m.AlertsSection) },
  { title: 'Icons', load: () => import('./sections/icons.section').then((m) => m.IconsSection) },
  { title: 'Headers', load: () => import('./sections/headers.section').then((m) => m.HeadersSection) },
  { title: 'Footer', load: () => import('./sections/footer.section').then((m) => m.FooterSection) },
  { title: 'Rows and buttons', load: () => import('./sections/rows.section').then((m) => m.RowsSection) },
  {
    title: 'Badges and people',
    load: () => import('./sections/people.section').then((m) => m.PeopleSection),
  },
  { title: 'Content', load: () => import('./sections/presenters.section').then((m) => m.PresentersSection) },
  {
    title: 'Input field',
    load: () => import('./sections/input-field.section').then((m) => m.InputFieldSection),
  },
  {
    title: 'Form controls',
    load: () => import('./sections/form-controls.section').then((m) => m.FormControlsSection),
  },
  {
    title: 'Select fields',
    load: () => import('./sections/select-fields.section').then((m) => m.SelectFieldsSection),
  },
  {
    title: 'Date and time',
    load: () => import('./sections/date-time.section').then((m) => m.DateTimeSection),
  },
  {
    title: 'Attachments',
    load: () => import('./sections/attachments.section').then((m) => m.AttachmentsSection),
  },
  {
    title: 'Custom parameters',
    load: () => import('./sections/custom-parameters.section').then((m) => m.CustomParametersSection),
  },
  {
    title: 'Parameter list',
    load: () => import('./sections/parameter-list.section').then((m) => m.ParameterListSection),
  },
  {
    title: 'Check-list values',
    load: () => import('./sections/check-list-values.section').then((m) => m.CheckListValuesSection),
  },
  { title: 'Messages', load: () => import('./sections/messages.section').then((m) => m.MessagesSection) },
  {
    title: 'Offline actions',
    load: () => import('./sections/offline-actions.section').then((m) => m.OfflineActionsSection),
  },
  { title: 'Pickers', load: () => import('./sections/pickers.section').then((m) => m.PickersSection) },
  {
    title: 'Ticket pieces',
    load: () => import('./sections/ticket-pieces.section').then((m) => m.TicketPiecesSection),
  },
  {
    title: 'Structure plan',
    load: () => import('./sections/structure-plan.section').then((m) => m.StructurePlanSection),
  },
];
