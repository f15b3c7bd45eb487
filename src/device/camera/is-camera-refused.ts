/** A web page learns it only by starting the camera. */
export async function isCameraRefused(): Promise<boolean> {
  try {
    const picture = await navigator.mediaDevices.getUserMedia({ video: true });
    picture.getTracks().forEach((track) => track.stop());
    return false;
  } catch (error) {
    return (error as Error).name === 'NotAllowedError';
  }
}
