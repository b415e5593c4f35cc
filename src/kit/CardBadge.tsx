import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filledForIcon } from './filled';
import { Icon } from './Icon';
import { StyledTextNew } from './StyledTextNew';

const { COLORS, PADDING } = StyleConstants;
const CIRCLE = 24;

export interface BadgeSegment {
  icon: IconDefinition;
  text: string;
  /** Puts the icon on a circle of this colour. */
  circleColor?: string;
  /** The colour of an icon without a circle. */
  iconColor?: string;
  textColor?: string;
}

interface Props {
  /** The text of a badge without segments. */
  children?: ReactNode;
  icon?: IconDefinition;
  /** Several icons with texts in a row. Each icon may occur once. */
  segments?: BadgeSegment[];
  style?: CSSProperties;
  testID?: string;
}

const row: CSSProperties = { display: 'flex', alignItems: 'center', gap: PADDING.SMALL, minWidth: 0 };

function getStyles(hasCircle: boolean) {
  const capsule: CSSProperties = {
    ...row,
    gap: PADDING.MEDIUM,
    width: 'fit-content',
    maxWidth: '100%',
    alignSelf: 'flex-start',
    padding: hasCircle ? `3px ${PADDING.MEDIUM}px 3px 3px` : `6px ${PADDING.MEDIUM}px`,
    border: `1px solid ${COLORS.LIGHT_BORDER}`,
    borderRadius: 999,
    backgroundColor: COLORS.WHITE,
    pointerEvents: 'none',
  };
  const circle: CSSProperties = {
    display: 'grid',
    placeContent: 'center',
    flexShrink: 0,
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
  };
  return { capsule, circle };
}

/** A white label on a card, with an icon and a text. */
export function CardBadge({ children, icon, segments, style, testID }: Props) {
  const styles = getStyles(segments ? Boolean(segments[0]?.circleColor) : Boolean(icon));
  const inCircle = (shown: IconDefinition, size: number, color: string) => (
    <span style={{ ...styles.circle, ...filledForIcon(color) }}>
      <Icon icon={shown} size={size} />
    </span>
  );
  return (
    <div style={{ ...styles.capsule, ...style }} data-testid={testID}>
      {segments ? (
        segments.map((segment) => (
          <span key={segment.icon.iconName} style={row}>
            {segment.circleColor ? (
              inCircle(segment.icon, 12, segment.circleColor)
            ) : (
              <Icon icon={segment.icon} size={13} color={segment.iconColor ?? COLORS.SUBTITLE_TEXT} />
            )}
            <StyledTextNew bold size="m" numberOfLines={1} color={segment.textColor ?? COLORS.DARK_TEXT}>
              {segment.text}
            </StyledTextNew>
          </span>
        ))
      ) : (
        <span style={row}>
          {icon && inCircle(icon, 14, COLORS.PRIMARY)}
          <StyledTextNew bold size="m" numberOfLines={1} color={COLORS.DARK_TEXT}>
            {children}
          </StyledTextNew>
        </span>
      )}
    </div>
  );
}
