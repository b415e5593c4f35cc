/**
 * Invisible characters, those that change the direction of the text, and halves of emoji that were cut in two, but not
 * the characters that join letters and emoji.
 * Hangul fillers and the empty Braille cell are invisible too, though they count as letters and symbols.
 */
const USELESS = /(?![\u200C\u200D])[\p{Cc}\p{Cf}\p{Cs}\p{Zl}\p{Zp}\u115F\u1160\u2800\u3164\uFFA0]/gu;
const VISIBLE = /[\p{L}\p{N}\p{P}\p{S}]/u;
/** The limit in characters. The app's text fields accept fewer. */
const LONGEST = 50;

/** A name as other players see it, without unnecessary characters; empty if nothing of it is visible. */
export function tidyName(text: string): string {
  const tidy = text.normalize('NFC').replace(USELESS, '').replace(/\s+/g, ' ').trim();
  return VISIBLE.test(tidy) ? [...tidy].slice(0, LONGEST).join('').trim() : '';
}

/**
 * The name of a player for friends, wherever they meet, and for the player at home. The user name, which is unique, only
 * stands in for a missing one.
 */
export const nameOf = (player?: { displayName?: string; username?: string } | null): string =>
  (player?.displayName?.trim() ? player.displayName : player?.username) ?? '';
