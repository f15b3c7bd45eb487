/** The CSS variables that colour the icons of clients, service aims and equipment. */
export const CLIENT_ICON_PALETTE = `
  :host {
    --client-icon-group-0-color: var(--ICON_ACCENT_ON_LIGHT);
    --client-icon-group-1-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
    --client-icon-group-2-color: var(--ICON_BASE_ON_LIGHT);
  }
  :host(.gray) {
    --client-icon-group-0-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
    --client-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
    --client-icon-group-2-color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
  }
`;
