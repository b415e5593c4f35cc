/** The addresses of the smileys by file name. Empty in scripts that run without the bundler. */
const files: Readonly<Record<string, string>> = import.meta.env
  ? import.meta.glob('../../assets/smileys/*.svg', { eager: true, query: '?url', import: 'default' })
  : {};

/** The smiley of a score from 1 to 24, otherwise undefined. */
export function getSmiley(score: number): string | undefined {
  return files[`../../assets/smileys/smiley_bracket_${score}.svg`];
}
