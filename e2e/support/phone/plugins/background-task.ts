import type { Plugin, RunningApp } from '../plugin';

export const backgroundTask = ({ phone }: RunningApp): Plugin => ({
  beforeExit: (_: object, callback) =>
    callback.answer(phone.system === 'ios' ? undefined : { taskId: callback.id }, { isLast: true }),
  finish: () => undefined,
});
