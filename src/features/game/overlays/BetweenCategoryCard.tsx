/*
 * Shows the category that comes next in a review round, with the number of reviews left, and lets
 * the player continue, skip or mute it. Those three choices go to the owner through callbacks,
 * while going back ends the round directly through GameManager. The count becomes a row of small
 * facts by way of getReviewFacts.
 */
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Icon } from '@/kit/Icon';
import { localizedString } from '@/localisation/localizedString';
import { CardButton, CardText, CardTitle } from '@/quiz/cards/cardParts';
import { OverlayCard } from '@/quiz/cards/OverlayCard';
import { getReviewFacts, type ReviewFact } from '@/quiz/rounds/getReviewFacts';
import { GameManager } from '../GameManager';

const { COLORS, CORNER_RADIUS_LARGE, FONTSIZE, PADDING } = StyleConstants;

/**
 * Plain numbers become pixels in React, but two values in one string need their unit written out.
 * The const assertion keeps literals such as 'flex' exact while satisfies checks them as CSS.
 */
const styles = {
  facts: { display: 'flex', justifyContent: 'center', gap: PADDING.MEDIUM, padding: `${PADDING.SMALL}px 0` },
  fact: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    padding: `${PADDING.SMALL}px ${PADDING.STANDARD}px`,
    borderRadius: CORNER_RADIUS_LARGE,
    backgroundColor: styleUtils.lighten(COLORS.DARK_OVERLAY, 8),
  },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  visible: boolean;
  categoryId: string;
  /** How many reviews are left. */
  count: number;
  /**
   * None of the callbacks hides the card; it stays until the owner sets visible to false.
   */
  onContinue: () => void;
  onSkip: () => void;
  onMute: () => void;
}

/** The card before each category of a review round. */
export function BetweenCategoryCard({ visible, categoryId, count, onContinue, onSkip, onMute }: Props) {
  // The category is looked up only while the card is visible. Hidden or with an unknown id, it
  // renders nothing.
  const category = visible ? QVStaticCategory.getById(categoryId) : null;
  if (!category) return null;
  return (
    <OverlayCard
      title={category.title}
      onBack={GameManager.endGame}
      buttons={
        <>
          <CardButton
            isMain
            title={localizedString('repetition_between_continue')}
            onPress={onContinue}
            testID={Test.ID.REPETITION_BETWEEN_CONTINUE}
          />
          <CardButton
            title={localizedString('repetition_between_skip')}
            onPress={onSkip}
            testID={Test.ID.REPETITION_BETWEEN_SKIP}
          />
          <CardButton title={localizedString('repetition_between_mute')} onPress={onMute} />
        </>
      }
    >
      <CardText center size="s" color={COLORS.PRIMARY}>
        {localizedString('repetition_between_pretitle')}
      </CardText>
      <CardTitle>{category.title}</CardTitle>
      <div style={styles.facts}>
        {getReviewFacts(count).map((fact) => (
          <Fact key={fact.spoken} {...fact} />
        ))}
      </div>
    </OverlayCard>
  );
}

/**
 * As an image with a label the tile is read out as its spoken text, not as an icon and a loose
 * number.
 */
function Fact({ icon, value, spoken }: ReviewFact) {
  return (
    <div style={styles.fact} role="img" aria-label={spoken}>
      <Icon icon={icon} size={FONTSIZE.TITLE} color={COLORS.WHITE} />
      <CardText size="xl">{value}</CardText>
    </div>
  );
}
