import { moment, type Moment } from '../dates/moment';

/** A date that the picker offers as a button. */
export interface DatePreset {
  key: string;
  /** The key of the button's text. */
  label: string;
  resolve(zone: string): Moment;
}

export const DEFAULT_DATE_PRESETS: DatePreset[] = [
  {
    key: 'after-tomorrow',
    label: 'modals.datetime-picker.presets.after-tomorrow',
    resolve: (zone) => moment.tz(zone).add(2, 'days'),
  },
  {
    key: 'week',
    label: 'modals.datetime-picker.presets.week',
    resolve: (zone) => moment.tz(zone).add(1, 'week'),
  },
  {
    key: 'month',
    label: 'modals.datetime-picker.presets.month',
    resolve: (zone) => moment.tz(zone).add(1, 'month'),
  },
  {
    key: 'year',
    label: 'modals.datetime-picker.presets.year',
    resolve: (zone) => moment.tz(zone).add(1, 'year'),
  },
];
