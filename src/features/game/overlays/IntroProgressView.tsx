/*
 * Turns the progress record of a starting round into a count of places, a score with a bar, or a
 * level heading with a bar or segments. The first two kinds return early, so the rest can rely on
 * the fields that 'level' and 'difficulty' share. The numbers arrive ready in the record and are
 * just formatted here.
 */
import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { ProgressBar } from '@/kit/ProgressBar';
import { SpreadRow } from '@/kit/SpreadRow';
import { localizedString } from '@/localisation/localizedString';
import { CardText } from '@/quiz/cards/cardParts';
import type { IntroProgress } from './introProgress';

const { COLORS, GAME, PADDING } = StyleConstants;

const block: CSSProperties = { display: 'grid', gap: PADDING.SMALL, marginBottom: PADDING.MEDIUM };
const segments: CSSProperties = { display: 'flex', gap: 4, height: GAME.PROGRESS_BAR_HEIGHT };
const segment: CSSProperties = { flex: 1, borderRadius: GAME.PROGRESS_BAR_HEIGHT / 2 };

const countLocations = (count: number) => localizedString('label_locations', { count });

/** Describes the beginning round in a line and a bar. */
export function IntroProgressView(progress: IntroProgress): ReactNode {
  if (progress.kind === 'locations') {
    return (
      <div style={block}>
        <CardText center size="l">
          {countLocations(progress.count)}
        </CardText>
      </div>
    );
  }
  // The text is rounded but the bar gets the exact value: 66.6 reads 67% and fills 66.6 per cent.
  if (progress.kind === 'progress') {
    const { percentage } = progress;
    return (
      <div style={block}>
        <SpreadRow>
          <CardText color={COLORS.DIMMED_WHITE}>{localizedString('label_score')}</CardText>
          <CardText>{`${Math.round(percentage)}%`}</CardText>
        </SpreadRow>
        <Bar filled={percentage} color={staticData.getColorForPercentage(percentage)} />
      </div>
    );
  }
  // For 'level', count is the number of places in the level; for 'difficulty' it is the length of
  // the round, and size is the number of places.
  const { kind, level, numLevels, count } = progress;
  const isLevel = kind === 'level';
  const title = localizedString(isLevel ? 'Level' : 'label_difficulty_level');
  // A level with 3 of 12 done reads 3/12. A difficulty round of 10 from 25 places reads 10/25, but
  // one that covers all 25 shows just the number of places. Level 2 of 5 lights the segments with
  // index 0 and 1.
  return (
    <div style={block}>
      <SpreadRow>
        <CardText color={COLORS.PRIMARY}>{`${title} ${level}/${numLevels}`}</CardText>
        <CardText>
          {isLevel
            ? `${progress.done}/${count}`
            : count >= progress.size
              ? countLocations(progress.size)
              : `${count}/${progress.size}`}
        </CardText>
      </SpreadRow>
      {isLevel ? (
        <Bar filled={progress.filled} color={COLORS.PRIMARY} />
      ) : (
        <div style={segments}>
          {Array.from({ length: numLevels }, (_, i) => (
            <span
              key={i}
              style={{ ...segment, backgroundColor: i < level ? COLORS.PRIMARY : COLORS.FAINT_WHITE }}
            />
          ))}
        </div>
      )}
    </div>
  );
}

const Bar = ({ filled, color }: { filled: number; color: string }) => (
  <ProgressBar percentage={filled} color={color} height={GAME.PROGRESS_BAR_HEIGHT} />
);
