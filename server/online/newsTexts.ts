export type NewsKind = 'joined' | 'newRound' | 'liveRound' | 'lastToPlay' | 'roundOver';

/** Title and message of each notice. */
type Texts = Record<NewsKind, [title: string, message: string]>;

const en: Texts = {
  joined: ['{{name}} joined your game', 'Start a round when you are ready.'],
  newRound: ['New round', '{{name}} has started a round. It’s your turn!'],
  liveRound: ['A live round is starting', '{{name}} is playing right now. Join in!'],
  lastToPlay: ['Everyone else has played', 'Your round with {{name}} is waiting for you.'],
  roundOver: ['The round is over', 'See how you did against {{name}}.'],
};

const de: Texts = {
  joined: ['{{name}} ist deinem Spiel beigetreten', 'Starte eine Runde, wann du magst.'],
  newRound: ['Neue Runde', '{{name}} hat eine Runde gestartet. Du bist dran!'],
  liveRound: ['Eine Live-Runde beginnt', '{{name}} spielt gerade. Mach mit!'],
  lastToPlay: ['Nur du fehlst noch', 'Deine Runde mit {{name}} wartet auf dich.'],
  roundOver: ['Die Runde ist vorbei', 'Sieh nach, wie du gegen {{name}} abgeschnitten hast.'],
};

const fr: Texts = {
  joined: ['{{name}} a rejoint ta partie', 'Lance un tour quand tu veux.'],
  newRound: ['Nouveau tour', '{{name}} a lancé un tour. À toi de jouer\u00a0!'],
  liveRound: ['Un tour en direct commence', '{{name}} joue en ce moment. Rejoins la partie\u00a0!'],
  lastToPlay: ['Il ne manque que toi', 'Ton tour avec {{name}} t’attend.'],
  roundOver: ['Le tour est terminé', 'Découvre ton résultat face à {{name}}.'],
};

const it: Texts = {
  joined: ['{{name}} partecipa alla tua partita', 'Inizia un round quando vuoi.'],
  newRound: ['Nuovo round', '{{name}} ha iniziato un round. Tocca a te!'],
  liveRound: ['Inizia un round dal vivo', '{{name}} sta giocando adesso. Partecipa!'],
  lastToPlay: ['Manchi solo tu', 'Il tuo round con {{name}} ti aspetta.'],
  roundOver: ['Il round è finito', 'Scopri com’è andata contro {{name}}.'],
};

const es: Texts = {
  joined: ['{{name}} se ha unido a tu partida', 'Empieza una ronda cuando quieras.'],
  newRound: ['Nueva ronda', '{{name}} ha empezado una ronda. ¡Te toca!'],
  liveRound: ['Empieza una ronda en directo', '{{name}} está jugando ahora. ¡Únete!'],
  lastToPlay: ['Solo faltas tú', 'Tu ronda con {{name}} te espera.'],
  roundOver: ['La ronda ha terminado', 'Mira cómo te ha ido contra {{name}}.'],
};

const languages: Partial<Record<string, Texts>> = { en, de, fr, it, es };

/** The texts in the device's language, or in English when the language is unknown. */
export function getNewsText(
  kind: NewsKind,
  name: string,
  language = 'en',
): { title: string; message: string } {
  const texts = Object.hasOwn(languages, language) ? languages[language] : undefined;
  const [title, message] = (texts ?? en)[kind].map((text) => text.replace('{{name}}', () => name));
  return { title, message };
}
