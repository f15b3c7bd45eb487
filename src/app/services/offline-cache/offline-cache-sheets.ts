/** Bound at the app's root, since the sheets are screens. */
export abstract class OfflineCacheSheets {
  /** What is saved of one ticket. Returns whether the agent went back, which only `canGoBack` allows. */
  abstract openDetails(issueSequentialId: number, canGoBack?: boolean): Promise<boolean>;
  /** The tickets that are still being saved, or could not be. */
  abstract openRequestsList(): Promise<void>;
}
