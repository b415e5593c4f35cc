/*
 * Draws the remaining time as a row of tracks, one more than there are notches. `segmentFills`
 * splits the single `bar` value of the store into a fill from 0 to 1 for each track, and a
 * transform slides the coloured part into place.
 */
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { useAppSelector } from '@/store/hooks';
import classes from './reveal.module.css';
import { selectRevealBar } from './revealReducer';
import { segmentFills } from './revealRules';

const { COLORS, PADDING } = StyleConstants;

const HEIGHT = 8;
const strip = { gap: PADDING.SMALL, padding: PADDING.MEDIUM, backgroundColor: COLORS.DARK_OVERLAY };
const track = { height: HEIGHT, borderRadius: HEIGHT / 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' };

/** Shows the remaining time, with a part for each stage. Only this component follows the time. */
export function RevealProgress() {
  const bar = useAppSelector(selectRevealBar);
  const fills = segmentFills(bar, SettingsManager.getConfiguration().REVEAL.notches);
  // A fill of 0 is shifted left by its whole width, a fill of 0.59 by 41 %, and a fill of 1 not at
  // all.
  return (
    <div className={classes.strip} style={strip} data-testid="reveal_progress">
      {fills.map((fill, i) => (
        <div key={i} className={classes.track} style={track}>
          <div
            className={classes.fill}
            style={{
              borderRadius: HEIGHT / 2,
              backgroundColor: COLORS.PRIMARY,
              transform: `translateX(${(fill - 1) * 100}%)`,
            }}
          />
        </div>
      ))}
    </div>
  );
}
