import type { InterfaceLanguage } from './localizedString';

/**
 * Texts that the five string tables lack, looked up with `localizedString` like any other.
 * To add one, write a row; the compiler asks for all five languages. A text with a count takes
 * two rows, "_one" and "_other".
 */
export const extraTexts = {
  // Only one window may write the player's data
  second_window_title: {
    en: 'Orbisle is already open in another window',
    de: 'Orbisle ist schon in einem anderen Fenster geöffnet',
    fr: 'Orbisle est déjà ouvert dans une autre fenêtre',
    it: "Orbisle è già aperto in un'altra finestra",
    es: 'Orbisle ya está abierto en otra ventana',
  },
  second_window_message: {
    en: 'Your progress is safe. You can go on here and the other window will stop.',
    de: 'Dein Fortschritt ist sicher. Du kannst hier weiterspielen, dann pausiert das andere Fenster.',
    fr: "Ta progression est en sécurité. Tu peux continuer ici, l'autre fenêtre s'arrêtera.",
    it: "I tuoi progressi sono al sicuro. Puoi continuare qui: l'altra finestra si fermerà.",
    es: 'Tu progreso está a salvo. Puedes seguir aquí y la otra ventana se detendrá.',
  },
  second_window_take_over: {
    en: 'Play here',
    de: 'Hier spielen',
    fr: 'Jouer ici',
    it: 'Gioca qui',
    es: 'Jugar aquí',
  },

  // The string tables have one form for all lengths of a streak, which is wrong for the first day
  streak_sheet_at_risk_one: {
    en: 'Play one round today to keep your 1-day streak',
    de: 'Spiel heute eine Runde, um deine 1-Tages-Serie zu halten',
    fr: "Joue une manche aujourd'hui pour garder ta série d'un jour",
    it: 'Gioca un round oggi per mantenere la tua serie di 1 giorno',
    es: 'Juega una ronda hoy para mantener tu racha de 1 día',
  },

  // The first start fails without a connection or without room on the device
  map_not_installed: {
    en: 'The map data could not be installed.',
    de: 'Die Kartendaten konnten nicht installiert werden.',
    fr: "Les données de la carte n'ont pas pu être installées.",
    it: 'Non è stato possibile installare i dati della mappa.',
    es: 'No se han podido instalar los datos del mapa.',
  },
  places_not_loaded: {
    en: 'The places could not be loaded.',
    de: 'Die Orte konnten nicht geladen werden.',
    fr: "Les lieux n'ont pas pu être chargés.",
    it: 'Non è stato possibile caricare le località.',
    es: 'No se han podido cargar las ubicaciones.',
  },

  // The device has no room left
  progress_not_saved: {
    en: "Your progress can't be saved right now. Please free some space on this device.",
    de: 'Dein Fortschritt kann gerade nicht gespeichert werden. Bitte schaffe Platz auf diesem Gerät.',
    fr: "Ta progression ne peut pas être enregistrée pour l'instant. Libère de l'espace sur cet appareil.",
    it: 'Al momento non è possibile salvare i tuoi progressi. Libera spazio su questo dispositivo.',
    es: 'Ahora mismo no se puede guardar tu progreso. Libera espacio en este dispositivo.',
  },

  // Asked before the player's data is given up
  reset_database_question: {
    en: 'All profiles and their progress on this device will be lost. Do you really want to start over?',
    de: 'Alle Profile und ihr Fortschritt auf diesem Gerät gehen verloren. Möchtest du wirklich neu anfangen?',
    fr: 'Tous les profils et leur progression sur cet appareil seront perdus. Veux-tu vraiment repartir de zéro ?',
    it: 'Tutti i profili e i loro progressi su questo dispositivo andranno persi. Vuoi davvero ricominciare da zero?',
    es: 'Se perderán todos los perfiles y su progreso en este dispositivo. ¿Seguro que quieres empezar de cero?',
  },

  // Spoken only: the keys of the year of birth
  delete_digit: {
    en: 'Delete the last digit',
    de: 'Letzte Ziffer löschen',
    fr: 'Effacer le dernier chiffre',
    it: "Cancella l'ultima cifra",
    es: 'Borrar la última cifra',
  },

  // Spoken only: the eye that gives the answer away
  reveal_answer: {
    en: 'Show the answer',
    de: 'Antwort zeigen',
    fr: 'Afficher la réponse',
    it: 'Mostra la risposta',
    es: 'Mostrar la respuesta',
  },

  // Where the data and the libraries come from
  about_data_sources: {
    en: 'Data sources',
    de: 'Datenquellen',
    fr: 'Sources des données',
    it: 'Fonti dei dati',
    es: 'Fuentes de los datos',
  },
  about_licenses: {
    en: 'Open-source licenses',
    de: 'Open-Source-Lizenzen',
    fr: 'Licences open source',
    it: 'Licenze open source',
    es: 'Licencias de código abierto',
  },

  // Features that have no back end yet
  backup_unavailable: {
    en: "Backup isn't available yet",
    de: 'Die Datensicherung ist noch nicht verfügbar',
    fr: "La sauvegarde n'est pas encore disponible",
    it: 'Il backup non è ancora disponibile',
    es: 'La copia de seguridad todavía no está disponible',
  },
  online_unavailable: {
    en: "Online games aren't available yet",
    de: 'Online-Spiele sind noch nicht verfügbar',
    fr: 'Les parties en ligne ne sont pas encore disponibles',
    it: 'Le partite online non sono ancora disponibili',
    es: 'Las partidas en línea todavía no están disponibles',
  },
  feedback_unavailable: {
    en: "Feedback can't be sent yet",
    de: 'Feedback kann noch nicht gesendet werden',
    fr: "L'envoi d'avis n'est pas encore possible",
    it: 'Non è ancora possibile inviare feedback',
    es: 'Todavía no se pueden enviar comentarios',
  },
} as const satisfies Record<string, Record<InterfaceLanguage, string>>;
