/**
 * The enumerations that the whole app uses. Most of their values are stored or sent, so a value must never change,
 * whatever its member is called.
 */

// Rounds and answers

/** Mode of a round; `MULTIPLAYER` is the online one. */
export const GameMode = {
  PLAY: 1,
  LEARN: 2,
  LOCAL_MULTIPLAYER: 3,
  MULTIPLAYER: 4,
} as const;
export type GameMode = (typeof GameMode)[keyof typeof GameMode];

/** Analytics value of each `GameMode`, by its number. */
export const GameModeTitles = ['none', 'play', 'learn', 'local_multiplayer', 'network_multiplayer'] as const;

/** How a question is answered: by a tap on the map or by a choice among options. */
export const GameType = {
  MAP: 0,
  OPTIONS: 1,
} as const;
export type GameType = (typeof GameType)[keyof typeof GameType];

/** Analytics value of each `GameType`, by its number. */
export const GameTypeTitles = ['map', 'options'] as const;

/** Length or kind of a round; the four `SCREENSHOT` kinds serve store pictures. */
export const GameRoundType = {
  NONE: 0,
  TEN: 1,
  FULL: 2,
  TUTORIAL: 3,
  TWENTYFIVE: 4,
  REPETITION: 5,
  SCREENSHOT_MAP: 6,
  SCREENSHOT_QUIZ: 7,
  SCREENSHOT_PINS: 8,
  FIFTY: 9,
  HUNDRED: 10,
  SCREENSHOT_MULTIPLAYER: 11,
} as const;
export type GameRoundType = (typeof GameRoundType)[keyof typeof GameRoundType];

/** Analytics value of each `GameRoundType`, by its number. */
export const GameRoundTypeTitles = [
  'none',
  'ten',
  'full',
  'tutorial',
  'twentyfive',
  'repetition',
  'screenshot_map',
  'screenshot_quiz',
  'screenshot_pins',
  'fifty',
  'hundred',
  'screenshot_multiplayer',
] as const;

/** State of a round. */
export const GameStates = {
  IDLE: 'idle',
  INITIALIZED: 'initialized',
  START_GAME: 'start_game',
  ACTIVE: 'active',
  NEXT_PLAYER: 'next_player',
  END_GAME_TASK: 'end_game_task',
  REVEALED: 'revealed',
  ROUND_RESULTS: 'round_results',
  NEXT_LOCATION: 'next_location',
  ENDED: 'ended',
  FINAL_RESULTS: 'final_results',
  CLOSED: 'closed',
} as const;
export type GameStates = (typeof GameStates)[keyof typeof GameStates];

/** State of one question of a round. */
export const GameTaskState = {
  IDLE: 0,
  ACTIVE: 1,
  FINISHED: 2,
} as const;
export type GameTaskState = (typeof GameTaskState)[keyof typeof GameTaskState];

/** Result of an answer. */
export const ResultStatus = {
  NO_RESULT: 'no_result',
  WRONG: 'wrong',
  CLOSE: 'close',
  RIGHT: 'right',
  DISTANCE: 'distance',
  TIMER_ENDED: 'timer_ended',
} as const;
export type ResultStatus = (typeof ResultStatus)[keyof typeof ResultStatus];

/** Effect of an answer on a location's learning score. */
export const ScoreImpact = {
  NEUTRAL: 0,
  POSITIVE: 1,
  NEGATIVE: 2,
} as const;
export type ScoreImpact = (typeof ScoreImpact)[keyof typeof ScoreImpact];

/** How an online round is scored: by distance or by right answers. */
export const ScoreModes = {
  DISTANCE: 'distance',
  OPTIONS: 'options',
} as const;
export type ScoreModes = (typeof ScoreModes)[keyof typeof ScoreModes];

/** How country questions are asked. */
export const CountryModes = {
  COUNTRY: 'COUNTRY',
  CAPITAL: 'CAPITAL',
  FLAG: 'FLAG',
  HYBRID: 'HYBRID',
} as const;
export type CountryModes = (typeof CountryModes)[keyof typeof CountryModes];

/** The id of the player in a single-player round, under which the answers are stored. */
export const DEFAULT_PLAYER_ID = 'player';

// Places

/** Kind of a static category. */
export const CategoryTypes = {
  CITIES: 'cities',
  COUNTRIES: 'countries',
  STATES: 'states',
  PLACES: 'places',
  CAPITALS: 'capitals',
  SIGHTS: 'sights',
  MOUNTAINS: 'mountains',
  STATE_CAPITALS: 'statecapitals',
  MARINE: 'marine',
  CUSTOM: 'custom',
} as const;
export type CategoryTypes = (typeof CategoryTypes)[keyof typeof CategoryTypes];

/** Kind of a static location. */
export const LocationTypes = {
  COUNTRY: 'country',
  STATE: 'state',
  PLACE: 'place',
  CAPITAL: 'capital',
  CITY: 'city',
  SIGHT: 'sight',
  RIVER: 'river',
  STATE_CAPITAL: 'statecapital',
  MOUNTAIN: 'mountain',
  PLACEOFBIRTH: 'placeofbirth',
  RESIDENCE: 'residence',
  MARINE: 'marine',
  LAKE: 'lake',
  CUSTOM: 'custom',
} as const;
export type LocationTypes = (typeof LocationTypes)[keyof typeof LocationTypes];

