/** Signs that can't be seen or that turn the text around them, but for those that join letters and emoji. */
const USELESS = /(?![\u200C\u200D])[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/gu;
/** Whole signs. Fields of the app take fewer. */
const LONGEST = 50;

/** A name as other players see it, without what it doesn't need. */
export const tidyName = (text: string): string =>
  [...text.normalize('NFC').replace(USELESS, '').trim()].slice(0, LONGEST).join('').trim();
