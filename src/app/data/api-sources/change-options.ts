import { isRecord } from '@app/core/records/record-answer';

/** For changes that the server answers with the record. */
export const ANSWERS_RECORD = { isAnswer: isRecord };

/** If such a change were sent twice, it would make a second record. */
export const MAKES_RECORD = { ...ANSWERS_RECORD, context: { makesNew: true } };

/** For changes whose answer only says that they were made. */
export const ANSWERS_SUCCESS = {
  isAnswer: (body: unknown): boolean => (body as { success?: boolean } | null)?.success === true,
};
