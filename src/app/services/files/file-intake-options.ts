export interface FileIntakeOptions {
  /** The file comes from the camera. */
  isCameraCapture?: boolean;
  /** The number of the ticket for which the photo was taken. */
  issueSequentialId?: number;
}

/** The qualities that the agent can choose on the camera page, as JPEG qualities. */
export const PhotoQuality = { LOW: 0.4, MEDIUM: 0.8, HIGH: 1 } as const;
export type PhotoQuality = (typeof PhotoQuality)[keyof typeof PhotoQuality];
