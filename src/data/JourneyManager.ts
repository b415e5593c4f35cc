import { Continents, LanguageRegions } from '@/core/enumerations';
import { staticData } from '@/core/look/staticData';
import { AppSettings } from '@/core/settings/AppSettings';
import { QVStaticCategory } from './static/QVStaticCategory';

/** The categories of each continent by their English titles, all in the order in which they are played. */
const JOURNEY: readonly (readonly [Continents, readonly string[]])[] = [
  [Continents.EUROPE, ['Countries in Europe', 'Capitals of Europe', 'Sights in Europe']],
  [Continents.ASIA, ['Countries in Asia', 'Capitals of Asia', 'Sights in Asia']],
  [Continents.AFRICA, ['Countries in Africa', 'Capitals of Africa']],
  [
    Continents.NORTH_AMERICA,
    ['Countries in North America', 'Capitals of North America', 'Sights in North America'],
  ],
  [
    Continents.SOUTH_AMERICA,
    ['Countries in South America', 'Capitals of South America', 'Sights in South America'],
  ],
  [Continents.OCEANIA, ['Countries in Oceania', 'Capitals of Oceania']],
];

const [[, FIRST_SEQUENCE]] = JOURNEY;

const FIRST_CONTINENTS: Record<LanguageRegions, Continents> = {
  [LanguageRegions.ASIA]: Continents.ASIA,
  [LanguageRegions.AMERICA]: Continents.NORTH_AMERICA,
  [LanguageRegions.RUSSIA]: Continents.EUROPE,
  [LanguageRegions.EUROPE]: Continents.EUROPE,
};

/**
 * The guided way through the countries, capitals and sights of the world, continent by continent. Categories that the
 * packaged data lack are skipped. Callers of `advanceToNextCategory` check that the finished category was the current
 * one.
 */
export const JourneyManager = {
  getDefaultContinent: (): Continents => FIRST_CONTINENTS[staticData.getLanguageRegion()],

  /** The chosen continent; until the journey begins, that of the language of place names. */
  getContinent: (): Continents => AppSettings.getJourneyContinent() ?? JourneyManager.getDefaultContinent(),

  /** Stores the continent, so that another language for place names no longer changes it. */
  begin(): void {
    if (!AppSettings.getJourneyContinent()) AppSettings.setJourneyContinent(JourneyManager.getContinent());
  },

  setContinent(continent: Continents): void {
    AppSettings.setJourneyContinent(continent);
    AppSettings.setJourneyCategoryIndex(0);
  },

  /** How many categories of the continent the player has finished. */
  getCategoryIndex: () => AppSettings.getJourneyCategoryIndex(),

  getSequence(continent: Continents = JourneyManager.getContinent()): readonly string[] {
    return JOURNEY.find(([name]) => name === continent)?.[1] ?? FIRST_SEQUENCE;
  },

  getAvailableSequence: (continent?: Continents): string[] =>
    JourneyManager.getSequence(continent).filter((title) => QVStaticCategory.getByTitle(title)),

  getNumCategories: (continent?: Continents) => JourneyManager.getAvailableSequence(continent).length,

  getCurrentCategoryTitle: (): string | null =>
    JourneyManager.getAvailableSequence()[JourneyManager.getCategoryIndex()] ?? null,

  /** Null once the journey is complete. */
  getCurrentCategory(): QVStaticCategory | null {
    const title = JourneyManager.isJourneyComplete() ? null : JourneyManager.getCurrentCategoryTitle();
    return title === null ? null : QVStaticCategory.getByTitle(title);
  },

  getFirstGameCategory(): QVStaticCategory | null {
    const [title = FIRST_SEQUENCE[0]] = JourneyManager.getAvailableSequence(
      JourneyManager.getDefaultContinent(),
    );
    return QVStaticCategory.getByTitle(title);
  },

  getContinents: (): Continents[] => JOURNEY.map(([continent]) => continent),

  getNextContinent(): Continents {
    const continents = JourneyManager.getContinents();
    return continents[(continents.indexOf(JourneyManager.getContinent()) + 1) % continents.length];
  },

  advanceToNextContinent: () => JourneyManager.setContinent(JourneyManager.getNextContinent()),

  isJourneyComplete: () => AppSettings.getJourneyContinentsCompleted() >= JOURNEY.length,

  isContinentComplete: () => JourneyManager.getCategoryIndex() >= JourneyManager.getNumCategories(),

  advanceToNextCategory(): void {
    if (JourneyManager.isJourneyComplete()) return;
    JourneyManager.begin();
    AppSettings.setJourneyCategoryIndex(JourneyManager.getCategoryIndex() + 1);
    if (!JourneyManager.isContinentComplete()) return;
    AppSettings.setJourneyContinentsCompleted(AppSettings.getJourneyContinentsCompleted() + 1);
    if (!JourneyManager.isJourneyComplete()) JourneyManager.advanceToNextContinent();
  },

  /** Skips categories that the player has learnt already, by reviews or outside of the journey. */
  skipLearntCategories(): void {
    while (JourneyManager.getCurrentCategory()?.isLearnt()) JourneyManager.advanceToNextCategory();
  },

  /** The title after this one on its continent; null after the last one. */
  getNextCategoryTitleForCategory(title: string): string | null {
    for (const continent of JourneyManager.getContinents()) {
      const sequence = JourneyManager.getAvailableSequence(continent);
      const place = sequence.indexOf(title);
      if (place >= 0 && sequence[place + 1]) return sequence[place + 1];
    }
    return null;
  },
};
