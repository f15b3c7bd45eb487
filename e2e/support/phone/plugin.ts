import type { Phone } from './phone';

/** The error with which a plugin answers a call. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code?: string,
    readonly data?: object,
  ) {
    super(message);
  }
}

/** A call of the kind "callback", whose method answers when it wants to, and as often. */
export interface Callback {
  readonly id: string;
  answer(data?: object, options?: { isLast: boolean }): void;
  refuse(refusal: Refusal): void;
}

/** Returns the answer or throws a `Refusal`. Only a method of the kind "callback" answers by its second parameter. */
export type Method = (options: never, callback: Callback) => unknown;

/** The methods of a plugin, named as in its native source. */
export type Plugin = Record<string, Method>;

/** The app from its start to its end. Its plugins live as long, and forget what they don't store on the phone. */
export interface RunningApp {
  readonly phone: Phone;
  /** The call that is told of every new position, also in the background. */
  follower?: Callback;
  /** Calls the page's listeners. With `isKept`, an event waits until there is one. */
  notify(plugin: string, event: string, data?: object, isKept?: boolean): void;
}
