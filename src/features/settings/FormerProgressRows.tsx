/*
 * Offers to bring back earlier progress. The list is loaded once after mounting and kept in local
 * state, so there are no rows until it arrives. A press asks for confirmation first; after consent
 * the progress is restored and the page reloads.
 */
import { faClockRotateLeft } from '@fortawesome/free-solid-svg-icons';
import { useEffect, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { bringBackProgress, type FormerProgress, getFormerProgress } from '@/data/formerProgress';
import { CardRow } from '@/kit/CardList';
import { testIdOf } from '@/kit/SettingSwitch';
import { withClick } from '@/kit/withClick';
import { getDateLocale, localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';

/** A row for each progress that was replaced by a reset. Most players have none. */
export function FormerProgressRows() {
  const [all, setAll] = useState<readonly FormerProgress[]>([]);
  useEffect(() => {
    // A failed load is only logged as a warning, and the list stays empty.
    getFormerProgress().then(setAll, (error) => Logger.warn('[SETTINGS] former progress', error));
  }, []);
  return all.map((progress) => (
    <CardRow
      key={progress.name}
      icon={faClockRotateLeft}
      title={localizedString('former_progress')}
      subtitle={progress.date.toLocaleString(getDateLocale(), { dateStyle: 'medium', timeStyle: 'short' })}
      onPress={withClick(() => ask(progress))}
      testID={testIdOf('former_progress')}
    />
  ));
}

function ask(progress: FormerProgress): void {
  AlertManager.showConfirm(
    localizedString('former_progress'),
    localizedString('former_progress_question'),
    async () => {
      try {
        await bringBackProgress(progress);
        // Runs only after the restoring has finished, so the page starts afresh with the restored
        // progress. If it fails, the page stays and the player sees an error.
        location.reload();
      } catch (error) {
        Logger.error('[SETTINGS] former progress', error);
        AlertManager.showError(localizedString('progress_not_opened'));
      }
    },
  );
}
