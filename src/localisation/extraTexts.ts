import type { InterfaceLanguage } from './localizedString';

/**
 * Texts that the five string tables lack, looked up with `localizedString` like any other.
 * To add one, write a row; the compiler asks for all five languages. A text with a count takes
 * two rows, "_one" and "_other".
 */
export const extraTexts = {
  second_window_title: {
    en: 'Orbisle is already open in another window',
    de: 'Orbisle ist schon in einem anderen Fenster geöffnet',
    fr: 'Orbisle est déjà ouvert dans une autre fenêtre',
    it: "Orbisle è già aperto in un'altra finestra",
    es: 'Orbisle ya está abierto en otra ventana',
  },
} as const satisfies Record<string, Record<InterfaceLanguage, string>>;
