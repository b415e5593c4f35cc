/** The first name that isn't empty, without spaces around it. */
function chooseName(names: readonly (string | null | undefined)[]): string {
  return names.map((name) => name?.trim()).find(Boolean) ?? '';
}

/** The first letters of the first and the last word. Empty without a name. */
export function getInitials(...names: readonly (string | null | undefined)[]): string {
  const words = chooseName(names).split(/\s+/);
  const chosen = words.length > 1 ? [words[0], words[words.length - 1]] : words;
  // Some letters consist of several code units.
  return chosen
    .map((word) => [...word][0] ?? '')
    .join('')
    .toLocaleUpperCase();
}
