import { lazy, Suspense, useEffect } from 'react';
import { Dialogs } from '@/features/dialogs';
import { LoadingView } from '@/kit/LoadingView';
import { ModalFlashMessage } from '@/kit/ModalFlashMessage';
import { SheetModal } from '@/kit/SheetModal';
import { dialogActions } from '@/store/dialogActions';
import { useAppDispatch } from '@/store/hooks';

const SettingsScreen = lazy(async () => ({ default: (await import('@/features/settings')).SettingsScreen }));

/** The settings over everything else, with a place of their own for prompts and messages. */
export function SettingsSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(dialogActions.setSettingsSheetOpen(visible));
    return () => void dispatch(dialogActions.setSettingsSheetOpen(false));
  }, [dispatch, visible]);
  return (
    <SheetModal visible={visible} onClose={onClose}>
      <Suspense fallback={<LoadingView />}>
        <SettingsScreen onClose={onClose} />
      </Suspense>
      <Dialogs insideSettingsSheet />
      <ModalFlashMessage />
    </SheetModal>
  );
}
