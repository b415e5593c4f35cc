import illustration from '@/assets/illustrations/ReviewIllustration.svg';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { useRepetitionStatus } from '@/data/live/useRepetitionStatus';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { getReviewFacts, type ReviewFact } from '@/quiz/rounds/getReviewFacts';
import { useAppSelector } from '@/store/hooks';
import { progressStyles as styles } from './progressStyles';

const { COLORS, FONTSIZE } = StyleConstants;

/** The due reviews with a button that starts them, or the day of the next ones. Shown only when learning. */
export function RepetitionView({ onPress }: { onPress: () => void }) {
  const isLearning = useAppSelector((state) => state.settings.GAME_MODE === GameMode.LEARN);
  return isLearning ? <Banner onPress={onPress} /> : null;
}

function Banner({ onPress }: { onPress: () => void }) {
  const reviews = useRepetitionStatus();
  if (!reviews) return null;
  const isDue = reviews.state === 'active';
  return (
    <div style={styles.bannerPlace}>
      <div style={styles.banner} data-testid={isDue ? undefined : Test.ID.REPETITION_BANNER_IDLE}>
        <img src={illustration} alt="" style={styles.bannerPicture} />
        {isDue ? (
          <>
            <div style={styles.bannerText}>
              <StyledTextNew bold numberOfLines={1} style={styles.bannerTitle}>
                {localizedString('repetition_banner_title')}
              </StyledTextNew>
              {getReviewFacts(reviews.dueCount).map((fact) => (
                <Stat key={fact.spoken} {...fact} />
              ))}
            </div>
            <div style={styles.bannerButton}>
              <Button
                pill
                size="small"
                color={COLORS.REPETITION}
                title={localizedString('Start')}
                onPress={onPress}
                testID={Test.ID.REPETITION_BANNER_START}
              />
            </div>
          </>
        ) : (
          <IdleTitle nextDays={reviews.nextDays} />
        )}
      </div>
    </div>
  );
}

function Stat({ icon, value, spoken }: ReviewFact) {
  return (
    <span style={styles.stat} role="img" aria-label={spoken}>
      <Icon icon={icon} size={FONTSIZE.SMALL} color={COLORS.WHITE} />
      <StyledTextNew bold>{value}</StyledTextNew>
    </span>
  );
}

/** The colour of reviews, as bright as a text on the dark banner needs it. */
const REVIEW_COLOR = styleUtils.lighten(COLORS.REPETITION, 12);

/**
 * A character that no text contains. It marks where the value stands in the sentence, which differs between languages.
 */
const MARKER = '\u0001';

function IdleTitle({ nextDays }: { nextDays: number }) {
  const isTomorrow = nextDays === 1;
  const value = isTomorrow
    ? localizedString('repetition_idle_value_tomorrow')
    : localizedString('repetition_idle_value_days', { count: nextDays });
  const title = localizedString(
    isTomorrow ? 'repetition_idle_title_tomorrow' : 'repetition_idle_title_in_days',
    { value: MARKER },
  );
  const [before, after] = title.split(MARKER);
  return (
    <StyledTextNew bold numberOfLines={1} style={styles.bannerTitle}>
      {before}
      <span style={{ color: REVIEW_COLOR }}>{value}</span>
      {after}
    </StyledTextNew>
  );
}
