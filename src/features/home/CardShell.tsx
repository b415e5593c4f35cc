/*
 * Draws one card as a single button that fills its cell. Inside it come the gradient, the picture
 * if there is one, a scrim, the badge and the title, in that order. Measures taken from the shared
 * style constants are inline, and the rest of the layout is in the style sheet. The card keeps no
 * state and passes a press on to its owner.
 */
import { StyleConstants } from '@/core/look/StyleConstants';
import { type BadgeSegment, CardBadge } from '@/kit/CardBadge';
import { OutlinedText } from '@/kit/OutlinedText';
import { type Gradient, RadialTileBackground } from '@/kit/RadialTileBackground';
import { Touchable } from '@/kit/Touchable';
import { textSize } from '@/kit/textSize';
import classes from './CardShell.module.css';

const { CARD_SCRIM_COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, FONTSIZE_NEW, PADDING, scaleFactor } =
  StyleConstants;
/**
 * Used for both the title text and the height reserved for it. If the two differed, a second line
 * would no longer fit the space.
 */
const LINE_HEIGHT = 1.15;

const styles = {
  card: {
    ...FLOATING_SHADOW,
    width: '100%',
    height: '100%',
    overflow: 'hidden',
    borderRadius: CORNER_RADIUS_TILE,
  },
  scrim: { background: `linear-gradient(${CARD_SCRIM_COLORS.join(', ')})` },
  badge: { position: 'absolute', top: PADDING.MEDIUM, left: PADDING.MEDIUM, maxWidth: 'calc(100% - 20px)' },
  label: {
    padding: `0 ${PADDING.MEDIUM}px ${PADDING.SMALL}px`,
    // Leaves space for two lines, so that the titles in a row are aligned.
    height: `calc(${textSize(FONTSIZE_NEW.xxl * scaleFactor * LINE_HEIGHT * 2)} + ${PADDING.SMALL}px)`,
  },
} as const;

export interface CardProps {
  title: string;
  illustration?: string;
  gradient: Gradient;
  badge?: string;
  /**
   * Leave this undefined for a card without a badge: an empty array is truthy and would still
   * render one.
   */
  badgeSegments?: BadgeSegment[];
  onPress: () => void;
  testID: string;
}

/** A large card with a picture on the home view. */
export function CardShell(props: CardProps) {
  const { title, illustration, gradient, badge, badgeSegments, onPress, testID } = props;
  // Screen readers get one text for the whole card. The title "Learn" with a segment "3 due" gives
  // "Learn, 3 due", and missing parts leave no stray comma.
  const label = [title, badge, ...(badgeSegments ?? []).map(({ text }) => text)].filter(Boolean).join(', ');
  return (
    <div className={classes.cell}>
      <Touchable style={styles.card} onPress={onPress} accessibilityLabel={label} testID={testID}>
        <RadialTileBackground {...gradient} />
        {illustration && <img className={classes.picture} src={illustration} alt="" draggable={false} />}
        <span className={classes.scrim} style={styles.scrim} />
        {(badge || badgeSegments) && (
          <CardBadge segments={badgeSegments} style={styles.badge}>
            {badge}
          </CardBadge>
        )}
        <span className={classes.label} style={styles.label}>
          <OutlinedText size="xxl" numberOfLines={2} lineHeightMultiplier={LINE_HEIGHT}>
            {title}
          </OutlinedText>
        </span>
      </Touchable>
    </div>
  );
}
