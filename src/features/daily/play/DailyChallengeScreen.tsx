import { useEffect, useMemo, useState } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { GameSettings } from '@/core/settings/GameSettings';
import { appStyles } from '@/kit/appStyles';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { deviceTime } from '@/platform/clock';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { ConfirmButton } from '@/quiz/controls/ConfirmButton';
import { NextButton } from '@/quiz/controls/NextButton';
import { getRoundLayout } from '@/quiz/controls/roundLayout';
import { WikipediaButton } from '@/quiz/controls/WikipediaButton';
import { WikipediaView } from '@/quiz/controls/WikipediaView';
import { PrivacyManager } from '@/services/PrivacyManager';
import type { DailySessionStatus } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { store } from '@/store/store';
import { DailyChallengeManager } from '../DailyChallengeManager';
import { SummaryView } from '../summary/SummaryView';
import { DailyHud } from './DailyHud';
import { DailyLocationLabel } from './DailyLocationLabel';
import { DailyMapView } from './DailyMapView';
import { GetReadyOverlay } from './GetReadyOverlay';
import { pickLocalized } from './pickLocalized';
import { useQuestionClock } from './useQuestionClock';

const FINISHED: readonly DailySessionStatus[] = ['submitting', 'done', 'submit-error', 'submitted-prior'];

/** The daily challenge: five places, each with one tap and a time limit, and then the result. */
export function DailyChallengeScreen() {
  const isFinished = useAppSelector((state) => FINISHED.includes(daily.selectSessionStatus(state)));
  const isReady = useAppSelector((state) => daily.selectManifest(state) !== null);
  const [hasBegun, setHasBegun] = useState(false);
  useEffect(() => {
    if (!isReady || hasBegun) return;
    setHasBegun(true);
    DailyChallengeManager.beginOnMount();
  }, [isReady, hasBegun]);
  useEffect(() => () => DailyChallengeManager.leave(), []);
  // A new day has begun, so the old questions are gone.
  const isOver = useAppSelector((state) => daily.selectSessionStatus(state) === 'idle') && hasBegun;
  useEffect(() => {
    if (isOver) goHome();
  }, [isOver]);
  return isFinished ? <SummaryView /> : <Play />;
}

const goHome = () => NavigationManager.navigate('Dashboard');

function Play() {
  useQuestionClock();
  const insets = useSafeArea();
  const orientation = useOrientation();
  const [card, measureCard] = useComponentSize();
  const cardHeight = card?.height ?? 0;
  const places = useMemo(
    () => getRoundLayout(insets, orientation, undefined, cardHeight),
    [insets, orientation, cardHeight],
  );
  const status = useAppSelector(daily.selectSessionStatus);
  const isWaiting = status === 'countdown';
  return (
    <main style={appStyles.darkView} data-testid="daily_challenge_screen">
      <DailyMapView />
      {(status === 'tapping' || status === 'revealing') && (
        <div
          style={{ ...places.interface, display: 'flex', justifyContent: 'center', pointerEvents: 'none' }}
        >
          <DailyHud />
        </div>
      )}
      <div style={places.close}>
        <CloseButton onPress={goHome} />
      </div>
      <div style={places.buttons}>
        {status === 'revealing' && <RevealButtons />}
        {status === 'tapping' && <Confirm />}
      </div>
      {!isWaiting && <DailyLocationLabel ref={measureCard} />}
      {isWaiting && <GetReadyOverlay onComplete={() => DailyChallengeManager.beginTapping()} />}
    </main>
  );
}

/** The button that confirms a pin. In speed mode pins confirm themselves. */
function Confirm() {
  const hasPin = useAppSelector((state) => daily.selectProvisionalTap(state) !== null);
  if (!hasPin || GameSettings.getSpeedMode()) return null;
  const confirm = () => {
    const startedAt = daily.selectQuestionStartedAt(store.getState());
    DailyChallengeManager.confirmTap({ msToCommit: startedAt === null ? 0 : deviceTime() - startedAt });
  };
  return <ConfirmButton onPress={confirm} />;
}

function RevealButtons() {
  const target = useAppSelector(daily.selectCurrentTarget);
  const url = pickLocalized(target?.localizedWikipedia);
  const [article, setArticle] = useState<string | null>(null);
  return (
    <>
      {url && <WikipediaButton onPress={() => PrivacyManager.showForcedAgeGate(() => setArticle(url))} />}
      <NextButton onPress={() => DailyChallengeManager.nextQuestion()} />
      {article && (
        <WikipediaView
          url={article}
          title={pickLocalized(target?.localizedPrompt) ?? ''}
          onClose={() => setArticle(null)}
        />
      )}
    </>
  );
}
