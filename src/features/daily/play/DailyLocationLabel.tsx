import type { Ref } from 'react';
import { stringUtils } from '@/core/utils/stringUtils';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { LocationView } from '@/map/LocationView';
import type { KnownQuestionScore } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { getCustomTypeIcon } from './customTypeIcons';
import { pickLocalized } from './pickLocalized';

/** The card with the place to find. After the answer it also shows the solution. */
export function DailyLocationLabel({ ref }: { ref: Ref<HTMLDivElement> }) {
  const target = useAppSelector(daily.selectCurrentTarget);
  const isRevealing = useAppSelector((state) => daily.selectSessionStatus(state) === 'revealing');
  const result = useAppSelector(
    (state) => daily.selectLocalScores(state)[daily.selectCurrentQuestionIdx(state)],
  );
  if (!target) return null;
  const prompt = pickLocalized(target.localizedPrompt) ?? '';
  const isQuestion = target.promptType === 'question';
  const name = isQuestion ? (pickLocalized(target.localizedTargetName) ?? target.targetName) : prompt;
  const question = { showQuestion: true, customQuestion: prompt, reserveSubtitle: true };
  return (
    <>
      <LocationView
        ref={ref}
        {...(isQuestion ? question : { showTitle: true, title: prompt })}
        uiVisible
        titleIcon={getCustomTypeIcon(target.customType)}
        subtitle={isQuestion && isRevealing ? name : null}
        locationId={target.locationId}
      />
      <Spoken text={isRevealing && result ? describe(result, name ?? prompt) : null} />
    </>
  );
}

function describe({ distanceKm, score }: KnownQuestionScore, place: string): string {
  if (distanceKm == null) return localizedString('answer_missed', { place });
  const distance = stringUtils.distanceString(distanceKm * 1000);
  return `${localizedString('answer_off', { place, distance })}. +${stringUtils.numberString(score)}`;
}
