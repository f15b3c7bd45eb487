import type { TemplateRef } from '@angular/core';

/** A text alone closes the alert. */
export type LibAlertButton = string | LibAlertButtonOptions;

export interface LibAlertButtonOptions {
  text: string;
  /** "critic" for what destroys, "secondary" for what cancels. */
  role?: string;
  cssClass?: string;
  /** The alert stays open for an answer of exactly false. */
  handler?: () => unknown;
}

export type LibAlertContent = string | TemplateRef<unknown> | null | undefined;
