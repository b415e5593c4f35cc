import type { TextTable } from './TextTable';

export const gameTexts = {
  // Spoken only: the eye that gives the answer away
  reveal_answer: {
    en: 'Show the answer',
    de: 'Antwort zeigen',
    fr: 'Afficher la réponse',
    it: 'Mostra la risposta',
    es: 'Mostrar la respuesta',
  },
} as const satisfies TextTable;
