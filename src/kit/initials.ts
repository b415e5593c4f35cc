/** The first name that says something, blanks cut off. */
function chooseName(names: readonly (string | null | undefined)[]): string {
  return names.map((name) => name?.trim()).find(Boolean) ?? '';
}

/** First letters of the first and the last word; none without a name. */
export function getInitials(...names: readonly (string | null | undefined)[]): string {
  const words = chooseName(names).split(/\s+/);
  const chosen = words.length > 1 ? [words[0], words[words.length - 1]] : words;
  // A letter may take several code units.
  return chosen
    .map((word) => [...word][0] ?? '')
    .join('')
    .toLocaleUpperCase();
}
