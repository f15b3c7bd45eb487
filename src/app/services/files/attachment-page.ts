import { InjectionToken, type Type } from '@angular/core';

/** The page on which files are added. Provided at the app's root, since pages can't be imported here. */
export const ATTACHMENT_PAGE = new InjectionToken<() => Promise<Type<unknown>>>('ATTACHMENT_PAGE');
