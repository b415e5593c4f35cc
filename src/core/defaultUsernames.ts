/** The names that the app gives to new profiles, in all its languages, because the language may have changed since. */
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

/** Whether the player hasn't chosen a name yet. */
export function isDefaultUsername(name: string | null | undefined): boolean {
  return typeof name === 'string' && DEFAULT_USERNAMES.includes(name.trim());
}
