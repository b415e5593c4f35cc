import { createSelector } from 'reselect';
import { settingsSelectors } from '@/store/selectors/settingsSelectors';
import type { RootState } from '@/store/store';
import { QVStaticCategory } from './static/QVStaticCategory';
import { QVStaticTopic } from './static/QVStaticTopic';

const getCurrentTopic = (state: RootState): QVStaticTopic | null =>
  QVStaticTopic.getById(settingsSelectors.getLastTopicId(state)) ?? QVStaticTopic.getDefault();

const getCurrentCategory = (state: RootState): QVStaticCategory | null =>
  QVStaticCategory.getById(settingsSelectors.getLastCategoryId(state)) ?? QVStaticCategory.getDefault();

/** The categories of the chosen topic; their order follows the language of their titles. */
const getOrderedCategories = createSelector(
  [getCurrentTopic, ({ settings }: RootState) => settings.DATA_LANGUAGE],
  (topic, _language) => topic?.getOrderedCategories() ?? [],
);

/** What the player chose to play. */
export const dashboardSelectors = { getCurrentTopic, getCurrentCategory, getOrderedCategories };
