import type { TextTable } from './TextTable';

/** What the server answers; it sends only the keys. */
export const cloudTexts = {
  cloud_wrong_credentials: {
    en: 'The email address or the password is wrong.',
    de: 'Die E-Mail-Adresse oder das Passwort ist falsch.',
    fr: "L'adresse e-mail ou le mot de passe est incorrect.",
    it: "L'indirizzo email o la password non sono corretti.",
    es: 'El correo o la contraseña no son correctos.',
  },
  cloud_email_in_use: {
    en: 'Another account already uses this email address.',
    de: 'Diese E-Mail-Adresse gehört schon zu einem anderen Konto.',
    fr: 'Un autre compte utilise déjà cette adresse e-mail.',
    it: 'Un altro account usa già questo indirizzo email.',
    es: 'Otra cuenta ya usa este correo.',
  },
  cloud_password_too_short: {
    en: 'The password needs at least 8 characters.',
    de: 'Das Passwort braucht mindestens 8 Zeichen.',
    fr: 'Le mot de passe doit contenir au moins 8 caractères.',
    it: 'La password deve avere almeno 8 caratteri.',
    es: 'La contraseña necesita al menos 8 caracteres.',
  },
  cloud_too_many_tries: {
    en: 'Too many tries. Please wait a while.',
    de: 'Zu viele Versuche. Bitte warte eine Weile.',
    fr: "Trop d'essais. Attends un moment.",
    it: "Troppi tentativi. Aspetta un po'.",
    es: 'Demasiados intentos. Espera un rato.',
  },
  cloud_mail_unavailable: {
    en: "The email can't be sent right now. Please try again later.",
    de: 'Die E-Mail kann gerade nicht gesendet werden. Bitte versuche es später noch einmal.',
    fr: "L'e-mail ne peut pas être envoyé pour le moment. Réessaie plus tard.",
    it: "In questo momento non è possibile inviare l'email. Riprova più tardi.",
    es: 'Ahora no se puede enviar el correo. Inténtalo más tarde.',
  },
} as const satisfies TextTable;
