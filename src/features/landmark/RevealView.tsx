import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { SegmentedProgress } from '@/quiz/runs/SegmentedProgress';
import { panelStyle, progressStyle } from './LandmarkStage';
import classes from './landmark.module.css';
import type { LandmarkClue } from './landmarkImageChallengeReducer';

const { COLORS, PADDING } = StyleConstants;

/** After this time without a movement the pictures have stopped, ms. */
const REST = 120;

const nameStyle: CSSProperties = {
  padding: `${PADDING.SMALL}px ${PADDING.STANDARD}px`,
  borderRadius: PADDING.LARGE,
  backgroundColor: 'rgba(20, 26, 33, 0.7)',
};

interface Props {
  landmarks: readonly LandmarkClue[];
  startIndex: number;
  /** Called when the player begins to swipe. */
  onSwipe: () => void;
}

/** The pictures that were shown, with their names. The player can swipe through them in a loop. */
export function RevealView({ landmarks, startIndex, onSwipe }: Props) {
  const count = landmarks.length;
  // Shows the pictures three times, so that there are always more to both sides.
  const copies = count > 1 ? 3 : 1;
  const middle = copies > 1 ? count : 0;
  const [index, setIndex] = useState(Math.max(0, Math.min(startIndex, count - 1)));
  const pages = useRef<HTMLDivElement>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [size, measure] = useComponentSize();
  const width = size?.width ?? 0;

  const show = (page: number) => {
    if (pages.current) pages.current.scrollLeft = page * width;
  };
  const latestIndex = useRef(index);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the positions depend on the width
  useLayoutEffect(() => {
    show(middle + latestIndex.current);
    return () => clearTimeout(rest.current);
  }, [width, middle]);

  const onStopped = () => {
    if (!pages.current || width === 0) return;
    const page = Math.round(pages.current.scrollLeft / width);
    latestIndex.current = page % count;
    setIndex(latestIndex.current);
    if (page < middle || page >= middle + count) show(middle + latestIndex.current);
  };
  const onScroll = () => {
    clearTimeout(rest.current);
    rest.current = setTimeout(onStopped, REST);
  };

  return (
    <div ref={measure} className={classes.carousel} style={panelStyle} data-testid="LIC_REVEAL_VIEW">
      <div ref={pages} className={classes.pages} onScroll={onScroll} onTouchMove={onSwipe} onWheel={onSwipe}>
        {Array.from({ length: copies }, () => landmarks)
          .flat()
          .map(({ name, imageUrl }, i) => (
            <figure key={i} className={classes.page} style={{ margin: 0 }} aria-hidden={i !== middle + index}>
              {imageUrl && <img src={imageUrl} alt="" draggable={false} />}
              <figcaption className={classes.name} style={{ bottom: PADDING.STANDARD }}>
                <StyledTextNew bold size="m" color={COLORS.WHITE} style={nameStyle}>
                  {name}
                </StyledTextNew>
              </figcaption>
            </figure>
          ))}
      </div>
      {count > 0 && (
        <div className={classes.progress} style={progressStyle}>
          <SegmentedProgress mode="single" total={count} filled={index + 1} color={COLORS.WHITE} />
        </div>
      )}
    </div>
  );
}
