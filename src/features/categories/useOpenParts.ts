import { useCallback, useRef, useState } from 'react';
import type { SheetHandle } from '@/kit/BottomSheet';
import { now } from '@/platform/clock';

/**
 * Keeps track of what is open over the dashboard: two sheets, the drawer of the header and the panels of the settings.
 * All of it closes when the player touches something else. Drawer and panels close themselves when their trigger
 * changes.
 */
export function useOpenParts() {
  const startSheet = useRef<SheetHandle>(null);
  const playersSheet = useRef<SheetHandle>(null);
  const [isPlayersSheetOpen, setIsPlayersSheetOpen] = useState(false);
  const [isDrawerOpen, setIsDrawerOpen] = useState(false);
  const [lastInteraction, setLastInteraction] = useState(now);
  const [headerInteraction, setHeaderInteraction] = useState(now);

  const dismissSheets = useCallback(() => {
    startSheet.current?.dismiss();
    playersSheet.current?.dismiss();
  }, []);
  const closeAll = useCallback(() => {
    dismissSheets();
    setLastInteraction(now());
  }, [dismissSheets]);
  const closeAllButDrawer = useCallback(() => {
    dismissSheets();
    setHeaderInteraction(now());
  }, [dismissSheets]);

  return {
    startSheet,
    openStartSheet: () => {
      closeAll();
      startSheet.current?.present();
    },
    playersSheet,
    isPlayersSheetOpen,
    openPlayersSheet: () => {
      closeAll();
      setIsPlayersSheetOpen(true);
      playersSheet.current?.present();
    },
    onPlayersSheetClosed: () => setIsPlayersSheetOpen(false),
    isDrawerOpen,
    setIsDrawerOpen,
    closeAll,
    closeAllButDrawer,
    /** A new value closes the drawer. */
    drawerTrigger: lastInteraction,
    /** A new value closes the panels. */
    panelTrigger: Math.max(lastInteraction, headerInteraction),
  };
}

export type OpenParts = ReturnType<typeof useOpenParts>;
