import type { RefObject } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { BottomSheet, type SheetHandle } from '@/kit/BottomSheet';
import { localizedString } from '@/localisation/localizedString';
import { useLowWindow } from '../useLowWindow';
import { MultiplayerView } from './MultiplayerView';

interface Props {
  modalRef: RefObject<SheetHandle | null>;
  /** Runs after the sheet has closed, for whatever reason. */
  onDismiss: () => void;
}

/** The sheet with the players who pass the phone around. Where there is room, the top of the dashboard stays visible. */
export function LocalPlayersSheet({ modalRef, onDismiss }: Props) {
  const isLow = useLowWindow();
  return (
    <BottomSheet
      ref={modalRef}
      onDismiss={onDismiss}
      topOffset={isLow ? 0 : StyleConstants.DASHBOARD_HEADER_HEIGHT}
      label={localizedString('Players')}
    >
      <MultiplayerView onClose={() => modalRef.current?.dismiss()} />
    </BottomSheet>
  );
}
