/** The first name that isn't empty, without spaces around it. */
function chooseName(names: readonly (string | null | undefined)[]): string {
  return names.map((name) => name?.trim()).find(Boolean) ?? '';
}

/** A letter with its accents, a flag, or an emoji with all that is joined to it. */
const SIGN = /^(?:\p{RI}{2}|.(?:[\p{M}\p{EMod}]|\u200D.)*)/su;

/** The first letters of the first and the last word. Empty without a name. */
export function getInitials(...names: readonly (string | null | undefined)[]): string {
  const words = chooseName(names).split(/\s+/);
  const chosen = words.length > 1 ? [words[0], words[words.length - 1]] : words;
  return chosen
    .map((word) => SIGN.exec(word)?.[0] ?? '')
    .join('')
    .toLocaleUpperCase();
}
