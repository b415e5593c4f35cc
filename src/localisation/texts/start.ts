import type { TextTable } from './TextTable';

export const startTexts = {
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
  // Nothing can be stored
  storage_forbidden: {
    en: "This browser isn't allowed to store anything for Orbisle. Please allow cookies and site data for this page.",
    de: 'Dieser Browser darf für Orbisle nichts speichern. Bitte erlaube Cookies und Websitedaten für diese Seite.',
    fr: "Ce navigateur n'a pas le droit d'enregistrer les données d'Orbisle. Autorise les cookies et les données de site pour cette page.",
    it: 'Questo browser non può salvare nulla per Orbisle. Consenti i cookie e i dati dei siti per questa pagina.',
    es: 'Este navegador no puede guardar nada para Orbisle. Permite las cookies y los datos de sitios para esta página.',
  },
  storage_full: {
    en: 'Your device has no room left for the map. Please delete something that you no longer need.',
    de: 'Auf deinem Gerät ist kein Platz mehr für die Karte. Bitte lösche etwas, das du nicht mehr brauchst.',
    fr: "Il n'y a plus de place pour la carte sur ton appareil. Supprime quelque chose dont tu n'as plus besoin.",
    it: "Sul tuo dispositivo non c'è più spazio per la mappa. Elimina qualcosa che non ti serve più.",
    es: 'En tu dispositivo no queda sitio para el mapa. Borra algo que ya no necesites.',
  },
  // The first start can't load the places
  start_needs_connection: {
    en: 'There is no connection. Orbisle needs one for its first start and will go on as soon as it is back.',
    de: 'Es gibt keine Verbindung. Orbisle braucht sie für den ersten Start und macht weiter, sobald sie wieder da ist.',
    fr: "Il n'y a pas de connexion. Orbisle en a besoin pour son premier démarrage et continuera dès qu'elle reviendra.",
    it: "Non c'è connessione. Orbisle ne ha bisogno per il primo avvio e proseguirà appena tornerà.",
    es: 'No hay conexión. Orbisle la necesita para su primer inicio y seguirá en cuanto vuelva.',
  },
  // In Safari, which deletes what it stored after a week without a visit
  home_screen_title: {
    en: 'Keep your progress',
    de: 'Behalte deinen Fortschritt',
    fr: 'Garde ta progression',
    it: 'Conserva i tuoi progressi',
    es: 'Conserva tu progreso',
  },
  home_screen_reason: {
    en: 'After a week without a visit, Safari deletes what you have learnt here. On the home screen it stays.',
    de: 'Safari löscht nach einer Woche ohne Besuch, was du hier gelernt hast. Auf dem Home-Bildschirm bleibt es.',
    fr: "Safari efface ce que tu as appris ici après une semaine sans visite. Sur l'écran d'accueil, tout reste.",
    it: 'Safari cancella ciò che hai imparato qui dopo una settimana senza visite. Nella schermata Home rimane.',
    es: 'Safari borra lo que has aprendido aquí tras una semana sin visitas. En la pantalla de inicio se conserva.',
  },
  home_screen_steps: {
    en: '1. Save your progress in the cloud and copy its credentials.\n2. Press the share button, then "Add to Home Screen".\n3. Open Orbisle there and paste the credentials.',
    de: '1. Speichere deinen Fortschritt in der Cloud und kopiere die Zugangsdaten.\n2. Tippe auf "Teilen", dann auf "Zum Home-Bildschirm".\n3. Öffne Orbisle dort und füge die Zugangsdaten ein.',
    fr: '1. Enregistre ta progression dans le cloud et copie les identifiants.\n2. Touche "Partager", puis "Sur l\'écran d\'accueil".\n3. Ouvre Orbisle là-bas et colle les identifiants.',
    it: '1. Salva i tuoi progressi nel cloud e copia le credenziali.\n2. Tocca "Condividi", poi "Aggiungi alla schermata Home".\n3. Apri Orbisle da lì e incolla le credenziali.',
    es: '1. Guarda tu progreso en la nube y copia las credenciales.\n2. Toca "Compartir" y luego "Añadir a pantalla de inicio".\n3. Abre Orbisle desde allí y pega las credenciales.',
  },
  // At the first start from the home screen: the title, and what stands above a field for the credentials
  home_screen_question: {
    en: 'Have you already played in Safari?',
    de: 'Hast du schon in Safari gespielt?',
    fr: 'Tu as déjà joué dans Safari\u00a0?',
    it: 'Hai già giocato in Safari?',
    es: '¿Ya has jugado en Safari?',
  },
  home_screen_import: {
    en: 'Open Orbisle there, choose "Keep your progress" in its settings and paste the copied credentials here.',
    de: 'Öffne Orbisle dort, wähle in seinen Einstellungen "Behalte deinen Fortschritt" und füge die kopierten Zugangsdaten hier ein.',
    fr: 'Ouvre Orbisle là-bas, choisis "Garde ta progression" dans ses réglages et colle ici les identifiants copiés.',
    it: 'Apri lì Orbisle, scegli "Conserva i tuoi progressi" nelle sue impostazioni e incolla qui le credenziali copiate.',
    es: 'Abre Orbisle allí, elige "Conserva tu progreso" en sus ajustes y pega aquí las credenciales copiadas.',
  },
  paste_credentials: {
    en: 'Paste credentials',
    de: 'Zugangsdaten einfügen',
    fr: 'Coller les identifiants',
    it: 'Incolla le credenziali',
    es: 'Pegar credenciales',
  },
  // Shown instead of a screen
  screen_not_loaded: {
    en: "This part of Orbisle isn't on your device yet. It will open as soon as there is a connection.",
    de: 'Dieser Teil von Orbisle ist noch nicht auf deinem Gerät. Sobald es eine Verbindung gibt, öffnet er sich.',
    fr: "Cette partie d'Orbisle n'est pas encore sur ton appareil. Elle s'ouvrira dès qu'il y aura une connexion.",
    it: 'Questa parte di Orbisle non è ancora sul tuo dispositivo. Si aprirà appena ci sarà una connessione.',
    es: 'Esta parte de Orbisle aún no está en tu dispositivo. Se abrirá en cuanto haya conexión.',
  },
  // Shown instead of a map
  map_missing_graphics: {
    en: "This browser can't draw maps: it has no WebGL2. An update or another browser helps; on an iPhone, switch off Lockdown Mode for this page.",
    de: 'Dieser Browser kann keine Karten zeichnen: Ihm fehlt WebGL2. Ein Update oder ein anderer Browser hilft; auf einem iPhone schalte den Blockierungsmodus für diese Seite aus.',
    fr: 'Ce navigateur ne peut pas dessiner de cartes\u00a0: il lui manque WebGL2. Une mise à jour ou un autre navigateur suffit\u00a0; sur un iPhone, désactive le mode Isolement pour cette page.',
    it: 'Questo browser non può disegnare le mappe: gli manca WebGL2. Basta un aggiornamento o un altro browser; su iPhone disattiva la modalità di isolamento per questa pagina.',
    es: 'Este navegador no puede dibujar mapas: le falta WebGL2. Basta una actualización u otro navegador; en un iPhone, desactiva el modo de aislamiento para esta página.',
  },
  map_missing_library: {
    en: "The map couldn't be loaded. It will appear as soon as there is a connection.",
    de: 'Die Karte konnte nicht geladen werden. Sobald es eine Verbindung gibt, erscheint sie.',
    fr: "La carte n'a pas pu être chargée. Elle apparaîtra dès qu'il y aura une connexion.",
    it: 'Non è stato possibile caricare la mappa. Apparirà appena ci sarà una connessione.',
    es: 'No se ha podido cargar el mapa. Aparecerá en cuanto haya conexión.',
  },
  progress_not_opened: {
    en: "Your progress could not be opened. It's still on this device.",
    de: 'Dein Fortschritt konnte nicht geöffnet werden. Er ist noch auf diesem Gerät.',
    fr: "Ta progression n'a pas pu être ouverte. Elle est toujours sur cet appareil.",
    it: 'Non è stato possibile aprire i tuoi progressi. Sono ancora su questo dispositivo.',
    es: 'No se ha podido abrir tu progreso. Sigue en este dispositivo.',
  },
  // The device has no room left
  progress_not_saved: {
    en: "Your progress can't be saved right now. Please free up some space on this device.",
    de: 'Dein Fortschritt kann gerade nicht gespeichert werden. Bitte schaffe Platz auf diesem Gerät.',
    fr: "Ta progression ne peut pas être enregistrée pour l'instant. Libère de l'espace sur cet appareil.",
    it: 'Al momento non è possibile salvare i tuoi progressi. Libera spazio su questo dispositivo.',
    es: 'Ahora mismo no se puede guardar tu progreso. Libera espacio en este dispositivo.',
  },
  // Asked before the player's data are deleted
  reset_database_question: {
    en: 'You start over, without the profiles on this device and their progress. You can bring them back in the settings later.',
    de: 'Du fängst neu an, ohne die Profile auf diesem Gerät und ihren Fortschritt. Du kannst sie später in den Einstellungen zurückholen.',
    fr: 'Tu repars de zéro, sans les profils de cet appareil ni leur progression. Tu pourras les récupérer plus tard dans les réglages.',
    it: 'Ricominci da zero, senza i profili di questo dispositivo e i loro progressi. Potrai recuperarli in seguito nelle impostazioni.',
    es: 'Empiezas de cero, sin los perfiles de este dispositivo ni su progreso. Podrás recuperarlos más tarde en los ajustes.',
  },
  // In the settings, after such a reset
  former_progress: {
    en: 'Bring back earlier progress',
    de: 'Früheren Fortschritt zurückholen',
    fr: 'Récupérer la progression précédente',
    it: 'Recupera i progressi precedenti',
    es: 'Recuperar el progreso anterior',
  },
  former_progress_question: {
    en: 'Your earlier profiles come back with everything they had learnt. Your current progress is kept here in their place, so you can switch back.',
    de: 'Die Profile von damals kommen mit allem zurück, was sie gelernt hatten. Dein jetziger Fortschritt nimmt hier ihren Platz ein, du kannst also wieder wechseln.',
    fr: "Les profils d'alors reviennent avec tout ce qu'ils avaient appris. Ta progression actuelle prend leur place ici\u00a0: tu pourras donc revenir en arrière.",
    it: 'I profili di allora tornano con tutto ciò che avevano imparato. I tuoi progressi attuali prendono il loro posto qui, così potrai tornare indietro.',
    es: 'Los perfiles de entonces vuelven con todo lo que habían aprendido. Tu progreso actual ocupa su lugar aquí, así que podrás volver atrás.',
  },
} as const satisfies TextTable;
