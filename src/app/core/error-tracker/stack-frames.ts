import { bareAddress } from './without-secrets';

export interface StackFrame {
  filename: string;
  method: string;
  line: number;
  column: number;
}

/** "at method (file:1:2)" and "at file:1:2" of Chromium, "method@file:1:2" of WebKit. */
const FRAME = /^\s*(?:at\s+)?(?:(.*?)\s*[(@])?([^\s()@]+):(\d+):(\d+)\)?$/;

/** Names files by their last part only, so that the frames of one version are the same on every phone. */
export function stackFrames(stack = ''): StackFrame[] {
  return stack.split('\n').flatMap((text) => {
    const [, method = '', file, line, column] = FRAME.exec(text) ?? [];
    if (!file) return [];
    return [
      {
        filename: `http://${bareAddress(file).split('/').at(-1)}`,
        method,
        line: Number(line),
        column: Number(column),
      },
    ];
  });
}
