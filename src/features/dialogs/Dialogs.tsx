import { type ComponentType, useEffect, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { isAnyShown } from '@/store/dialogsReducer';
import { useAppSelector } from '@/store/hooks';

/**
 * Shows the app-wide prompts, whose code loads with the first one. The settings sheet has its own instance, because it
 * covers everything else. Only one of the two shows them.
 */
export function Dialogs({ insideSettingsSheet = false }: { insideSettingsSheet?: boolean }) {
  const [Prompts, setPrompts] = useState<ComponentType | null>(null);
  const raised = useAppSelector(({ dialogs }) =>
    dialogs.settingsSheetOpen === insideSettingsSheet && isAnyShown(dialogs) ? dialogs : null,
  );

  // If loading fails, the next prompt tries again.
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
