/** Names that the app gives by itself, in all its languages: the device may have spoken another one back then. */
const DEFAULT_USERNAMES: readonly string[] = [
  'User 1',
  'Default User',
  'Nutzer 1',
  'Standardnutzer',
  'Utilisateur 1',
  'Utilisateur par defaut',
  'Utente 1',
  'Utente predefinito',
  'Usuario 1',
  'Usuario predeterminado',
];

/** Whether the player still has to choose a name. */
export function isDefaultUsername(name: string | null | undefined): boolean {
  return typeof name === 'string' && DEFAULT_USERNAMES.includes(name.trim());
}
