import { type ComponentType, useEffect, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import type { DialogsSlice } from '@/store/dialogsReducer';
import { useAppSelector } from '@/store/hooks';

const isAnyRaised = (dialogs: DialogsSlice) =>
  Object.entries(dialogs).some(([name, value]) => name.startsWith('show') && value === true);

/**
 * The host of the app-wide prompts, which are loaded when the first one is raised. The root has one, and the settings
 * sheet has one of its own, since a sheet lies above everything else; only the one whose turn it is draws.
 */
export function Dialogs({ insideSettingsSheet = false }: { insideSettingsSheet?: boolean }) {
  const [Prompts, setPrompts] = useState<ComponentType | null>(null);
  const raised = useAppSelector(({ dialogs }) =>
    dialogs.settingsSheetOpen === insideSettingsSheet && isAnyRaised(dialogs) ? dialogs : null,
  );

  // Tried again with the next prompt that is raised.
  useEffect(() => {
    if (!raised || Prompts) return;
    import('./prompts')
      .then((module) => setPrompts(() => module.Prompts))
      .catch((error) => {
        Logger.error('[UI] Dialogs:load', error);
        AlertManager.showError(localizedString('Some error occured'));
      });
  }, [raised, Prompts]);

  return raised && Prompts && <Prompts />;
}
