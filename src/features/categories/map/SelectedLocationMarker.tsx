import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { GameMode } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { StyledText } from '@/kit/StyledText';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { Needle } from '@/map/markers/Needle';
import { MapMarker } from '@/platform/map-view';

const { COLORS, CORNER_RADIUS, HEIGHT, PADDING } = StyleConstants;

const styles = {
  marker: { display: 'flex', flexDirection: 'column', alignItems: 'center' },
  card: {
    display: 'flex',
    flexDirection: 'column',
    gap: PADDING.SMALL,
    maxWidth: 4 * HEIGHT.LARGE_BUTTON,
    padding: PADDING.SMALL,
    border: `${MapConstants.ANNOTATION_DIMENSIONS.WIDTH_BORDER}px solid ${COLORS.WHITE}`,
    borderRadius: CORNER_RADIUS,
    backgroundColor: COLORS.LIGHT_GREY,
    boxShadow: '0 0 3px rgba(0, 0, 0, 0.3)',
  },
  figures: { display: 'flex', justifyContent: 'space-evenly', gap: PADDING.TINY },
  /** Grows with its label, which is longer in some languages. */
  figure: {
    flex: 'none',
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: HEIGHT.LARGE_BUTTON,
    height: HEIGHT.LARGE_BUTTON,
    padding: `0 ${PADDING.TINY}px`,
    borderRadius: CORNER_RADIUS,
  },
} as const satisfies Record<string, CSSProperties>;

/** The player's results at a place; null for games with friends, which don't count them. */
function getFigures(location: QVStaticLocation, gameMode: GameMode) {
  if (gameMode === GameMode.MULTIPLAYER) return null;
  if (gameMode === GameMode.LEARN) {
    const score = location.getCombinedScore();
    return {
      score: score && `${score}/${UserdataLocation.CONFIGURATION.COMBINED_SCORE_MAX}`,
      label: localizedString('label_score'),
      color: location.getCombinedScoreColor(),
      rounds: location.getCombinedRepetitions(),
    };
  }
  return {
    score: location.getDistanceScore(),
    label: localizedString('label_distance'),
    color: location.getDistanceScoreColor(),
    rounds: location.getDistanceRepetitions(),
  };
}

/** The smallest distance between the card and the edge of the window. */
const MARGIN = PADDING.SMALL;

/** Moves a card that would leave the window back into it, but not so far that its needle no longer touches it. */
function useCardInsideWindow(location: QVStaticLocation) {
  const card = useRef<HTMLSpanElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each place lies elsewhere on the screen
  useLayoutEffect(() => {
    const { current } = card;
    if (!current) return;
    current.style.translate = '';
    // The map positions the marker before the next frame.
    const frame = requestAnimationFrame(() => {
      const { left, right, width } = current.getBoundingClientRect();
      const missing = Math.max(0, MARGIN - left) + Math.min(0, window.innerWidth - MARGIN - right);
      const most = width / 2 - 2 * CORNER_RADIUS;
      current.style.translate = `${Math.max(-most, Math.min(most, missing))}px`;
    });
    return () => cancelAnimationFrame(frame);
  }, [location]);
  return card;
}

interface Props {
  location: QVStaticLocation;
  coordinate: Coordinate;
  gameMode: GameMode;
  onPress: () => void;
}

/** The card of a tapped place, with how well the player knows it. */
export function SelectedLocationMarker({ location, coordinate, gameMode, onPress }: Props) {
  const figures = getFigures(location, gameMode);
  const card = useCardInsideWindow(location);
  return (
    <MapMarker
      touchable
      at={[coordinate.longitude, coordinate.latitude]}
      opacity={MapConstants.ANNOTATION_OPACITY}
    >
      <Touchable onPress={onPress} style={styles.marker}>
        <span ref={card} style={styles.card}>
          <StyledText dark center size="s" numberOfLines={2}>
            {location.title}
          </StyledText>
          {figures && (
            <span style={styles.figures}>
              {figures.rounds > 0 && (
                <Figure value={figures.score} label={figures.label} color={figures.color} />
              )}
              <Figure
                value={figures.rounds}
                label={localizedString('label_rounds')}
                color={COLORS.DARK_BACKGROUND}
              />
            </span>
          )}
        </span>
        <Needle color="grey" />
      </Touchable>
    </MapMarker>
  );
}

function Figure({ value, label, color }: { value: string | number | null; label: string; color: string }) {
  const textColor = styleUtils.getTextColorForBackground(color);
  return (
    <span style={{ ...styles.figure, backgroundColor: color }}>
      <StyledText center size="s" color={textColor}>
        {value}
      </StyledText>
      <StyledText center size="s" color={textColor} numberOfLines={1}>
        {label}
      </StyledText>
    </span>
  );
}
