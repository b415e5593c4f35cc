import { StyleConstants } from '@/core/look/StyleConstants';
import { ROW_HEIGHT } from './header/drawerRules';

const { HEIGHT, PADDING } = StyleConstants;

/** Height of the topics above the drawer, with the space around them. */
const TOPIC_BAR = HEIGHT.BUTTON + HEIGHT.TEXT + 3 * PADDING.SMALL + 2 * PADDING.TINY;

/** Heights in points. */
interface Layout {
  screen: number;
  topRow: number;
  bottomPanel: number;
  /** The bottom panel stands beside the drawer instead of below it. */
  isBeside: boolean;
  insetTop: number;
}

/** How high the category drawer may open; undefined before the first layout. */
export function getDrawerRoom({
  screen,
  topRow,
  bottomPanel,
  isBeside,
  insetTop,
}: Layout): number | undefined {
  if (screen <= 0 || bottomPanel <= 0) return undefined;
  const top = (insetTop || PADDING.MEDIUM) + topRow + PADDING.SMALL + TOPIC_BAR + ROW_HEIGHT;
  return screen - top - (isBeside ? 0 : bottomPanel) - PADDING.MEDIUM;
}
