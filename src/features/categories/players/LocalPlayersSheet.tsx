import type { RefObject } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { BottomSheet, type SheetHandle } from '@/kit/BottomSheet';
import { localizedString } from '@/localisation/localizedString';
import { MultiplayerView } from './MultiplayerView';

interface Props {
  modalRef: RefObject<SheetHandle | null>;
  /** The sheet has closed, whatever closed it. */
  onDismiss: () => void;
}

/** Who plays when the phone is passed around. The top of the dashboard stays in view. */
export function LocalPlayersSheet({ modalRef, onDismiss }: Props) {
  return (
    <BottomSheet
      ref={modalRef}
      onDismiss={onDismiss}
      topOffset={StyleConstants.DASHBOARD_HEADER_HEIGHT}
      label={localizedString('Players')}
    >
      <MultiplayerView onClose={() => modalRef.current?.dismiss()} />
    </BottomSheet>
  );
}
