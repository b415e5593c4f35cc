import type { CSSProperties, ReactNode } from 'react';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import type { TextLine } from '@/kit/fitText';
import { StyledText } from '@/kit/StyledText';
import styles from './markers.module.css';
import { Needle, type NeedleColor } from './Needle';

const { CORNER_RADIUS, PADDING } = StyleConstants;
const { HEIGHT_RESULT_TITLE, WIDTH_BORDER } = MapConstants.ANNOTATION_DIMENSIONS;
/** Width of a title box without its text and padding, in points. */
const TITLE_ROOM = 10;

type Measure = (lines: TextLine[]) => void;

interface MarkerProps {
  /** Null until the texts are measured; until then the marker is invisible. */
  width: number | null;
  /** The width for names in two columns, if the marker has them. */
  pairWidth?: number;
  needle: NeedleColor | undefined;
  children: ReactNode;
}

/** A marker as wide as its texts: boxes over a needle. */
export function Marker({ width, pairWidth = 0, needle, children }: MarkerProps) {
  const style =
    width === null
      ? { opacity: 0 }
      : { width, '--pair-width': `${pairWidth}px`, opacity: MapConstants.ANNOTATION_OPACITY };
  return (
    <div className={styles.marker} style={style}>
      {children}
      <Needle color={needle} />
    </div>
  );
}

/** A coloured box with a thin white border. */
export function Box({
  className = '',
  style,
  children,
}: {
  className?: string;
  style: CSSProperties;
  children: ReactNode;
}) {
  return (
    <div
      className={`${styles.box} ${className}`}
      style={{ borderWidth: WIDTH_BORDER, borderRadius: CORNER_RADIUS, ...style }}
    >
      {children}
    </div>
  );
}

interface TitleProps {
  annotation: MapAnnotation;
  textColor: string;
  center?: boolean;
  onTextLayout: Measure | undefined;
}

/** The name of a place in the colour of the result, with its flag. */
export function TitleBox({ annotation, textColor, center, onTextLayout }: TitleProps) {
  const { resultStatus, locationTitle, flag } = annotation;
  const color = staticData.getColorForResultStatus(resultStatus);
  return (
    <Box style={{ height: HEIGHT_RESULT_TITLE, backgroundColor: color }}>
      {flag && <div className={styles.flag}>{flag}</div>}
      <div className={styles.title} style={{ padding: `0 ${PADDING.SMALL}px` }}>
        <StyledText size="s" color={textColor} center={center} numberOfLines={1} onTextLayout={onTextLayout}>
          {locationTitle}
        </StyledText>
      </div>
    </Box>
  );
}

/** How wide a title box has to be for its text. */
export function getTitleWidth(text: TextLine, { flag, flagWidth = 0 }: MapAnnotation): number {
  return text.width + 2 * PADDING.SMALL + TITLE_ROOM + (flag ? flagWidth : 0);
}
