/** Formats by language and decimals, as creating one takes longer than using it. */
const formats = new Map<string, Intl.NumberFormat>();

/** A number by the rules of a language: "4,210", "4.210" or "4 210". */
export function writeNumber(value: number, locale: string, decimals = 0): string {
  // All languages of the interface write small counts alike. The first format takes long, and home has such counts.
  if (decimals === 0 && Number.isInteger(value) && value >= 0 && value < 1000) return String(value);
  const key = `${locale} ${decimals}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.NumberFormat(locale, {
      minimumFractionDigits: decimals,
      maximumFractionDigits: decimals,
    });
    formats.set(key, format);
  }
  return format.format(value);
}
