import type { TextTable } from './TextTable';

export const onlineTexts = {
  online_error_no_locations: {
    en: 'No locations match your settings',
    de: 'Keine Orte passen zu deinen Einstellungen',
    fr: 'Aucun lieu ne correspond à tes réglages',
    it: 'Nessun luogo corrisponde alle tue impostazioni',
    es: 'Ningún lugar coincide con tus ajustes',
  },
  online_error_game_full: {
    en: 'This game is full: {{most}} players are in it',
    de: 'Dieses Spiel ist voll: {{most}} spielen schon mit',
    fr: 'Cette partie est complète\u00a0: {{most}} joueurs y participent',
    it: 'Questa partita è al completo: ci sono già {{most}} giocatori',
    es: 'Esta partida está completa: ya juegan {{most}}',
  },
  online_notice_game_over: {
    en: 'This game is already over',
    de: 'Dieses Spiel ist schon vorbei',
    fr: 'Cette partie est déjà terminée',
    it: 'Questa partita è già finita',
    es: 'Esta partida ya ha terminado',
  },
  online_previous_question: {
    en: 'Previous question',
    de: 'Vorige Frage',
    fr: 'Question précédente',
    it: 'Domanda precedente',
    es: 'Pregunta anterior',
  },
} as const satisfies TextTable;
