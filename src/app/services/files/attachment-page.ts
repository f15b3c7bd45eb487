import { InjectionToken, type Type } from '@angular/core';

/** Bound at the app's root: the page is a screen, and loads when files are first added. */
export const ATTACHMENT_PAGE = new InjectionToken<() => Promise<Type<unknown>>>('ATTACHMENT_PAGE');
