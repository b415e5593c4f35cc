import type { InterfaceLanguage } from '../localizedString';

/** Keys to their texts. A text with a count takes two rows, "_one" and "_other". */
export type TextTable = Record<string, Record<InterfaceLanguage, string>>;
