import type { TextTable } from './TextTable';

export const settingsTexts = {
  // Spoken only: the keys of the year of birth
  delete_digit: {
    en: 'Delete the last digit',
    de: 'Letzte Ziffer löschen',
    fr: 'Effacer le dernier chiffre',
    it: "Cancella l'ultima cifra",
    es: 'Borrar la última cifra',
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
} as const satisfies TextTable;
