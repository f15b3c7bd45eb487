/* Screens and kit show the same addresses, so one pipe serves both. */
export { LibAbsoluteUrlPipe as AbsoluteUrlPipe } from '@kit/pipes/lib-absolute-url.pipe';
