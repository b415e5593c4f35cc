import { type ReactNode, useMemo } from 'react';
import type { GameMode } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getStyles } from './DashboardFrame.styles';
import { HeaderView } from './header/HeaderView';
import { DashboardMapView } from './map/DashboardMapView';
import { useDrawerRoom } from './useDrawerRoom';
import { useLowWindow } from './useLowWindow';
import type { OpenParts } from './useOpenParts';

/** How the dashboard poses for a store picture. */
export interface ScreenshotConfig {
  /** Chosen on the map. */
  selectedLocation: QVStaticLocation | null;
  /** The drawer with the categories is open. */
  headerExpanded: boolean;
}

interface Props {
  /** Whose results colour the map. */
  gameMode: GameMode;
  category: QVStaticCategory | null;
  parts: OpenParts;
  topRow: ReactNode;
  /** The header with topics and categories; none where there is nothing to choose. */
  header?: {
    /** It only tells. */
    disabled?: boolean;
    onChangeCategory?: (categoryId: string) => boolean;
  };
  /** Lies under the header. */
  children?: ReactNode;
  bottom: ReactNode;
  screenshotConfig?: ScreenshotConfig;
  testID?: string;
}

/** Where something to play is chosen: a map behind everything, the category above, what to do with it below. */
export function DashboardFrame(props: Props) {
  const { gameMode, category, parts, topRow, header, children, bottom, screenshotConfig } = props;
  const insets = useSafeArea();
  const isLow = useLowWindow();
  const styles = useMemo(() => getStyles(insets, isLow), [insets, isLow]);
  const { drawerRoom, measureScreen, measureTopRow, measureBottomPanel } = useDrawerRoom(insets.top, isLow);
  const { isDrawerOpen, closeAll } = parts;
  /** The touch still reaches what lies under the finger. */
  const noticeTouch = isDrawerOpen ? closeAll : undefined;

  return (
    <div ref={measureScreen} style={styles.screen} data-testid={props.testID}>
      <div style={styles.map}>
        <DashboardMapView
          gameMode={gameMode}
          category={category}
          interactionBlock={closeAll}
          selectedLocation={screenshotConfig?.selectedLocation}
        />
      </div>
      {isDrawerOpen && <div style={styles.overlay} onPointerUp={closeAll} />}

      <div style={styles.top}>
        <div ref={measureTopRow} style={styles.topRow} onPointerDownCapture={noticeTouch}>
          {topRow}
        </div>
        {header && (
          <div style={styles.header}>
            <HeaderView
              {...header}
              gameMode={gameMode}
              currentCategory={category}
              lastInteraction={parts.drawerTrigger}
              interactionBlock={parts.closeAllButDrawer}
              onExpandedChange={parts.setIsDrawerOpen}
              maxCategoryHeight={drawerRoom}
              screenshotExpanded={screenshotConfig?.headerExpanded}
            />
          </div>
        )}
        {children && <div style={styles.main}>{children}</div>}
      </div>

      <div ref={measureBottomPanel} style={styles.bottom} onPointerDownCapture={noticeTouch}>
        {bottom}
      </div>
    </div>
  );
}
