import { useState } from 'react';
import { store } from '@/store/store';

/** Runs a save, one at a time; where it succeeds the page is done. */
export function useSaving(onSaved: () => void) {
  const [isSaving, setIsSaving] = useState(false);
  const save = async (work: () => Promise<boolean>) => {
    if (isSaving) return;
    setIsSaving(true);
    const isSaved = await work().finally(() => setIsSaving(false));
    if (isSaved) onSaved();
  };
  return { isSaving, save };
}

/** Until something else is known the device counts as online. */
export const isOffline = () => store.getState().netinfo.isConnected === false;
