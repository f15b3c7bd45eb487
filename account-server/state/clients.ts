import type { StoredFile } from './issues';
import type { Row } from './table';

export type Position = [latitude: number, longitude: number];

export interface Category extends Row {
  name: string;
  color: string;
}

export interface Company extends Row {
  name: string;
  additionalName: string;
  categoryId: number | null;
  active: boolean;
  address: string;
  position: Position | null;
  phone: string;
  email: string;
  site: string;
  comment: string;
  /** Shown to whoever chooses this client for a ticket. */
  warning?: string;
  assigneeId: number | null;
  groupId: number | null;
  files: StoredFile[];
  /** Agents may see that it exists, and no more. */
  isClosed?: boolean;
}

export interface Contact extends Row {
  name: string;
  position: string;
  companyId: number | null;
  aimIds: number[];
  phone: string;
  mobilePhone: string;
  email: string;
  comment: string;
}

/** A place or installation that is looked after. */
export interface Aim extends Row {
  name: string;
  companyId: number | null;
  active: boolean;
  address: string;
  position: Position | null;
  comment: string;
  assigneeId: number | null;
  groupId: number | null;
  observerIds: number[];
  parameters: Record<string, unknown>;
  files: StoredFile[];
  isClosed?: boolean;
}
