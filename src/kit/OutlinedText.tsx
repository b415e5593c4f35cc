import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { getShownFontSize, StyledTextNew } from './StyledTextNew';

interface Props {
  children?: string;
  size?: FontSizeName;
  fontSize?: number;
  color?: string;
  outlineColor?: string;
  outlineWidth?: number;
  numberOfLines?: number;
  /** The line height as a multiple of the font size. */
  lineHeightMultiplier?: number;
  /** "center" centres the text. With any other value it starts at the left. */
  align?: string;
  adjustsFontSizeToFit?: boolean;
}

const NEIGHBOURS = [
  [-1, -1],
  [0, -1],
  [1, -1],
  [-1, 0],
  [1, 0],
  [-1, 1],
  [0, 1],
  [1, 1],
];

/** A bold text with an outline, for titles on pictures. */
export function OutlinedText({
  size = 'xxl',
  color = StyleConstants.COLORS.WHITE,
  outlineColor = StyleConstants.COLORS.DARK_TEXT,
  outlineWidth = 1.5,
  numberOfLines = 1,
  lineHeightMultiplier,
  align = 'center',
  ...props
}: Props) {
  const outline = NEIGHBOURS.map(([x, y]) => `${x * outlineWidth}px ${y * outlineWidth}px ${outlineColor}`);
  const lineHeight = lineHeightMultiplier && getShownFontSize(size, props.fontSize) * lineHeightMultiplier;
  // Leaves space for the outline, which would be cut off otherwise, without moving the text.
  const room = {
    padding: outlineWidth,
    margin: -outlineWidth,
    maxWidth: `calc(100% + ${2 * outlineWidth}px)`,
  };
  return (
    <StyledTextNew
      {...props}
      bold
      size={size}
      color={color}
      numberOfLines={numberOfLines}
      lineHeight={lineHeight}
      center={align === 'center'}
      style={{ ...room, textShadow: outline.join(', ') }}
    />
  );
}
