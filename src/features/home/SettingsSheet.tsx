import { useEffect } from 'react';
import { Dialogs } from '@/features/dialogs';
import { SettingsScreen } from '@/features/settings';
import { ModalFlashMessage } from '@/kit/ModalFlashMessage';
import { SheetModal } from '@/kit/SheetModal';
import { localizedString } from '@/localisation/localizedString';
import { dialogActions } from '@/store/dialogsReducer';
import { useAppDispatch } from '@/store/hooks';

/** Shows the settings above everything else, with their own prompts and messages. */
export function SettingsSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(dialogActions.setSettingsSheetOpen(visible));
    return () => void dispatch(dialogActions.setSettingsSheetOpen(false));
  }, [dispatch, visible]);
  return (
    <SheetModal visible={visible} onClose={onClose} label={localizedString('Settings')}>
      <SettingsScreen onClose={onClose} />
      <Dialogs insideSettingsSheet />
      <ModalFlashMessage />
    </SheetModal>
  );
}
