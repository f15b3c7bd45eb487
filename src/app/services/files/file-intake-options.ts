export interface FileIntakeOptions {
  /** The file has just been shot with the camera. */
  isCameraCapture?: boolean;
  /** Number of the ticket that the photo is for. */
  issueSequentialId?: number;
}

/** The agent's choice on the camera page, and the quality that a photo is then compressed to. */
export const PhotoQuality = { LOW: 0.4, MEDIUM: 0.8, HIGH: 1 } as const;
export type PhotoQuality = (typeof PhotoQuality)[keyof typeof PhotoQuality];
