import type { TextTable } from './TextTable';

export const homeTexts = {
  // The string tables have one form for all lengths of a streak, which is wrong for the first day
  streak_sheet_at_risk_one: {
    en: 'Play one round today to keep your 1-day streak',
    de: 'Spiel heute eine Runde, um deine 1-Tages-Serie zu halten',
    fr: "Joue une manche aujourd'hui pour garder ta série d'un jour",
    it: 'Gioca un round oggi per mantenere la tua serie di 1 giorno',
    es: 'Juega una ronda hoy para mantener tu racha de 1 día',
  },
  // The reminder of a day with one review
  repetition_notification_body_one: {
    en: '1 review due in your active categories.',
    de: 'In deinen aktiven Kategorien fällig: 1',
    fr: 'À réviser dans vos catégories actives : 1',
    it: 'Da ripassare nelle tue categorie attive: 1',
    es: 'Repasos pendientes en tus categorías activas: 1',
  },
  // Shown after copying an invitation or a result, on devices without a sheet for sharing
  share_copied: {
    en: 'Link copied',
    de: 'Link kopiert',
    fr: 'Lien copié',
    it: 'Link copiato',
    es: 'Enlace copiado',
  },
  // For screen readers: leaves a page of the account sheet
  account_back: { en: 'Back', de: 'Zurück', fr: 'Retour', it: 'Indietro', es: 'Atrás' },
} as const satisfies TextTable;
