import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { motion } from 'motion/react';
import { type CSSProperties, type ReactNode, type Ref, useMemo } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { LocationTitle } from './LocationTitle';
import classes from './LocationView.module.css';
import { getStyles } from './LocationView.styles';
import { PaperPlaneAnimation } from './PaperPlaneAnimation';
import { useContentSlide } from './useContentSlide';

const { COLORS } = StyleConstants;

export interface LocationViewProps {
  showTitle?: boolean;
  showQuestion?: boolean;
  /** Shows the flag: large when it stands alone, small beside a title. */
  showFlag?: boolean;
  title?: string | null;
  customQuestion?: string | null;
  /** Replaces the question's text. */
  questionContent?: ReactNode;
  /** Before the title or the question. */
  titleIcon?: IconDefinition | null;
  /** A label on the card's upper edge. */
  categoryTitle?: string | null;
  disputed?: boolean | null;
  /** Drawn by the caller in the size that it wants. */
  flag?: ReactNode;
  /** The country of a capital. */
  countryTitle?: string | null;
  subtitle?: string | null;
  /** Keeps room for a subtitle that comes later. */
  reserveSubtitle?: boolean;
  /** The country that a territory belongs to. */
  dependency?: string | null;
  /** Another id slides the new content in. */
  locationId?: string | null;
  /** False slides the content out; a paper plane flies in its place. */
  uiVisible?: boolean;
  animateLocationChange?: boolean;
  correct?: boolean;
  /** The card's colour, whatever the answer. */
  cardTint?: string | null;
  /** Shakes the card once when it becomes true. */
  isMiss?: boolean;
  /** Gets an element that is as high as the card. */
  ref?: Ref<HTMLDivElement>;
}

/** The card at the bottom of a game that names what to find. */
export function LocationView(props: LocationViewProps) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const styles = useMemo(() => getStyles(insets, orientation), [insets, orientation]);
  const slide = useContentSlide(props);
  const { showTitle, showQuestion, showFlag, flag, categoryTitle, disputed } = props;
  const backgroundColor = props.cardTint || (props.correct ? COLORS.SUCCESS : COLORS.DARK_OVERLAY);
  return (
    <div ref={props.ref} style={styles.container} data-testid={Test.ID.LOCATION_VIEW}>
      <div
        className={props.isMiss ? classes.missed : undefined}
        style={{ ...styles.card, backgroundColor }}
        data-over-map
      >
        {props.uiVisible === false && (
          <div style={styles.plane}>
            <PaperPlaneAnimation />
          </div>
        )}
        <div style={styles.window}>
          <motion.div style={{ ...styles.content, ...slide }}>
            {(categoryTitle || disputed) && (
              <div style={styles.labels}>
                {categoryTitle && <Label style={styles.label}>{categoryTitle}</Label>}
                {disputed && (
                  <Label style={{ ...styles.label, ...styles.disputed }}>{localizedString('Disputed')}</Label>
                )}
              </div>
            )}
            {showFlag && !showTitle && <div style={{ ...styles.flag, ...styles.largeFlag }}>{flag}</div>}
            {(showTitle || showQuestion) && (
              <LocationTitle
                {...props}
                styles={styles}
                color={styleUtils.getTextColorForBackground(backgroundColor)}
              />
            )}
          </motion.div>
        </div>
      </div>
    </div>
  );
}

function Label({ style, children }: { style: CSSProperties; children: string }) {
  return (
    <div style={style}>
      <StyledText size="s" numberOfLines={1}>
        {children}
      </StyledText>
    </div>
  );
}
