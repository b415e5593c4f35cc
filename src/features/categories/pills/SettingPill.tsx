import { Icon } from '@/kit/Icon';
import type { SegmentOption } from '@/kit/SegmentedControl';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { settingPillStyles as styles } from './settingPillStyles';

interface Props<Value> {
  /** The text if no option is selected. */
  label: string;
  options: readonly SegmentOption<Value>[];
  selectedValue: Value;
  /** Shows a small triangle that connects the pill with the open panel above it. */
  isExpanded: boolean;
  /** The option's picture fills the pill. */
  imageOnly?: boolean;
  onToggle: () => void;
  testID?: string;
}

/** The chosen option of a setting; a press opens or closes its panel. */
export function SettingPill<Value>(props: Props<Value>) {
  const { label, imageOnly, isExpanded } = props;
  const option = props.options.find(({ value }) => value === props.selectedValue);
  const isPicture = imageOnly && option?.image;
  return (
    <Touchable
      onPress={props.onToggle}
      testID={props.testID}
      accessibilityLabel={`${label}: ${option?.title ?? ''}`}
      style={isPicture ? { ...styles.pill, ...styles.picturePill } : styles.pill}
    >
      {isPicture ? (
        <img src={option.image} alt="" style={styles.picture} />
      ) : (
        <>
          {option?.icon && <Icon icon={option.icon} size={16} />}
          {option?.image && <img src={option.image} alt="" style={styles.image} />}
          <StyledTextNew>{option?.title ?? label}</StyledTextNew>
        </>
      )}
      {isExpanded && <span style={styles.pointer} />}
    </Touchable>
  );
}