/**
 * The finer kind of a custom location or category. It decides the texts of its questions and, for regions, the map
 * layer.
 */
export const CustomLocationTypes = {
  COUNTRY: 'country',
  STATE: 'state',
  PLACE: 'place',
  CAPITAL: 'capital',
  CITY: 'city',
  SIGHT: 'sight',
  RIVER: 'river',
  STATE_CAPITAL: 'statecapital',
  MOUNTAIN: 'mountain',
  PLACEOFBIRTH: 'placeofbirth',
  ACTOR: 'actor',
  MUSICIAN: 'musician',
  ATHLETE: 'athlete',
  ATHLETE_SOCCER: 'athlete_soccer',
  ATHLETE_FOOTBALL: 'athlete_football',
  ATHLETE_BASKETBALL: 'athlete_basketball',
  ATHLETE_BASEBALL: 'athlete_baseball',
  ATHLETE_GOLF: 'athlete_golf',
  ATHLETE_MOTORSPORTS: 'athlete_motorsports',
  POLITICIAN: 'politician',
  AIRPORT: 'airport',
  AIRLINE: 'airline',
  CORPORATION: 'corporation',
  CHURCH: 'church',
  CASTLE: 'castle',
  NATURE: 'nature',
  MUSEUM: 'museum',
  EVENT: 'event',
  EVENT_HISTORIC: 'eventhistoric',
  SKYSCRAPER: 'skyscraper',
  OCEAN: 'ocean',
  LAKE: 'lake',
  BUILDING: 'building',
  MOVIES: 'movies',
  MOVIE_SET: 'movie_set',
  STREET: 'street',
  DISTRICT: 'district',
  RACETRACK: 'racetrack',
  RESTAURANT: 'restaurant',
  HOTEL: 'hotel',
  HISTORIC: 'historic',
  MONUMENT: 'monument',
  BRIDGE_AND_TUNNEL: 'bridge',
  AMUSEMENT_PARK: 'amusementpark',
  SPORTS_WINTER: 'sportswinter',
  ARENA: 'arena',
  ARENA_SOCCER: 'arena_soccer',
  ARENA_FOOTBALL: 'arena_football',
  ARENA_BASEBALL: 'arena_baseball',
  ARENA_BASKETBALL: 'arena_basketball',
  SCIENCE: 'science',
  TOURIST_ATTRACTION: 'tourist_attraction',
  SQUARE: 'square',
  PARK: 'park',
  NATIONAL_PARK: 'national_park',
  GOLFCOURSE: 'golfcourse',
  BEACH: 'beach',
  COUNTY: 'county',
  BEZIRK: 'bezirk',
  REGION_FRA: 'region_fra',
  REGION_ITA: 'region_ita',
  REGION_ENG: 'region_eng',
  REGION_NOR: 'region_nor',
  COUNTY_IRL: 'county_irl',
} as const;
export type CustomLocationTypes = (typeof CustomLocationTypes)[keyof typeof CustomLocationTypes];

/** Continents. */
export const Continents = {
  AFRICA: 'africa',
  ASIA: 'asia',
  EUROPE: 'europe',
  NORTH_AMERICA: 'north_america',
  SOUTH_AMERICA: 'south_america',
  OCEANIA: 'oceania',
  ANTARTICA: 'antartica',
} as const;
export type Continents = (typeof Continents)[keyof typeof Continents];

/** How a map region limits the locations that are shown. */
export const LocationFilterTypes = {
  WORLD: 'world',
  CONTINENT: 'continent',
  COUNTRY: 'country',
} as const;
export type LocationFilterTypes = (typeof LocationFilterTypes)[keyof typeof LocationFilterTypes];

/** The region of a data language. It decides on which continent the journey starts. */
export const LanguageRegions = {
  EUROPE: 'europe',
  AMERICA: 'america',
  ASIA: 'asia',
  RUSSIA: 'russia',
} as const;
export type LanguageRegions = (typeof LanguageRegions)[keyof typeof LanguageRegions];

// Map

