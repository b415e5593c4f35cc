import { random } from '@/platform/clock';

const words = (text: string) => text.trim().split(/\s+/);

/** The names are English in every language of the interface. */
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

const pick = (list: readonly string[]) => list[Math.floor(random() * list.length)];

/** A friendly name such as "Swift Falcon". */
export const generateAnonymousName = () => `${pick(ADJECTIVES)} ${pick(NOUNS)}`;

const DRAWS = 10;

/** One that fits; should none do, the last one is cut. */
export function pickSuggestedName(maxLength: number): string {
  for (let draw = 0; draw < DRAWS; draw++) {
    const name = generateAnonymousName();
    if (name.length <= maxLength) return name;
  }
  return generateAnonymousName().slice(0, maxLength).trim();
}
