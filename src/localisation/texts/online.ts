import type { TextTable } from './TextTable';

export const onlineTexts = {
  online_unavailable: {
    en: "Online games aren't available yet",
    de: 'Online-Spiele sind noch nicht verfügbar',
    fr: 'Les parties en ligne ne sont pas encore disponibles',
    it: 'Le partite online non sono ancora disponibili',
    es: 'Las partidas en línea todavía no están disponibles',
  },
} as const satisfies TextTable;
