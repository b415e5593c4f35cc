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
  cloud_too_many_tries_one: {
    en: 'Too many tries. Please wait a minute.',
    de: 'Zu viele Versuche. Bitte warte eine Minute.',
    fr: "Trop d'essais. Attends une minute.",
    it: 'Troppi tentativi. Aspetta un minuto.',
    es: 'Demasiados intentos. Espera un minuto.',
  },
  cloud_too_many_tries_other: {
    en: 'Too many tries. Please wait {{count}} minutes.',
    de: 'Zu viele Versuche. Bitte warte {{count}} Minuten.',
    fr: "Trop d'essais. Attends {{count}} minutes.",
    it: 'Troppi tentativi. Aspetta {{count}} minuti.',
    es: 'Demasiados intentos. Espera {{count}} minutos.',
  },
  cloud_too_many_tries_network_one: {
    en: 'Too many tries by all who share your internet connection. Please wait a minute.',
    de: 'Zu viele Versuche von allen, die deinen Internetanschluss nutzen. Bitte warte eine Minute.',
    fr: "Trop d'essais depuis la connexion internet que tu partages avec d'autres. Attends une minute.",
    it: 'Troppi tentativi dalla connessione internet che condividi con altri. Aspetta un minuto.',
    es: 'Demasiados intentos desde la conexión a internet que compartes con otros. Espera un minuto.',
  },
  cloud_too_many_tries_network_other: {
    en: 'Too many tries by all who share your internet connection. Please wait {{count}} minutes.',
    de: 'Zu viele Versuche von allen, die deinen Internetanschluss nutzen. Bitte warte {{count}} Minuten.',
    fr: "Trop d'essais depuis la connexion internet que tu partages avec d'autres. Attends {{count}} minutes.",
    it: 'Troppi tentativi dalla connessione internet che condividi con altri. Aspetta {{count}} minuti.',
    es: 'Demasiados intentos desde la conexión a internet que compartes con otros. Espera {{count}} minutos.',
  },
  cloud_busy: {
    en: 'Too many people are signing in right now. Please try again in a minute.',
    de: 'Gerade melden sich zu viele an. Bitte versuche es in einer Minute noch einmal.',
    fr: 'Trop de personnes se connectent en ce moment. Réessaie dans une minute.',
    it: 'In questo momento accedono troppe persone. Riprova tra un minuto.',
    es: 'Ahora mismo hay demasiada gente iniciando sesión. Inténtalo de nuevo en un minuto.',
  },
  cloud_mail_unavailable: {
    en: "The email can't be sent right now. Please try again later.",
    de: 'Die E-Mail kann gerade nicht gesendet werden. Bitte versuche es später noch einmal.',
    fr: "L'e-mail ne peut pas être envoyé pour le moment. Réessaie plus tard.",
    it: "In questo momento non è possibile inviare l'email. Riprova più tardi.",
    es: 'Ahora no se puede enviar el correo. Inténtalo más tarde.',
  },
} as const satisfies TextTable;
