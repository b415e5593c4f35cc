import type { TextTable } from './TextTable';

export const gameTexts = {
  // For screen readers: the eye button that reveals the answer
  reveal_answer: {
    en: 'Show the answer',
    de: 'Antwort zeigen',
    fr: 'Afficher la réponse',
    it: 'Mostra la risposta',
    es: 'Mostrar la respuesta',
  },
  // For screen readers: the result of an answer
  answer_right: {
    en: 'Right: {{place}}',
    de: 'Richtig: {{place}}',
    fr: 'Exact\u00a0: {{place}}',
    it: 'Giusto: {{place}}',
    es: 'Correcto: {{place}}',
  },
  answer_close: {
    en: 'Close: {{distance}} from {{place}}',
    de: 'Knapp daneben: {{place}}, {{distance}} entfernt',
    fr: 'Presque\u00a0: {{place}}, à {{distance}}',
    it: 'Quasi: {{place}}, a {{distance}}',
    es: 'Casi: a {{distance}} de {{place}}',
  },
  answer_off: {
    en: '{{distance}} from {{place}}',
    de: '{{place}}: {{distance}} entfernt',
    fr: '{{place}}\u00a0: à {{distance}}',
    it: '{{place}}: a {{distance}}',
    es: 'A {{distance}} de {{place}}',
  },
  answer_wrong: {
    en: 'Wrong, that is {{given}}',
    de: 'Falsch, das ist {{given}}',
    fr: "Faux, c'est {{given}}",
    it: 'Sbagliato, è {{given}}',
    es: 'Incorrecto, es {{given}}',
  },
  answer_missed: {
    en: 'Missed: {{place}}',
    de: 'Verfehlt: {{place}}',
    fr: 'Raté\u00a0: {{place}}',
    it: 'Mancato: {{place}}',
    es: 'Fallaste: {{place}}',
  },
  // For screen readers: what the signs and figures of a round or run stand for
  spoken_right: { en: 'Correct', de: 'Richtig', fr: 'Exact', it: 'Giusto', es: 'Correcto' },
  spoken_wrong: { en: 'Wrong', de: 'Falsch', fr: 'Faux', it: 'Sbagliato', es: 'Incorrecto' },
  spoken_open: { en: 'Remaining', de: 'Offen', fr: 'Restant', it: 'Rimanenti', es: 'Pendientes' },
  spoken_lives: { en: 'Lives', de: 'Leben', fr: 'Vies', it: 'Vite', es: 'Vidas' },
  spoken_streak: { en: 'In a row', de: 'In Folge', fr: "D'affilée", it: 'Di fila', es: 'Seguidas' },
  spoken_time: {
    en: 'Time left',
    de: 'Restzeit',
    fr: 'Temps restant',
    it: 'Tempo rimasto',
    es: 'Tiempo restante',
  },
  spoken_bonus: {
    en: 'Speed bonus',
    de: 'Tempobonus',
    fr: 'Bonus de rapidité',
    it: 'Bonus velocità',
    es: 'Bonus de rapidez',
  },
  spoken_minutes_one: {
    en: '{{count}} minute',
    de: '{{count}} Minute',
    fr: '{{count}} minute',
    it: '{{count}} minuto',
    es: '{{count}} minuto',
  },
  spoken_minutes_other: {
    en: '{{count}} minutes',
    de: '{{count}} Minuten',
    fr: '{{count}} minutes',
    it: '{{count}} minuti',
    es: '{{count}} minutos',
  },
  // On the card of a finished level, with the last category of a continent
  continent_complete: {
    en: '{{continent}} is yours!',
    de: '{{continent}} gehört dir!',
    fr: "{{continent}}, c'est gagné\u00a0!",
    it: '{{continent}}: conquista completata!',
    es: '¡{{continent}} es tuya!',
  },
  // Exactly one million, as the text beside it is plural.
  the_link_num_population_max_one: {
    en: 'Population under {{value}} million',
    de: 'Unter {{value}} Million Einwohner',
    fr: "Moins de {{value}} million d'habitants",
    it: 'Meno di {{value}} milione di abitanti',
    es: 'Menos de {{value}} millón de habitantes',
  },
} as const satisfies TextTable;
