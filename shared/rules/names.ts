/**
 * Invisible characters and those that change the direction of the text, except the ones that join letters and emoji.
 */
const USELESS = /(?![\u200C\u200D])[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/gu;
/** The limit in characters. The app's text fields accept fewer. */
const LONGEST = 50;

/** A name as other players see it, without unnecessary characters. */
export const tidyName = (text: string): string =>
  [...text.normalize('NFC').replace(USELESS, '').trim()].slice(0, LONGEST).join('').trim();
