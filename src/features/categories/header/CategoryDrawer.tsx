import { type MotionValue, motion, useTransform } from 'motion/react';
import { useLayoutEffect, useRef } from 'react';
import type { GameMode } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { useElapsed } from '@/kit/hooks/useElapsed';
import { DrawerHandle } from './DrawerHandle';
import { getRowsInSight, getScrollOffset, ROW_HEIGHT } from './drawerRules';
import { HeaderCategoryView } from './HeaderCategoryView';
import classes from './HeaderView.module.css';
import { getDrawerStyles } from './HeaderView.styles';
import type { Drawer } from './useDrawer';

/** Ms until the drawer is open. Only then rows out of sight are rendered. */
const OPENED = 300;

interface ListProps {
  openHeight: number;
  categories: readonly QVStaticCategory[];
  currentCategory: QVStaticCategory | null;
  gameMode: GameMode;
  onPressCategory: (category: QVStaticCategory) => void;
}

/** The categories of a topic, sliding down over the map. */
export function CategoryDrawer({ drawer, ...list }: ListProps & { drawer: Drawer }) {
  const { openHeight, categories } = list;
  const hidden = useTransform(() => openHeight - drawer.height.get());
  const shift = useTransform(() => -hidden.get());
  const styles = getDrawerStyles(openHeight);
  return (
    <div className={classes.place} style={styles.place}>
      <motion.div className={classes.panel} style={{ ...styles.panel, y: shift }}>
        <div className={classes.window} style={styles.window}>
          <CategoryList key={categories[0]?.uuid} {...list} hidden={hidden} />
        </div>
        <DrawerHandle drawer={drawer} />
      </motion.div>
    </div>
  );
}

/** The rows stand still while the drawer moves. The current category is scrolled to the middle. */
function CategoryList(props: ListProps & { hidden: MotionValue<number> }) {
  const { openHeight, categories, currentCategory, gameMode, onPressCategory, hidden } = props;
  const current = categories.findIndex(({ uuid }) => uuid === currentCategory?.uuid);
  const offset = getScrollOffset(Math.max(0, current), categories.length, openHeight);
  const list = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the player may scroll until another category is chosen
  useLayoutEffect(() => {
    if (list.current) list.current.scrollTop = offset;
  }, [current]);

  const isOpened = useElapsed(OPENED);
  const { first, end } = isOpened ? { first: 0, end: categories.length } : getRowsInSight(offset, openHeight);

  return (
    <motion.div ref={list} className={classes.list} style={{ y: hidden }}>
      <div style={{ height: categories.length * ROW_HEIGHT, paddingTop: first * ROW_HEIGHT }}>
        {categories.slice(first, end).map((category) => (
          <HeaderCategoryView
            key={category.uuid}
            category={category}
            isCurrent={category.uuid === currentCategory?.uuid}
            gameMode={gameMode}
            onPress={onPressCategory}
          />
        ))}
      </div>
    </motion.div>
  );
}
