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
  // For screen readers: how many days of so many have been played for it
  streak_next_shield: {
    en: 'Next shield',
    de: 'Nächster Schild',
    fr: 'Prochain bouclier',
    it: 'Prossimo scudo',
    es: 'Próximo escudo',
  },
  // For screen readers: a day of the streak's week, after its name
  streak_day_kept: { en: 'played', de: 'gespielt', fr: 'joué', it: 'giocato', es: 'jugado' },
  streak_day_shield: {
    en: 'missed, covered by your shield',
    de: 'verpasst, vom Schild ausgeglichen',
    fr: 'manqué, rattrapé par ton bouclier',
    it: 'saltato, coperto dal tuo scudo',
    es: 'perdido, cubierto por tu escudo',
  },
  streak_day_today: {
    en: 'not played yet',
    de: 'noch nicht gespielt',
    fr: 'pas encore joué',
    it: 'non ancora giocato',
    es: 'aún sin jugar',
  },
  streak_day_missed: { en: 'missed', de: 'verpasst', fr: 'manqué', it: 'saltato', es: 'perdido' },
  // The reminder of a day with one review
  repetition_notification_body_one: {
    en: '1 review due in your active categories.',
    de: 'In deinen aktiven Kategorien fällig: 1',
    fr: 'À réviser dans vos catégories actives\u00a0: 1',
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
  // Below the score of a day that could not be sent
  daily_sent_later: {
    en: "No connection. Your score will be sent once you're back online.",
    de: 'Keine Verbindung. Dein Ergebnis wird gesendet, sobald du wieder online bist.',
    fr: 'Pas de connexion. Ton score sera envoyé dès que tu seras de nouveau en ligne.',
    it: 'Nessuna connessione. Il tuo punteggio sarà inviato appena torni online.',
    es: 'Sin conexión. Tu puntuación se enviará cuando vuelvas a estar en línea.',
  },
  daily_sent_too_late: {
    en: "Your last daily challenge couldn't be sent in time, so it doesn't count.",
    de: 'Deine letzte Tageschallenge konnte nicht rechtzeitig gesendet werden und zählt deshalb nicht.',
    fr: "Ton dernier défi du jour n'a pas pu être envoyé à temps\u00a0: il ne compte pas.",
    it: 'La tua ultima sfida giornaliera non è stata inviata in tempo, quindi non conta.',
    es: 'Tu último reto diario no se pudo enviar a tiempo, así que no cuenta.',
  },
  // For screen readers: leaves a page of the account sheet
  account_back: { en: 'Back', de: 'Zurück', fr: 'Retour', it: 'Indietro', es: 'Atrás' },
} as const satisfies TextTable;
