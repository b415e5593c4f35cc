import { useCallback, useEffect, useEffectEvent } from 'react';
import type { GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { dashboardSelectors } from '@/data/dashboardSelectors';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { useBackToClose } from '@/platform/stack-view/useBackToClose';
import { useAppSelector } from '@/store/hooks';
import { CategoryDrawer } from './CategoryDrawer';
import { getDrawerHeight } from './drawerRules';
import { HeaderCategoryView } from './HeaderCategoryView';
import { headerStyles as styles } from './HeaderView.styles';
import { TopicBar } from './TopicBar';
import { useDrawer } from './useDrawer';

interface Props {
  currentCategory: QVStaticCategory | null;
  gameMode: GameMode;
  /** A new value closes the drawer, as the player has touched something else. */
  lastInteraction: number;
  /** Runs when the player uses the header, to close what else is open. */
  interactionBlock: () => void;
  onExpandedChange?: (expanded: boolean) => void;
  /** Returning false refuses the choice. */
  onChangeTopic?: (topicId: string) => boolean;
  /** Also runs with the first category of a chosen topic. Returning false refuses the choice. */
  onChangeCategory?: (categoryId: string) => boolean;
  disabled?: boolean;
  /** Height that is free for the open drawer, in points. */
  maxCategoryHeight?: number;
  /** Opens the drawer from the start, for a store picture. */
  screenshotExpanded?: boolean;
}

/** The header, where the player chooses a topic and, in a drawer, one of its categories. */
export function HeaderView(props: Props) {
  const { currentCategory, gameMode, lastInteraction, onChangeTopic, onChangeCategory } = props;
  const categories = useAppSelector(dashboardSelectors.getOrderedCategories);
  const openHeight = getDrawerHeight(categories.length, props.maxCategoryHeight);
  const drawer = useDrawer(openHeight, props.onExpandedChange);
  const { collapse } = drawer;
  useBackToClose(drawer.isExpanded, collapse);

  const closeDrawer = useEffectEvent(() => {
    if (drawer.isExpanded) collapse();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each interaction closes the drawer
  useEffect(closeDrawer, [lastInteraction]);
  const openForPicture = useEffectEvent(() => {
    if (props.screenshotExpanded) drawer.expand();
  });
  useEffect(openForPicture, []);

  const expand = () => {
    props.interactionBlock();
    drawer.expand();
  };
  const chooseTopic = ({ uuid }: QVStaticTopic) => {
    if (drawer.isExpanded && uuid === currentCategory?.topic?.uuid) {
      collapse();
      return;
    }
    if (onChangeTopic?.(uuid) === false) return;
    expand();
    AppSettings.setLastTopicID(uuid);
    const first = QVStaticCategory.getLast();
    if (first) onChangeCategory?.(first.uuid);
  };
  // The same function each time, so that the rows don't render again with the header.
  const chooseCategory = useCallback(
    ({ uuid }: QVStaticCategory) => {
      if (onChangeCategory?.(uuid) === false) return;
      AppSettings.setLastCategoryID(uuid);
      collapse();
    },
    [onChangeCategory, collapse],
  );

  return (
    <section style={styles.card} inert={props.disabled}>
      <TopicBar currentTopic={currentCategory?.topic ?? null} onPress={chooseTopic} />
      <div style={styles.current}>
        {currentCategory && (
          <HeaderCategoryView category={currentCategory} isCurrent gameMode={gameMode} onPress={expand} />
        )}
        {drawer.isExpanded && (
          <CategoryDrawer
            drawer={drawer}
            openHeight={openHeight}
            categories={categories}
            currentCategory={currentCategory}
            gameMode={gameMode}
            onPressCategory={chooseCategory}
          />
        )}
      </div>
    </section>
  );
}
