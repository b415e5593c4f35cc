import { LocationView } from '@/map/LocationView';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { getCustomTypeIcon } from './customTypeIcons';
import { pickLocalized } from './pickLocalized';

/** The card that says what to find. A question gets its answer once it has been tried. */
export function DailyLocationLabel() {
  const target = useAppSelector(daily.selectCurrentTarget);
  const isRevealing = useAppSelector((state) => daily.selectSessionStatus(state) === 'revealing');
  if (!target) return null;
  const prompt = pickLocalized(target.localizedPrompt) ?? '';
  const look = { uiVisible: true, titleIcon: getCustomTypeIcon(target.customType) };
  if (target.promptType !== 'question')
    return <LocationView {...look} showTitle title={prompt} locationId={target.locationId} />;
  const answer = pickLocalized(target.localizedTargetName) ?? target.targetName;
  return (
    <LocationView
      {...look}
      showQuestion
      customQuestion={prompt}
      reserveSubtitle
      subtitle={isRevealing ? answer : null}
      locationId={target.locationId}
    />
  );
}
