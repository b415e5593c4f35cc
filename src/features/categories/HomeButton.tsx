import { faAngleLeft } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';

const { COLORS, HEIGHT, STANDARD_SHADOW } = StyleConstants;

const style: CSSProperties = {
  ...STANDARD_SHADOW,
  display: 'grid',
  placeContent: 'center',
  flex: 'none',
  width: HEIGHT.LARGE_BUTTON,
  height: HEIGHT.LARGE_BUTTON,
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
  backgroundColor: 'rgba(255, 255, 255, 0.85)',
  pointerEvents: 'auto',
};

/** Leads from the categories to the home screen. */
export function HomeButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable
      onPress={onPress}
      style={style}
      testID={Test.ID.BUTTON_HOME}
      accessibilityLabel={localizedString('home_title')}
    >
      <Icon icon={faAngleLeft} size={20} color={COLORS.DARK_TEXT} />
    </Touchable>
  );
}
