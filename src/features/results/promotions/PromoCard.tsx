import { faXmark } from '@fortawesome/free-solid-svg-icons';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/Icon';
import { Pill } from '@/kit/Pill';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import type { ReviewFact } from '@/quiz/rounds/getReviewFacts';
import classes from './PromoCard.module.css';
import { getStyles } from './PromoCard.styles';
import type { PromoPresentation } from './PromoDefinition';

const { COLORS, HEIGHT } = StyleConstants;

export interface PromoCardProps
  extends Pick<PromoPresentation, 'illustration' | 'headline' | 'body' | 'ctaLabel' | 'stats' | 'onPress'> {
  onClose: () => void;
  /** Puts the picture above the texts instead of beside them. */
  centeredIllustration?: boolean;
  /** Shows the button as a band along the lower edge. */
  fullWidthCta?: boolean;
  /** The space below that band, in points. */
  bottomInset?: number;
}

/** A card with a picture, a short text and a button. */
export function PromoCard(props: PromoCardProps) {
  const { stats = [], centeredIllustration: center = false, fullWidthCta = false } = props;
  const styles = getStyles({
    center,
    fullWidthCta,
    hasStats: stats.length > 0,
    bottomInset: props.bottomInset,
  });
  return (
    <section className={classes.card} style={styles.card} data-keep-clear>
      <div style={styles.content}>
        <div style={styles.texts}>
          <StyledTextNew heading={2} size="xl" bold center={center} numberOfLines={3} style={styles.headline}>
            {props.headline}
          </StyledTextNew>
          <StyledTextNew size="m" center={center} numberOfLines={5} style={styles.body}>
            {props.body}
          </StyledTextNew>
          {stats.length > 0 && (
            <div style={styles.stats}>
              {stats.map((stat) => (
                <Stat key={stat.spoken} {...stat} />
              ))}
            </div>
          )}
        </div>
        <img className={classes.illustration} src={props.illustration} alt="" style={styles.illustration} />
      </div>
      <div style={styles.action}>
        <Button
          pill={!fullWidthCta}
          size="large"
          color={COLORS.PRIMARY}
          buttonStyle={styles.button}
          onPress={props.onPress}
        >
          <StyledTextNew size="l" bold center numberOfLines={1}>
            {props.ctaLabel}
          </StyledTextNew>
        </Button>
      </div>
      <Touchable
        style={styles.close}
        onPress={props.onClose}
        testID="PROMO_CARD_CLOSE"
        accessibilityLabel={localizedString('Close')}
      >
        <Icon icon={faXmark} size={HEIGHT.TEXT} color={COLORS.WHITE} />
      </Touchable>
    </section>
  );
}

function Stat({ icon, value, spoken }: ReviewFact) {
  return (
    <Pill>
      <span
        style={{ display: 'flex', alignItems: 'center', gap: StyleConstants.PADDING.TINY }}
        role="img"
        aria-label={spoken}
      >
        <Icon icon={icon} size={StyleConstants.FONTSIZE_NEW.m} color={COLORS.WHITE} />
        <StyledTextNew size="m" bold>
          {value}
        </StyledTextNew>
      </span>
    </Pill>
  );
}
