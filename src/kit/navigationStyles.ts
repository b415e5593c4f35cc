import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from './appStyles';

const { COLORS, FONT } = StyleConstants;

const headerStyle = { backgroundColor: COLORS.DARK_BACKGROUND, borderBottomWidth: 0 };

/** The styles of a navigator's header, and of a screen's outermost view. */
export const navigationStyles = {
  standardView: appStyles.standardView,
  headerTintColor: COLORS.WHITE,
  headerTitleStyle: { color: COLORS.WHITE, fontFamily: FONT.BOLD, fontWeight: '900', fontSize: 16 },
  headerStyle,
  invisibleHeaderStyle: headerStyle,
} as const;