/** The map on which a category is played. */
export const MapType = {
  WORLD: 0,
  EUROPE: 1,
  AFRICA: 2,
  ASIA: 3,
  AMERICA_NORTH: 5,
  AMERICA_SOUTH: 6,
  OCEANIA: 7,
  GERMANY: 8,
  AUSTRIA: 9,
  SWITZERLAND: 10,
  USA: 11,
  FRANCE: 12,
  ITALY: 13,
  ITALY_PROVINCES: 14,
  SPAIN: 15,
  UK: 16,
  JAPAN: 17,
  MEXICO: 18,
  RUSSIA: 19,
  MIDDLE_EAST: 20,
  NORTH_AFRICA: 21,
  CANADA: 22,
  AUSTRALIA: 23,
  NETHERLANDS: 24,
  ENGLAND: 25,
  TURKEY: 26,
  BRAZIL: 27,
  CHINA: 28,
  ENGLAND_COUNTIES: 29,
  AUSTRIA_BEZIRKE: 30,
  UKRAINE: 31,
  JAPAN_PREFECTURES: 32,
  PORTUGAL: 33,
  INDIA: 34,
  THAILAND: 35,
  VIETNAM: 36,
  FRANCE_REGIONS: 37,
  ITALY_REGIONS: 38,
  ENGLAND_REGIONS: 39,
  NORWAY: 40,
  SWEDEN: 41,
  FINLAND: 42,
  NEWZEALAND: 43,
  DENMARK: 44,
  IRELAND: 45,
} as const;
export type MapType = (typeof MapType)[keyof typeof MapType];

/** The texts that name a map in the static categories: the member's name in lower case, with two exceptions. */
export const MapTypeMapping: Readonly<Record<string, MapType | undefined>> = Object.fromEntries(
  Object.entries(MapType).map(([name, value]) => [mapRegionText(name), value]),
);

function mapRegionText(memberName: string): string {
  if (memberName === 'MIDDLE_EAST') return 'middleeast';
  if (memberName === 'NORTH_AFRICA') return 'northafrica';
  return memberName.toLowerCase();
}

/** Colouring of the map. */
export const MapVersion = {
  COLOR: 0,
  PLAIN: 1,
  RELIEF: 2,
} as const;
export type MapVersion = (typeof MapVersion)[keyof typeof MapVersion];

/** Analytics value of each `MapVersion`, by its number. */
export const MapVersionTitles = ['color', 'plain', 'relief'] as const;

/** Layer of the custom map data that draws a kind of region. */
export const CustomLayers = {
  AUT_BEZIRKE: 'aut_bezirke',
  ENG_COUNTIES: 'eng_counties',
  ITA_REGIONS: 'ita_regions',
  FRA_REGIONS: 'fra_regions',
  ENG_REGIONS: 'eng_regions',
  NOR_REGIONS: 'nor_regions',
  IRL_COUNTIES: 'irl_counties',
} as const;
export type CustomLayers = (typeof CustomLayers)[keyof typeof CustomLayers];

/** How the camera frames a map region: fitting its bounds or centring it. */
export const QVZoomStyle = {
  BOUNDING_BOX: 'QVZoomStyleBoundingBox',
  CENTER: 'QVZoomStyleCenter',
} as const;
export type QVZoomStyle = (typeof QVZoomStyle)[keyof typeof QVZoomStyle];

/** Kind of a marker on the map. */
export const AnnotationTypes = {
  PIN_OPTION: 2,
  RESULT: 3,
  SMALL_LOCATION: 4,
  LOCAL_MULTIPLAYER: 5,
  ONLINE_PLAYER: 6,
  PIN_LOCATION: 7,
  PIN_USER: 8,
  PIN_LOCATION_RESULTS: 9,
  PIN_USER_RIGHT: 10,
  PIN_USER_WRONG: 11,
  PLAYER: 12,
} as const;
export type AnnotationTypes = (typeof AnnotationTypes)[keyof typeof AnnotationTypes];

// App

/** State of the app: `STARTUP` until its first change, then the platform's values. */
export const AppStates = {
  STARTUP: 'STARTUP',
  ACTIVE: 'active',
  BACKGROUND: 'background',
  INACTIVE: 'inactive',
} as const;
export type AppStates = (typeof AppStates)[keyof typeof AppStates];

/** Orientation of the window. */
export const Orientation = {
  PORTRAIT: 'portrait',
  LANDSCAPE: 'landscape',
} as const;
export type Orientation = (typeof Orientation)[keyof typeof Orientation];

/** Main screen that is shown. */
export const DashboardModes = {
  HOME: 'home',
  CATEGORIES: 'categories',
  FEED: 'online',
  SETTINGS: 'settings',
} as const;
export type DashboardModes = (typeof DashboardModes)[keyof typeof DashboardModes];

/** Page of the settings screen. */
export const SettingsViewTypes = {
  MAIN: 'main',
  IMPRINT: 'imprint',
  TOS: 'tos',
  PRIVACY: 'privacy',
  LICENSES: 'licenses',
  DATA_LANGUAGE: 'data_language',
} as const;
export type SettingsViewTypes = (typeof SettingsViewTypes)[keyof typeof SettingsViewTypes];

/** State of data that is loaded from the server. */
export const LoadingStates = {
  IDLE: 'idle',
  LOADING: 'loading',
  ERROR: 'error',
  SUCCESS: 'success',
} as const;
export type LoadingStates = (typeof LoadingStates)[keyof typeof LoadingStates];

/** Edition of the app; sent with daily challenge results. */
export const FLAVORS = {
  FREE: 'free',
  PRO: 'pro',
  KIDS: 'kids',
} as const;
export type FLAVORS = (typeof FLAVORS)[keyof typeof FLAVORS];
