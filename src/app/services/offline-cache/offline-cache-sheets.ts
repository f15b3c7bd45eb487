/** Opens sheets about saved tickets. Provided at the app's root, since services can't import the sheets. */
export abstract class OfflineCacheSheets {
  /** Shows what is saved of one ticket. Returns whether the agent went back, which needs `canGoBack`. */
  abstract openDetails(issueSequentialId: number, canGoBack?: boolean): Promise<boolean>;
  /** Shows the tickets that are still being saved, or could not be. */
  abstract openRequestsList(): Promise<void>;
}
