import type { TextTable } from './TextTable';

export const settingsTexts = {
  // For screen readers: the keys for the year of birth
  delete_digit: {
    en: 'Delete the last digit',
    de: 'Letzte Ziffer löschen',
    fr: 'Effacer le dernier chiffre',
    it: "Cancella l'ultima cifra",
    es: 'Borrar la última cifra',
  },
  // Reviews are on, but the player or the browser doesn't allow notifications
  reviews_without_reminders: {
    en: "Reviews are on. This device allows no reminders: you'll find what is due on the home screen.",
    de: 'Wiederholungen sind an. Dieses Gerät erlaubt keine Erinnerungen: Was fällig ist, steht auf der Startseite.',
    fr: "Les révisions sont activées. Cet appareil n'autorise pas les rappels\u00a0: l'accueil montre ce qui est à revoir.",
    it: 'I ripassi sono attivi. Questo dispositivo non consente promemoria: trovi cosa ripassare nella schermata iniziale.',
    es: 'Los repasos están activados. Este dispositivo no permite recordatorios: en la pantalla de inicio verás qué toca.',
  },
  // The player has switched on notifications that this device will never show
  notifications_refused: {
    en: "This device doesn't allow notifications. You can change that in its settings.",
    de: 'Dieses Gerät erlaubt keine Benachrichtigungen. Das lässt sich in seinen Einstellungen ändern.',
    fr: "Cet appareil n'autorise pas les notifications. Tu peux changer cela dans ses réglages.",
    it: 'Questo dispositivo non consente le notifiche. Puoi cambiarlo nelle sue impostazioni.',
    es: 'Este dispositivo no permite notificaciones. Puedes cambiarlo en sus ajustes.',
  },
  settings_analytics_title: {
    en: 'Help improve the game',
    de: 'Hilf, das Spiel zu verbessern',
    fr: 'Aider à améliorer le jeu',
    it: 'Aiuta a migliorare il gioco',
    es: 'Ayuda a mejorar el juego',
  },
  settings_analytics_subtitle: {
    en: 'Counts what is played, without your name',
    de: 'Zählt, was gespielt wird, ohne deinen Namen',
    fr: 'Compte ce qui est joué, sans ton nom',
    it: 'Conta cosa si gioca, senza il tuo nome',
    es: 'Cuenta lo que se juega, sin tu nombre',
  },
  page_not_loaded: {
    en: 'The page could not be loaded',
    de: 'Die Seite konnte nicht geladen werden',
    fr: "La page n'a pas pu être chargée",
    it: 'Non è stato possibile caricare la pagina',
    es: 'No se ha podido cargar la página',
  },
  // The sources of the data, and the libraries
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
} as const satisfies TextTable;
