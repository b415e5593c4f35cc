import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useRunAnimation } from './useRunAnimation';

const { COLORS, PADDING } = StyleConstants;

const SEGMENT = { width: 22, height: 5, margin: '0 3px' };
const BAR_HEIGHT = 7;

const styles = {
  row: {
    display: 'inline-flex',
    alignItems: 'center',
    padding: `${PADDING.SMALL}px`,
    borderRadius: PADDING.LARGE,
    backgroundColor: 'rgba(20, 26, 33, 0.55)',
  },
  track: {
    overflow: 'hidden',
    borderRadius: BAR_HEIGHT / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.25)',
  },
  fill: { width: '100%', height: '100%', borderRadius: BAR_HEIGHT / 2 },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  total: number;
  /** The number of the last lit segment; 0 lights none. */
  filled: number;
  /** Whether all segments up to `filled` are lit, or only that one. */
  mode?: 'cumulative' | 'single';
  /** Shows a bar that empties in this time instead of the segments. */
  countdownMs?: number | null;
  /** The time in which the newest segment fills. */
  activeFillMs?: number | null;
  color?: string;
}

/** Shows how many pictures or pages of a total have come. */
export function SegmentedProgress({ total, filled, mode = 'cumulative', ...props }: Props) {
  const { countdownMs, activeFillMs, color = COLORS.PRIMARY } = props;
  const isCumulative = mode === 'cumulative';
  if (isCumulative && countdownMs) {
    return (
      <div style={styles.row} data-testid="LIC_CLUE_PROGRESS">
        <div style={{ ...styles.track, width: total * 28, height: BAR_HEIGHT }}>
          <Fill key={filled} ms={countdownMs} isEmptying color={COLORS.ORANGE} testID="LIC_FINAL_COUNTDOWN" />
        </div>
      </div>
    );
  }
  return (
    <div style={styles.row} data-testid="LIC_CLUE_PROGRESS">
      {Array.from({ length: total }, (_, i) => {
        const isNewest = i + 1 === filled;
        const isLit = isCumulative ? i < filled : isNewest;
        const isFilling = isCumulative && isNewest && !!activeFillMs;
        return (
          <div
            key={i}
            style={{ ...styles.track, ...SEGMENT, ...(isLit && !isFilling && { backgroundColor: color }) }}
          >
            {isFilling && <Fill ms={activeFillMs} color={color} testID="LIC_ACTIVE_FILL" />}
          </div>
        );
      })}
    </div>
  );
}

const [AWAY, THERE] = [{ transform: 'translateX(-100%)' }, { transform: 'none' }];

interface FillProps {
  ms: number;
  isEmptying?: boolean;
  color: string;
  testID: string;
}

function Fill({ ms, isEmptying = false, color, testID }: FillProps) {
  const ref = useRunAnimation<HTMLDivElement>(isEmptying ? [THERE, AWAY] : [AWAY, THERE], ms, true);
  return <div ref={ref} style={{ ...styles.fill, backgroundColor: color }} data-testid={testID} />;
}
