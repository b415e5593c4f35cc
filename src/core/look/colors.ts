/*
 * Defines the palette that the rest of the look is built from. Most colours are literals; a few
 * are derived from a literal while the module loads. It imports nothing else from the app, so
 * modules such as `StyleConstants` can build on it without an import cycle.
 */
import { TinyColor } from '@ctrl/tinycolor';

/**
 * Takes 10 points off the HSL lightness, so white (100%) becomes '#e6e6e6' (90%). The result is
 * six-digit hex in lower case, which has no room for opacity: a translucent colour would come out
 * opaque.
 */
const darker = (color: string) => new TinyColor(color).darken(10).toHexString();
const lighter = (color: string) => new TinyColor(color).lighten(10).toHexString();

/**
 * Left without a type annotation so that `typeof table` keeps the exact names and a misspelt one
 * doesn't compile. The spelling of values is mixed: `LIGHT_GREY` and `PLACEHOLDER_TEXT_LIGHT` are
 * the same grey, yet differ as strings in case.
 */
const table = {
  WHITE: '#ffffff',
  BLACK: '#000000',
  LIGHT_GREY: '#E6E6E6',
  BLUE: '#26ADE4',
  RED: '#D0021B',
  ORANGE: '#E17305',
  ORANGE_TINT: '#FDEBD9',
  ORANGE_DARK: '#A85504',
  YELLOW: '#FBBD0F',
  YELLOW_GREEN: '#9acd32',
  FRESH_LIME: '#DEFF4A',
  LIME: '#4CBB17',
  OLIVE: '#B0BF0E',
  GREEN: '#6B9E17',
  TURQUOISE: '#179E4A',
  DIAMOND: '#167B77',

  BRACKET_1: '#FF5F5A',
  BRACKET_2: '#ff8c5a',
  BRACKET_3: '#ffb234',
  BRACKET_4: '#FFE03A',
  BRACKET_5: '#add633',
  BRACKET_6: '#179E4A',

  DIMMED_WHITE: 'rgba(255, 255, 255, 0.6)',
  FAINT_WHITE: 'rgba(255, 255, 255, 0.1)',
  BACKGROUND: '#F2F6F9',
  LIGHT_GREY_BACKGROUND: '#E4EBF2',
  HOME_GRADIENT_TOP: '#EAF3FA',
  HOME_GRADIENT_BOTTOM: '#1B7EB4',
  WELCOME_GRADIENT_TOP: '#26ADE4',
  WELCOME_GRADIENT_BOTTOM: '#14649B',
  WELCOME_BUTTON_GHOST: '#327BA4',
  DARK_BACKGROUND: '#2E3946',
  DARK_OVERLAY: '#27303B',
  DARK_BUTTON: darker('#3D546D'),
  DARK_TEXT: '#19242f',
  SUBTITLE_TEXT: '#354A61',
  SUBTITLE_TEXT_LIGHT: '#8899AA',
  /** For less important texts on white; still readable. */
  QUIET_TEXT: '#5A6878',
  PLACEHOLDER_TEXT: lighter('#19242f'),
  PLACEHOLDER_TEXT_LIGHT: darker('#ffffff'),
  BORDER: '#19242f',
  LIGHT_BORDER: '#D3D3D3',

  PRIMARY: '#26ADE4',
  PRIMARY_GREY: '#313E42',
  SECONDARY: '#6B9E17',
  TERTIARY: '#179E4A',
  SUCCESS: '#6B9E17',
  ERROR: '#D0021B',
  PLAIN_LAND: '#FCEACD',
  UNPLAYED: '#415061',
  DISPUTED: '#E17305',
  MULTIPLAYER: '#3A9A73',
  REPETITION: '#8452F5',
  SELF: '#FBBD0F',
  SETTINGS: '#F0F0F0',

  ONLINE_JOIN: '#2071B6',
  ONLINE_CREATE: '#2071B6',
  ONLINE_ITEM: '#597ca3',
  ONLINE: '#2071B6',
  ONLINE_ACTION: darker('#2071B6'),
  ONLINE_LIVE: '#179E4A',
  ONLINE_ROUNDS: '#26ADE4',
  ONLINE_TINT_YOUR_TURN: '#D6ECF9',
  ONLINE_TINT_WAITING: '#E8F1F8',
  ONLINE_LABEL_YOUR_TURN: '#176E94',
  ONLINE_LABEL_WAITING: '#3F708D',
  ONLINE_META_YOUR_TURN: '#3E6D8A',
  ONLINE_META: '#5C6B81',
  ONLINE_CHEVRON_YOUR_TURN: '#9CC6E0',
  ONLINE_CHEVRON: '#B7C2CE',
  AVATAR_PLACEHOLDER: '#B8C2CC',
  ONLINE_LAST_ROUND: '#167B77',

  GOLD: '#FBBD0F',
  SKY: '#38BDF8',
  PLATINUM: '#d9d9d9',
  BRONZE: '#cd7f32',
};

/**
 * The colours of the app, also available as `StyleConstants.COLORS`. Some have the same value now but may differ later.
 */
export const COLORS: Readonly<typeof table> = table;
