import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { getDrawerRoom } from './drawerRoom';

/** Measures how high the category drawer may open. Pass each `measure...` as `ref` to the element that it names. */
export function useDrawerRoom(insetTop: number, isBeside: boolean) {
  const [screen, measureScreen] = useComponentSize();
  const [topRow, measureTopRow] = useComponentSize();
  const [bottomPanel, measureBottomPanel] = useComponentSize();
  const drawerRoom = getDrawerRoom({
    screen: screen?.height ?? 0,
    topRow: topRow?.height ?? 0,
    bottomPanel: bottomPanel?.height ?? 0,
    isBeside,
    insetTop,
  });
  return { drawerRoom, bottomPanel, measureScreen, measureTopRow, measureBottomPanel };
}
