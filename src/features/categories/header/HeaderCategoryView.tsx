import { memo } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import { CountryFlag } from '@/data/static/CountryFlag';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LevelProgressRing } from '@/kit/LevelProgressRing';
import { StyledText } from '@/kit/StyledText';
import { Touchable } from '@/kit/Touchable';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { useCategoryRecord } from '../useCategoryRecord';
import { headerStyles as styles } from './HeaderView.styles';
import { getRowProgress } from './rowProgress';

interface Props {
  category: QVStaticCategory;
  isCurrent: boolean;
  /** Progress is shown only when learning. */
  gameMode: GameMode;
  onPress?: (category: QVStaticCategory) => void;
}

/** A category with its flag and how much of it is learnt. */
export const HeaderCategoryView = memo(function HeaderCategoryView(props: Props) {
  const { category, isCurrent, gameMode, onPress } = props;
  useAppSelector((state) => state.settings.DATA_LANGUAGE);
  const flag = MapConstants.getIconForMapType(category.mapType);
  return (
    <Touchable
      onPress={onPress && withClick(() => onPress(category))}
      style={isCurrent ? { ...styles.row, ...styles.currentRow } : styles.row}
      testID={`${Test.ID.DASHBOARD_CATEGORY}_${category.uuid}`}
    >
      {flag && (
        <span style={styles.flag}>
          <CountryFlag isoCode={flag} size={styles.flag.height} style={styles.flagPicture} />
        </span>
      )}
      <span style={styles.title}>
        <StyledText size="s" numberOfLines={2} style={{ lineHeight: '1.2' }}>
          {category.title}
        </StyledText>
      </span>
      <span style={styles.progress}>
        {gameMode === GameMode.LEARN && <ProgressMark category={category} />}
      </span>
    </Touchable>
  );
});

function ProgressMark({ category }: { category: QVStaticCategory }) {
  useCategoryRecord(category);
  const progress = getRowProgress(category);
  switch (progress.kind) {
    case 'new':
      return (
        <span style={styles.badge}>
          <StyledText size="s">{localizedString('New')}</StyledText>
        </span>
      );
    case 'level':
      return (
        <LevelProgressRing
          size={16}
          strokeWidth={2}
          numLevels={progress.numLevels}
          currentLevel={progress.level}
          currentLevelProgress={progress.share}
        />
      );
    case 'percentage':
      return (
        <span style={styles.track}>
          <span
            style={{
              display: 'block',
              width: `${progress.percentage}%`,
              height: '100%',
              borderRadius: 2,
              backgroundColor: progress.color,
            }}
          />
        </span>
      );
  }
}
