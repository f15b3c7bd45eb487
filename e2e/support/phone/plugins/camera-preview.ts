import { copyFileSync } from 'node:fs';
import { type Plugin, Refusal, type RunningApp } from '../plugin';

const PHOTO = 'e2e/support/phone/photo.jpg';

/** A camera that always takes the same photo. */
export const cameraPreview = ({ phone }: RunningApp): Plugin => {
  let isRunning = false;
  const whileRunning = <Options, Answer>(work: (options: Options) => Answer) => {
    return (options: Options) => {
      if (!isRunning) throw new Refusal('Camera is not running');
      return work(options);
    };
  };
  return {
    requestPermissions: () => ({ camera: 'granted', microphone: 'granted' }),
    start: ({ x, y, width, height }: Record<string, number>) => {
      if (isRunning) throw new Refusal('Camera is already running');
      phone.isCameraOn = isRunning = true;
      return { x, y, width, height };
    },
    stop: () => void (phone.isCameraOn = isRunning = false),
    setPreviewSize: whileRunning((area: object) => area),
    setFlashMode: whileRunning(() => undefined),
    capture: whileRunning(() => {
      const file = `${phone.folder.directory('CACHE')}/cpcp_${Date.now()}.jpg`;
      copyFileSync(PHOTO, file);
      return { value: file, exif: {} };
    }),
  };
};
