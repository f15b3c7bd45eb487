/** The demo accounts hold the same records, one in Russian and one in English. */
export type Language = 'ru' | 'en';

export type Text = readonly [russian: string, english: string];

export type Say = (text: Text) => string;

export const sayIn =
  (language: Language): Say =>
  ([russian, english]) =>
    language === 'ru' ? russian : english;
