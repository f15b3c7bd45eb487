/* The kit's pipe under the app's name. */
export { LibAbsoluteUrlPipe as AbsoluteUrlPipe } from '@kit/pipes/lib-absolute-url.pipe';
