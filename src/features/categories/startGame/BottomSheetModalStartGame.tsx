import type { RefObject } from 'react';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { BottomSheet, type SheetHandle } from '@/kit/BottomSheet';
import { localizedString } from '@/localisation/localizedString';
import { StartGame } from './StartGame';

interface Props {
  modalRef: RefObject<SheetHandle | null>;
  /** The sheet shows the settings for this category. */
  category: QVStaticCategory | null;
  /** Runs after the sheet has closed, for whatever reason. */
  onDismiss?: () => void;
  /** Only in the lobby of an online game: adds a button that leaves it. */
  onLeaveGame?: () => void;
  /** The settings can be seen but not changed. */
  disabled?: boolean;
}

/** The sheet with the settings of the next round. Each change is stored at once, so there is nothing to confirm. */
export function BottomSheetModalStartGame({ modalRef, onDismiss, ...content }: Props) {
  return (
    <BottomSheet ref={modalRef} onDismiss={onDismiss} label={localizedString('Settings')}>
      <StartGame {...content} onClose={() => modalRef.current?.dismiss()} />
    </BottomSheet>
  );
}
