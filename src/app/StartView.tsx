import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { DatabaseManager } from '@/data/DatabaseManager';
import { databases } from '@/data/databases';
import { Button } from '@/kit/Button';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { DatabaseError } from '@/platform/database';
import { StorageError } from '@/platform/persistentStorage';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { appActions } from './appActions';
import { progressLine, progressShare } from './progressLine';

/**
 * Shows the progress of the start, or the error that stopped it. It looks like the first page, whose styles are in
 * `index.html`.
 */
export function StartView() {
  const error = useAppSelector((state) => state.app.error);
  return (
    <main className="start">
      <img src={`${import.meta.env.BASE_URL}icons/splash.svg`} alt="" draggable={false} />
      <footer role={error ? 'alert' : undefined}>{error ? <Problem error={error} /> : <Progress />}</footer>
    </main>
  );
}

function Progress() {
  const line = useAppSelector((state) => progressLine(state.app));
  const share = useAppSelector((state) => progressShare(state.app));
  return (
    <>
      <progress max={100} value={share} aria-label={localizedString('Loading')} />
      <StyledTextNew size="m" center>
        {line}
      </StyledTextNew>
    </>
  );
}

function Problem({ error }: { error: Error }) {
  const dispatch = useAppDispatch();
  if (error instanceof DatabaseError && error.reason === 'openElsewhere') return <OtherWindow />;
  // Only offered when the player's progress can't be opened, because it only helps then.
  const isLocked = !databases.userdataRealm && !(error instanceof StorageError);
  const retry = () => {
    // Browsers apply the player's new settings only to a page that they load again.
    if (error instanceof StorageError && error.reason === 'forbidden') window.location.reload();
    else dispatch(appActions.reopenDatabase());
  };
  const askFirst = () =>
    AlertManager.showConfirm(
      localizedString('Reset database'),
      localizedString('reset_database_question'),
      () => dispatch(appActions.retryDatabase()),
    );
  return (
    <>
      <StyledTextNew size="m" center>
        {describe(error, isLocked)}
      </StyledTextNew>
      <Button pill title={localizedString('Retry')} size="large" onPress={retry} />
      {isLocked && (
        <Button
          variant="link"
          color={StyleConstants.COLORS.WHITE}
          title={localizedString('Reset database')}
          onPress={askFirst}
        />
      )}
    </>
  );
}

/** The error in the player's language. Its cause is in the log. */
function describe(error: Error, isLocked: boolean): string {
  if (error instanceof StorageError) return localizedString(`storage_${error.reason}`);
  return localizedString(isLocked ? 'progress_not_opened' : 'start_needs_connection');
}

/** Only one window can write the player's progress. This view offers to continue in this one. */
function OtherWindow() {
  const dispatch = useAppDispatch();
  const takeOver = () => {
    DatabaseManager.takeOverUserdata();
    dispatch(appActions.reopenDatabase());
  };
  return (
    <>
      <StyledTextNew size="l" bold center heading={1}>
        {localizedString('second_window_title')}
      </StyledTextNew>
      <StyledTextNew size="m" center>
        {localizedString('second_window_message')}
      </StyledTextNew>
      <Button pill title={localizedString('second_window_take_over')} size="large" onPress={takeOver} />
    </>
  );
}
