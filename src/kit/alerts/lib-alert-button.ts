import type { TemplateRef } from '@angular/core';

/** A button that is only a text closes the alert. */
export type LibAlertButton = string | LibAlertButtonOptions;

export interface LibAlertButtonOptions {
  text: string;
  /** "critic" for a button that deletes something, "secondary" for one that cancels. */
  role?: string;
  cssClass?: string;
  /** The alert stays open if the handler returns false. */
  handler?: () => unknown;
}

export type LibAlertContent = string | TemplateRef<unknown> | null | undefined;
