import { type Plugin, Refusal, type RunningApp } from '../plugin';

export const keyboard = ({ phone }: RunningApp): Plugin => {
  let resizeMode = 'native';
  const onIphone = <Answer>(work: (options: { mode: string }) => Answer) => {
    return (options: { mode: string }) => {
      if (phone.system === 'android') throw new Refusal('not implemented', 'UNIMPLEMENTED');
      return work(options);
    };
  };
  return {
    setResizeMode: onIphone(({ mode }) => {
      if (!['native', 'ionic', 'none'].includes(mode)) throw new Error('The keyboard would cover the fields');
      resizeMode = mode;
    }),
    getResizeMode: onIphone(() => ({ mode: resizeMode })),
    setAccessoryBarVisible: onIphone(() => undefined),
  };
};
