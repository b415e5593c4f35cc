import { useCallback, useRef, useState } from 'react';
import type { SheetHandle } from '@/kit/BottomSheet';
import { now } from '@/platform/clock';

/**
 * What may lie open over the dashboard: two sheets, the drawer of the header, the panels of the pills. All of it closes
 * when the player does something elsewhere; drawer and panels do so by themselves when they get another time.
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
    /** Another time closes the drawer. */
    drawerTrigger: lastInteraction,
    /** Another time closes the panels. */
    panelTrigger: Math.max(lastInteraction, headerInteraction),
  };
}

export type OpenParts = ReturnType<typeof useOpenParts>;
