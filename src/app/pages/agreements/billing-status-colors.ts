/** The colour of a contract's title. It shows whether the paid period is now, later or over. */
export const BILLING_STATUS_COLORS: Partial<Record<string, string>> = {
  active_now: 'var(--TEXT_ACCENT_ON_LIGHT)',
  active_future: 'var(--warning)',
  inactive_now: 'var(--TEXT_CRITIC_ON_LIGHT)',
};
