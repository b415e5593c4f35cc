import { faTriangleExclamation } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { loadImage } from '@/platform/images';
import { Logger } from '@/platform/logger';
import { SegmentedProgress } from '@/quiz/runs/SegmentedProgress';
import classes from './landmark.module.css';
import type { LandmarkClue } from './landmarkImageChallengeReducer';

const { COLORS, CORNER_RADIUS_TILE, HEIGHT, PADDING } = StyleConstants;

export const panelStyle: CSSProperties = { borderRadius: CORNER_RADIUS_TILE };
export const progressStyle: CSSProperties = { top: PADDING.MEDIUM };

interface Props {
  landmarks: readonly LandmarkClue[];
  shownCount: number;
  /** The number of pictures of this country. */
  maxClues: number;
  clueIntervalMs: number;
  finalCountdownMs: number;
}

/** The pictures of the country to find. Each fades in over the one before. */
export function LandmarkStage({ landmarks, shownCount, maxClues, ...times }: Props) {
  const newest = Math.min(shownCount, landmarks.length) - 1;
  const next = landmarks[newest + 1]?.imageUrl;
  useEffect(() => {
    if (next) void loadImage(next);
  }, [next]);
  if (newest < 0) return null;
  const isLast = shownCount >= maxClues;
  return (
    <div className={classes.stage} style={panelStyle}>
      {landmarks.slice(0, newest + 1).map((clue, i) => (
        // Only the last two pictures are visible, so earlier ones are removed.
        <Picture key={i} url={i < newest - 1 ? null : clue.imageUrl} isFront={i === newest} />
      ))}
      <div className={classes.progress} style={progressStyle}>
        <SegmentedProgress
          total={maxClues}
          filled={Math.min(shownCount, maxClues)}
          countdownMs={isLast ? times.finalCountdownMs : null}
          activeFillMs={isLast ? null : times.clueIntervalMs}
        />
      </div>
    </div>
  );
}

function Picture({ url, isFront }: { url: string | null; isFront: boolean }) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  if (!url) return null;
  const fail = () => {
    Logger.log('[LIC] image onError', url);
    setState('failed');
  };
  return (
    <>
      <img
        className={classes.picture}
        src={url}
        alt=""
        draggable={false}
        data-loaded={state === 'loaded' || undefined}
        data-testid={isFront ? 'LIC_LANDMARK_IMAGE' : undefined}
        onLoad={() => setState('loaded')}
        onError={fail}
      />
      {isFront && state === 'failed' && <ImageError />}
    </>
  );
}

function ImageError() {
  return (
    <div className={classes.error} style={{ gap: PADDING.MEDIUM }} data-testid="LIC_IMAGE_ERROR">
      <Icon icon={faTriangleExclamation} size={HEIGHT.BUTTON} color={COLORS.LIGHT_GREY} />
      <StyledTextNew center color={COLORS.LIGHT_GREY}>
        {localizedString('lic_image_error')}
      </StyledTextNew>
    </div>
  );
}
