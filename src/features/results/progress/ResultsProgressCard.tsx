import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { gameSelectors } from '@/features/game';
import { ProgressBar } from '@/kit/ProgressBar';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { DeltaBadge } from './DeltaBadge';
import { getSessionProgress } from './sessionProgress';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

const styles = {
  card: {
    display: 'flex',
    flexDirection: 'column',
    justifyContent: 'center',
    gap: PADDING.TINY,
    minHeight: HEIGHT.LARGE_BUTTON,
    padding: `${PADDING.SMALL}px ${PADDING.LARGE}px`,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  row: { display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: PADDING.MEDIUM },
  side: { display: 'flex', alignItems: 'center', gap: PADDING.SMALL, minWidth: 0 },
} as const satisfies Record<string, CSSProperties>;

/** The player's progress in the category since the session began. */
export function ResultsProgressCard() {
  const category = useAppSelector(gameSelectors.getCategory);
  const level = useAppSelector((state) => state.game.sessionStartLevel);
  const completed = useAppSelector((state) => state.game.sessionStartCompletedCount);
  const percentage = useAppSelector((state) => state.game.sessionStartLearnPercentage);
  if (!category) return null;

  const standing = {
    open: category.getOpenLevel(),
    percentage: category.getLearnPercentage() ?? 0,
    sizeOfLevel: (passed: number) => category.getLocationsPerLevel(passed),
  };
  const progress = getSessionProgress(standing, { level, completed, percentage });
  const isLevel = progress.kind === 'level';
  const color = isLevel ? COLORS.PRIMARY : staticData.getColorForPercentage(standing.percentage);
  return (
    <div style={styles.card}>
      <div style={styles.row}>
        {isLevel ? (
          <Side
            text={`${localizedString('Level')} ${progress.level}/${progress.numLevels}`}
            gain={progress.levelGain}
          />
        ) : (
          <Side text={localizedString('label_score')} />
        )}
        {isLevel ? (
          <Side text={`${progress.done}/${progress.total}`} gain={progress.doneGain} />
        ) : (
          <Side text={`${progress.percentage}%`} gain={progress.percentageGain} unit="%" color={color} />
        )}
      </div>
      <ProgressBar
        movement="gain"
        start={progress.bar.from}
        percentage={progress.bar.to}
        color={color}
        height={5}
      />
    </div>
  );
}

function Side({
  text,
  gain = 0,
  unit = '',
  color,
}: {
  text: string;
  gain?: number;
  unit?: string;
  color?: string;
}) {
  return (
    <div style={styles.side}>
      <StyledTextNew size="l" bold numberOfLines={1}>
        {text}
      </StyledTextNew>
      {gain > 0 && <DeltaBadge text={`+${gain}${unit}`} color={color} />}
    </div>
  );
}
