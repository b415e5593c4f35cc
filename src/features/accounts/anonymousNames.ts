import { getLanguage, type InterfaceLanguage } from '@/localisation/localizedString';
import { random } from '@/platform/clock';

const words = (text: string) => text.trim().split(/\s+/);

export const ADJECTIVES: readonly string[] = words(`
  Swift Brave Calm Clever Bright Bold Gentle Happy Lucky Mighty
  Noble Quick Quiet Rapid Sharp Shiny Silent Sleek Smooth Sunny
  Witty Wise Eager Lively Loyal Merry Nimble Proud Sly Spry
  Sturdy Vivid Warm Daring Dapper Cosmic Crisp Curious Dazzling Fearless
  Fierce Frosty Golden Grand Jolly Keen Lofty Lush Mellow Misty
  Plucky Polished Radiant Regal Rosy Royal Rugged Rustic Sandy Scarlet
  Serene Silver Snowy Solar Spirited Stellar Stormy Breezy Cheery Cobalt
  Coral Crimson Dusky Emerald Frosted Gilded Hardy Hazel Ivory Jade
`);

export const NOUNS: readonly string[] = words(`
  Falcon Harbor Otter Badger Bison Cobra Comet Condor Cougar Crane
  Dolphin Eagle Ember Ferret Finch Fox Gazelle Glacier Hawk Heron
  Hornet Ibis Jaguar Kestrel Koala Lark Lemur Leopard Lion Lynx
  Mantis Marten Meadow Meteor Mongoose Moose Narwhal Nebula Ocelot Orca
  Osprey Owl Panther Pelican Penguin Phoenix Puffin Puma Quail Rabbit
  Raccoon Raven Reef Rhino Robin Salmon Seal Shark Sparrow Stag
  Stallion Starling Stingray Stork Summit Swan Tiger Toucan Turtle Viper
  Vulture Walrus Warbler Whale Willow Wolf Wombat Wren Yak Zebra
`);

/** In the other languages all words are masculine, so that any two of them fit together. */
const LOCAL_NAMES: Partial<Record<InterfaceLanguage, { animals: string[]; adjectives: string[] }>> = {
  de: {
    animals: words(`
      Falke Fuchs Luchs Otter Dachs Wolf Adler Pinguin Wal Tiger Panda Bär Igel Rabe Storch Delfin Gepard Kranich
      Papagei Seehund Steinbock Elch Specht Waschbär
    `),
    adjectives: words(`
      Flinker Mutiger Schlauer Kluger Heiterer Wacher Kühner Lustiger Tapferer Goldener Silberner Sonniger
      Stürmischer Fröhlicher Wilder Leiser Stolzer Neugieriger Pfiffiger Weiser
    `),
  },
  fr: {
    animals: words(`
      Faucon Renard Lynx Blaireau Loup Aigle Pingouin Tigre Panda Ours Hérisson Corbeau Dauphin Guépard Perroquet
      Phoque Bouquetin Élan Lion Castor Hibou Puma
    `),
    adjectives: words(`
      Rapide Malin Brave Agile Joyeux Doré Argenté Calme Vaillant Rusé Fier Curieux Futé Hardi Sage Vif Intrépide
      Jovial Solaire Loyal
    `),
  },
  it: {
    animals: words(`
      Falco Lupo Tasso Pinguino Panda Orso Riccio Corvo Delfino Ghepardo Pappagallo Stambecco Leone Castoro Gufo Puma
      Cervo Giaguaro Koala Gabbiano
    `),
    adjectives: words(`
      Veloce Furbo Audace Agile Allegro Dorato Argentato Calmo Coraggioso Fiero Curioso Astuto Saggio Vivace Solare
      Leale Sereno Tenace Ardito Gentile
    `),
  },
  es: {
    animals: words(`
      Halcón Zorro Lince Lobo Tejón Pingüino Tigre Panda Oso Erizo Cuervo Delfín Guepardo Loro León Castor Búho Puma
      Ciervo Jaguar Koala
    `),
    adjectives: words(`
      Veloz Astuto Audaz Ágil Alegre Dorado Plateado Sereno Valiente Fiero Curioso Listo Sabio Vivaz Soleado Leal
      Tenaz Intrépido Noble Gentil
    `),
  },
};

const pick = (list: readonly string[]) => list[Math.floor(random() * list.length)];

/** Makes a friendly name like "Swift Falcon". */
export const generateAnonymousName = () => `${pick(ADJECTIVES)} ${pick(NOUNS)}`;

/** Makes such a name in the language of the interface. */
function generateLocalName(): string {
  const language = getLanguage();
  const names = LOCAL_NAMES[language];
  if (!names) return generateAnonymousName();
  const [animal, adjective] = [pick(names.animals), pick(names.adjectives)];
  return language === 'de' ? `${adjective} ${animal}` : `${animal} ${adjective}`;
}

const DRAWS = 10;

/** Suggests a name that isn't too long. If none fits, the last one is cut. */
export function pickSuggestedName(maxLength: number): string {
  for (let draw = 0; draw < DRAWS; draw++) {
    const name = generateLocalName();
    if (name.length <= maxLength) return name;
  }
  return generateLocalName().slice(0, maxLength).trim();
}
