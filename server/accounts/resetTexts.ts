/** The texts of mails about an account, and of the page that their links open. */
export const resetTexts = {
  en: {
    subject: 'Reset your Orbisle password',
    mail: 'Open this link to choose a new password. It works for one hour.\n\n{{link}}\n\nIf you didn’t ask for it, there is nothing to do: your password stays as it is.',
    title: 'New password',
    password: 'New password, at least 8 characters',
    button: 'Save',
    tooShort: 'The password needs at least 8 characters.',
    done: 'Your new password is saved. You can now log in with it in the app.',
    expired: 'This link no longer works. Please ask for a new one in the app.',
    busy: 'Too many people are signing in right now. Please try again in a minute.',
    movedSubject: 'Your Orbisle account has a new email address',
    movedMail:
      'Your Orbisle account now belongs to another email address.\n\nIf you changed it, there is nothing to do.\n\nIf you didn’t, open this link within a week and choose a new password. The account then has your address again.\n\n{{link}}',
  },
  de: {
    subject: 'Orbisle-Passwort zurücksetzen',
    mail: 'Öffne diesen Link, um ein neues Passwort zu wählen. Er gilt eine Stunde.\n\n{{link}}\n\nFalls du das nicht angefordert hast, musst du nichts tun: Dein Passwort bleibt, wie es ist.',
    title: 'Neues Passwort',
    password: 'Neues Passwort, mindestens 8 Zeichen',
    button: 'Speichern',
    tooShort: 'Das Passwort braucht mindestens 8 Zeichen.',
    done: 'Dein neues Passwort ist gespeichert. Du kannst dich damit jetzt in der App anmelden.',
    expired: 'Dieser Link gilt nicht mehr. Bitte fordere in der App einen neuen an.',
    busy: 'Gerade melden sich zu viele Leute an. Bitte versuche es in einer Minute noch einmal.',
    movedSubject: 'Dein Orbisle-Konto hat eine neue E-Mail-Adresse',
    movedMail:
      'Dein Orbisle-Konto gehört jetzt zu einer anderen E-Mail-Adresse.\n\nWenn du das geändert hast, musst du nichts tun.\n\nWenn nicht, öffne innerhalb einer Woche diesen Link und wähle ein neues Passwort. Das Konto hat dann wieder deine Adresse.\n\n{{link}}',
  },
  fr: {
    subject: 'Réinitialise ton mot de passe Orbisle',
    mail: 'Ouvre ce lien pour choisir un nouveau mot de passe. Il est valable une heure.\n\n{{link}}\n\nSi tu n’as rien demandé, ne fais rien\u00a0: ton mot de passe reste le même.',
    title: 'Nouveau mot de passe',
    password: 'Nouveau mot de passe, au moins 8 caractères',
    button: 'Enregistrer',
    tooShort: 'Le mot de passe doit contenir au moins 8 caractères.',
    done: 'Ton nouveau mot de passe est enregistré. Tu peux maintenant te connecter dans l’application.',
    expired: 'Ce lien n’est plus valable. Demandes-en un nouveau dans l’application.',
    busy: 'Trop de personnes se connectent en ce moment. Réessaie dans une minute.',
    movedSubject: 'Ton compte Orbisle a une nouvelle adresse e-mail',
    movedMail:
      'Ton compte Orbisle est maintenant lié à une autre adresse e-mail.\n\nSi ce changement vient de toi, tu n’as rien à faire.\n\nSinon, ouvre ce lien dans la semaine et choisis un nouveau mot de passe. Le compte retrouvera alors ton adresse.\n\n{{link}}',
  },
  it: {
    subject: 'Reimposta la tua password di Orbisle',
    mail: 'Apri questo link per scegliere una nuova password. Vale un’ora.\n\n{{link}}\n\nSe non l’hai chiesto tu, non devi fare nulla: la tua password resta com’è.',
    title: 'Nuova password',
    password: 'Nuova password, almeno 8 caratteri',
    button: 'Salva',
    tooShort: 'La password deve avere almeno 8 caratteri.',
    done: 'La nuova password è salvata. Ora puoi usarla per accedere nell’app.',
    expired: 'Questo link non vale più. Chiedine uno nuovo nell’app.',
    busy: 'In questo momento accedono troppe persone. Riprova tra un minuto.',
    movedSubject: 'Il tuo account Orbisle ha un nuovo indirizzo email',
    movedMail:
      'Il tuo account Orbisle è ora collegato a un altro indirizzo email.\n\nSe l’hai cambiato tu, non devi fare nulla.\n\nAltrimenti apri questo link entro una settimana e scegli una nuova password. L’account avrà di nuovo il tuo indirizzo.\n\n{{link}}',
  },
  es: {
    subject: 'Restablece tu contraseña de Orbisle',
    mail: 'Abre este enlace para elegir una nueva contraseña. Vale durante una hora.\n\n{{link}}\n\nSi no lo has pedido, no tienes que hacer nada: tu contraseña sigue igual.',
    title: 'Nueva contraseña',
    password: 'Nueva contraseña, al menos 8 caracteres',
    button: 'Guardar',
    tooShort: 'La contraseña necesita al menos 8 caracteres.',
    done: 'Tu nueva contraseña está guardada. Ya puedes iniciar sesión con ella en la aplicación.',
    expired: 'Este enlace ya no vale. Pide uno nuevo en la aplicación.',
    busy: 'Ahora mismo hay demasiada gente iniciando sesión. Inténtalo de nuevo en un minuto.',
    movedSubject: 'Tu cuenta de Orbisle tiene un correo nuevo',
    movedMail:
      'Tu cuenta de Orbisle está ahora vinculada a otro correo.\n\nSi lo has cambiado tú, no tienes que hacer nada.\n\nSi no, abre este enlace en el plazo de una semana y elige una nueva contraseña. La cuenta volverá a tener tu correo.\n\n{{link}}',
  },
};

/**
 * Follows from the keys of the texts, so a new language needs only its own block there. The block
 * must have every field, because the reset code reads fields for whichever language comes. Both
 * mails need {{link}} exactly once: only the first is replaced, and without it the mail would go
 * out with no link. The texts also repeat numbers that are set elsewhere: one hour and one week
 * are the lives of the two links, and 8 characters is the shortest password. Whoever changes one
 * of those must change the sentences in all languages.
 */
export type ResetLanguage = keyof typeof resetTexts;

/**
 * Turns whatever a caller or an address gives into a key that surely has texts. Only exact keys
 * count: "de" stays "de", while "DE", "de-AT", an empty string and undefined all become "en".
 * Looking at own keys matters, because a plain lookup of "toString" would find an inherited
 * function and the page would show no texts. The result is written into the mailed link as it is,
 * which works because it can only be one of the short keys. The page reads it back from there, and
 * its form posts to the same address, so the answer keeps the mail's language.
 */
export const toLanguage = (code: string | undefined): ResetLanguage =>
  code && Object.hasOwn(resetTexts, code) ? (code as ResetLanguage) : 'en';
