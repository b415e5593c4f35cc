import { AppConstants } from '@/core/build/AppConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { useCurrentCategory } from '@/data/live/categoryHooks';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useCategoryRecord } from '../useCategoryRecord';
import { progressStyles as styles } from './progressStyles';

/** The player's progress in the current level, and in the whole category once all levels are done. */
export function DashboardProgressBars() {
  const category = useCurrentCategory();
  useCategoryRecord(category);
  if (!category) return null;

  // Store pictures show the progress in the whole category.
  const open = AppConstants.isVariant('SCREENSHOT') ? null : category.getOpenLevel();
  if (open) {
    const { level, numLevels, done, total } = open;
    return (
      <Bar
        label={`${localizedString('Level')} ${level}/${numLevels}`}
        labelColor={StyleConstants.COLORS.PRIMARY}
        value={`${done}/${total}`}
        share={total && done / total}
        color={StyleConstants.COLORS.PRIMARY}
      />
    );
  }
  const percentage = category.getLearnPercentage();
  if (percentage === null) return null;
  return (
    <Bar
      label={localizedString('label_score')}
      labelColor="#AAAAAA"
      value={`${Math.round(percentage)}%`}
      share={percentage / 100}
      color={staticData.getColorForPercentage(percentage)}
    />
  );
}

interface BarProps {
  label: string;
  labelColor: string;
  value: string;
  /** 0 to 1. */
  share: number;
  color: string;
}

function Bar({ label, labelColor, value, share, color }: BarProps) {
  return (
    <div style={styles.bars}>
      <div style={styles.bar}>
        <div style={styles.barTexts}>
          <StyledTextNew size="s" fontWeight="light" color={labelColor} numberOfLines={1}>
            {label}
          </StyledTextNew>
          <StyledTextNew size="s" fontWeight="light" numberOfLines={1}>
            {value}
          </StyledTextNew>
        </div>
        <div style={styles.track}>
          <div style={{ ...styles.fill, width: `${share * 100}%`, backgroundColor: color }} />
        </div>
      </div>
    </div>
  );
}
