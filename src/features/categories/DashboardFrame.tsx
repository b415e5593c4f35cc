import { type ReactNode, useMemo } from 'react';
import type { GameMode } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getMapPlace, getStyles } from './DashboardFrame.styles';
import { HeaderView } from './header/HeaderView';
import { DashboardMapView } from './map/DashboardMapView';
import { useDrawerRoom } from './useDrawerRoom';
import { useLowWindow } from './useLowWindow';
import type { OpenParts } from './useOpenParts';

/** What a store picture shows on the dashboard. */
export interface ScreenshotConfig {
  /** The place whose card is open on the map. */
  selectedLocation: QVStaticLocation | null;
  /** Whether the drawer with the categories is open. */
  headerExpanded: boolean;
}

interface Props {
  /** The map is coloured by the results of this mode. */
  gameMode: GameMode;
  category: QVStaticCategory | null;
  parts: OpenParts;
  topRow: ReactNode;
  /** The header with topics and categories. Without it there is nothing to choose. */
  header?: {
    /** The header shows the category but doesn't let the player choose. */
    disabled?: boolean;
    onChangeCategory?: (categoryId: string) => boolean;
  };
  /** Rendered below the header. */
  children?: ReactNode;
  bottom: ReactNode;
  screenshotConfig?: ScreenshotConfig;
  testID?: string;
}

/**
 * The layout of a dashboard: the map in the background, the category at the top, settings and start button at the
 * bottom.
 */
export function DashboardFrame(props: Props) {
  const { gameMode, category, parts, topRow, header, children, bottom, screenshotConfig } = props;
  const insets = useSafeArea();
  const isLow = useLowWindow();
  const isMapBeside = isLow && header !== undefined;
  const styles = useMemo(() => getStyles(insets, isLow), [insets, isLow]);
  const { drawerRoom, bottomPanel, measureScreen, measureTopRow, measureBottomPanel } = useDrawerRoom(
    insets.top,
    isLow,
  );
  const [top, measureTop] = useComponentSize();
  const { isDrawerOpen, closeAll } = parts;
  /** Closes the drawer, while the touch still reaches the control under the finger. */
  const noticeTouch = isDrawerOpen ? closeAll : undefined;

  return (
    <div ref={measureScreen} style={styles.screen} data-testid={props.testID}>
      <div style={getMapPlace(isMapBeside)}>
        {top && bottomPanel && (
          <DashboardMapView
            gameMode={gameMode}
            category={category}
            coveredTop={isMapBeside ? insets.top : top.height}
            coveredBottom={bottomPanel.height}
            interactionBlock={closeAll}
            selectedLocation={screenshotConfig?.selectedLocation}
          />
        )}
      </div>
      {isDrawerOpen && <div style={styles.overlay} onPointerUp={closeAll} />}

      <div ref={measureTop} style={styles.top}>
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
