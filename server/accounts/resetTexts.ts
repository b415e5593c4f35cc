/** What the mail for a new password and the page behind its link say. */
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
  },
  fr: {
    subject: 'Réinitialise ton mot de passe Orbisle',
    mail: 'Ouvre ce lien pour choisir un nouveau mot de passe. Il est valable une heure.\n\n{{link}}\n\nSi tu n’as rien demandé, ne fais rien : ton mot de passe reste le même.',
    title: 'Nouveau mot de passe',
    password: 'Nouveau mot de passe, au moins 8 caractères',
    button: 'Enregistrer',
    tooShort: 'Le mot de passe doit contenir au moins 8 caractères.',
    done: 'Ton nouveau mot de passe est enregistré. Tu peux maintenant te connecter dans l’application.',
    expired: 'Ce lien n’est plus valable. Demandes-en un nouveau dans l’application.',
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
  },
};

export type ResetLanguage = keyof typeof resetTexts;

export const toLanguage = (code: string | undefined): ResetLanguage =>
  code && Object.hasOwn(resetTexts, code) ? (code as ResetLanguage) : 'en';
