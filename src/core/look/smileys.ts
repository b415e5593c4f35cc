/** Addresses of the smileys by file name. Scripts outside the bundler have none. */
const files: Readonly<Record<string, string>> = import.meta.env
  ? import.meta.glob('../../assets/smileys/*.svg', { eager: true, query: '?url', import: 'default' })
  : {};

/** The smiley of a combined score from 1 to 24; none for any other score. */
export function getSmiley(score: number): string | undefined {
  return files[`../../assets/smileys/smiley_bracket_${score}.svg`];
}
