import { readStoredRecord } from '@app/core/settings/stored-json';

const LAST_LOCATION_KEY = 'lastFetchedGeolocation';
const REPORTS_KEY = 'unsentPositions';

export interface LocationRecord {
  timestamp: string;
  coords: { latitude: number; longitude: number };
}

/** A position in the form in which it is sent. */
export interface PositionReport {
  received_at: string;
  latitude: number;
  longitude: number;
  accuracy: number | null;
  provider: 'gps';
}

interface UnsentReports {
  /** The agent to whom the position belongs, so that it is never sent as another's. */
  owner: string;
  reports: PositionReport[];
}

export const readLastLocation = (): LocationRecord | undefined => readStoredRecord(LAST_LOCATION_KEY);

export function storeLastLocation(location: LocationRecord): void {
  localStorage.setItem(LAST_LOCATION_KEY, JSON.stringify(location));
}

export function readUnsentReports(owner: string): PositionReport[] {
  const stored = readStoredRecord<UnsentReports>(REPORTS_KEY);
  return stored?.owner === owner ? stored.reports : [];
}

export function storeUnsentReports(owner: string, reports: PositionReport[]): void {
  if (reports.length) localStorage.setItem(REPORTS_KEY, JSON.stringify({ owner, reports }));
  else localStorage.removeItem(REPORTS_KEY);
}

/** Called at a sign-out, since the next agent must not find out where this one was. */
export function forgetPositions(): void {
  localStorage.removeItem(LAST_LOCATION_KEY);
  localStorage.removeItem(REPORTS_KEY);
}
