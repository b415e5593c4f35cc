import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from './appStyles';

const { COLORS, FONT } = StyleConstants;

const headerStyle = { backgroundColor: COLORS.DARK_BACKGROUND, borderBottomWidth: 0 };

/** The look of a navigator's header bar, and of a screen's root view. */
export const navigationStyles = {
  standardView: appStyles.standardView,
  headerTintColor: COLORS.WHITE,
  headerTitleStyle: { color: COLORS.WHITE, fontFamily: FONT.BOLD, fontWeight: '900', fontSize: 16 },
  headerStyle,
  invisibleHeaderStyle: headerStyle,
} as const;
