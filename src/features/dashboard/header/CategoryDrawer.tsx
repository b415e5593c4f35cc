/*
 * Draws the list of categories in a panel whose visible part follows the drawer's height. The
 * height is a motion value, so dragging moves the panel without rendering React again. Two
 * opposite shifts come from it: the panel goes up by the hidden part and the list inside goes down
 * by the same amount, which keeps the rows still while the panel's lower edge moves.
 */
import { motion, useTransform } from 'motion/react';
import { useLayoutEffect, useRef } from 'react';
import type { GameMode } from '@/core/enumerations';
import { MapConstants } from '@/core/MapConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { DrawerHandle } from './DrawerHandle';
import { getScrollOffset } from './drawerRules';
import { HeaderCategoryView } from './HeaderCategoryView';
import classes from './HeaderView.module.css';
import { getDrawerStyles } from './HeaderView.styles';
import type { Drawer } from './useDrawer';

interface Props {
  drawer: Drawer;
  openHeight: number;
  categories: readonly QVStaticCategory[];
  currentCategory: QVStaticCategory | null;
  gameMode: GameMode;
  onPressCategory: (category: QVStaticCategory) => void;
}

/** The categories of a topic, sliding down over the map. The current one shows in the middle. */
export function CategoryDrawer({ drawer, openHeight, categories, currentCategory, ...row }: Props) {
  const list = useRef<HTMLDivElement>(null);
  const hidden = useTransform(() => openHeight - drawer.height.get());
  // With an open height of 300 and a current height of 100, 200 are hidden: the panel sits at -200
  // and the list at +200. Fully open, both are 0.
  const shift = useTransform(() => -hidden.get());
  const styles = getDrawerStyles(openHeight);

  const withFlag = categories.filter(({ mapType }) => MapConstants.getIconForMapType(mapType));
  // True when fewer than half the categories have an icon: 4 of 10 gives true, 5 of 10 false. An
  // empty list gives false.
  const flagLast = withFlag.length < categories.length / 2;
  // Becomes -1 without a current category or when it isn't in this list. Then no row is marked,
  // and the scroll offset is taken for row 0.
  const current = categories.findIndex(({ uuid }) => uuid === currentCategory?.uuid);
  // biome-ignore lint/correctness/useExhaustiveDependencies: where the player scrolled to stays until another category is chosen
  useLayoutEffect(() => {
    if (list.current) list.current.scrollTop = getScrollOffset(Math.max(0, current), openHeight);
  }, [current]);

  return (
    <div className={classes.place} style={styles.place}>
      <motion.div className={classes.panel} style={{ ...styles.panel, y: shift }}>
        <div className={classes.window} style={styles.window}>
          <motion.div ref={list} className={classes.list} style={{ y: hidden }}>
            {categories.map((category, index) => (
              <HeaderCategoryView
                key={category.uuid}
                category={category}
                isCurrent={index === current}
                gameMode={row.gameMode}
                onPress={row.onPressCategory}
                flagLast={flagLast}
              />
            ))}
          </motion.div>
        </div>
        <DrawerHandle drawer={drawer} />
      </motion.div>
    </div>
  );
}
