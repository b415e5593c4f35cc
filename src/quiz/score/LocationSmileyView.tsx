import { type CSSProperties, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { AnimatedView } from '@/kit/AnimatedView';
import { useLive } from '@/platform/database';

const { HEIGHT, PADDING } = StyleConstants;

const pill: CSSProperties = {
  display: 'flex',
  justifyContent: 'center',
  height: HEIGHT.LARGE_BUTTON,
  padding: PADDING.TINY,
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
};

/** Stands in for a missing score: a first right answer gives more than this, any other answer less. */
const UNKNOWN = 11;

/** A face that shows how well the player knows the asked place. It pops when an answer changes that. */
export function LocationSmileyView({ location }: { location: QVStaticLocation }) {
  useLive(location.getUserdata(false));
  const score = location.getCombinedScore();
  const [shown, setShown] = useState({ score, pops: 0, color: '' });
  if (score !== shown.score) {
    const color = (score ?? UNKNOWN) > (shown.score ?? UNKNOWN) ? 'success' : 'error';
    setShown({ score, pops: shown.pops + 1, color });
  }

  const smiley = score === null ? null : location.getCombinedScoreSymbol();
  if (!smiley) return null;
  return (
    <AnimatedView
      trigger={shown.pops}
      color={shown.color}
      style={{ ...pill, backgroundColor: location.getCombinedScoreColor() }}
    >
      <img src={smiley} alt="" style={{ height: '100%' }} />
    </AnimatedView>
  );
}
