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

/** Stands for no score: a first right answer gives more, any other less. */
const UNKNOWN = 11;

interface Props {
  location: QVStaticLocation;
  /** Counted answers: the first one on a place makes its record, which can be followed only then. */
  numAnswers: number;
}

/** How well the player knows the place that is asked for. Pops when an answer changes that. */
export function LocationSmileyView({ location }: Props) {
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
