/*
 * Collects the style objects that prompts share, built from the app's measures and colours. They
 * are computed once, when the module loads, and are the same objects for every user, so a
 * component that needs a variation should spread an entry into a new object. `satisfies` checks
 * each entry against `CSSProperties`, while `as const` keeps the exact keys and values, so a
 * misspelt name is a type error.
 */
import type { CSSProperties } from 'react';
import { StyleConstants, scaled } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { textSize } from './textSize';

const { COLORS, CORNER_RADIUS, FONT, FONTSIZE, HEIGHT, PADDING } = StyleConstants;

/**
 * Header and footer share this shade, which sets them off from the content between them in plain
 * `DARK_BACKGROUND`.
 */
const darkBand = styleUtils.darken(COLORS.DARK_BACKGROUND);
const iconBackground = styleUtils.lighten(COLORS.DARK_BACKGROUND);
/**
 * Half the width set in `iconCell`, so the first and last cell of a column end in a half circle.
 * With a button height of 30 and a padding of 5, the width is 40 and the radius 20. Change both
 * formulas together.
 */
const iconRadius = HEIGHT.SMALL_BUTTON / 2 + PADDING.TINY;
/**
 * Spread into other entries, which add their own padding, size or colour.
 */
const centred: CSSProperties = { display: 'flex', alignItems: 'center', justifyContent: 'center' };
/**
 * Has no rounded corners itself. `iconFirst` and `iconLast` add them at the top and bottom, and
 * `iconMiddle` adds nothing.
 */
const iconCell: CSSProperties = {
  ...centred,
  width: HEIGHT.SMALL_BUTTON + 2 * PADDING.TINY,
  padding: PADDING.TINY,
  backgroundColor: iconBackground,
};

/** The styles of prompts: bands, groups of buttons, fields, and icons beside texts. */
export const ModalStyles = {
  container: {
    width: '100%',
    maxWidth: scaled(400),
    overflow: 'hidden',
    borderRadius: CORNER_RADIUS,
    backgroundColor: COLORS.BACKGROUND,
  },
  containerDialog: { width: '100%', maxWidth: 300 },
  containerDialogInner: { padding: PADDING.MEDIUM },
  scrollView: { overflowY: 'auto' },

  header: { ...centred, padding: PADDING.MEDIUM, backgroundColor: darkBand },
  headerTitle: { flex: 1, minWidth: 0 },
  headerTitleWithCloseButton: { flex: 1, minWidth: 0, paddingLeft: HEIGHT.BADGE },
  closeButton: { padding: PADDING.TINY },
  footer: { padding: PADDING.MEDIUM, backgroundColor: darkBand },

  content: { padding: PADDING.MEDIUM, backgroundColor: COLORS.DARK_BACKGROUND },
  contentView: { padding: PADDING.MEDIUM },
  contentDialog: { padding: `${PADDING.MEDIUM}px 0` },
  titleView: { padding: PADDING.MEDIUM, backgroundColor: COLORS.DARK_BACKGROUND },
  title: { paddingBottom: PADDING.SMALL },
  titleDialog: { paddingBottom: PADDING.MEDIUM },
  titleButton: { paddingTop: PADDING.SMALL },
  row: { display: 'flex', alignItems: 'center', gap: PADDING.SMALL },

  buttons: {
    ...centred,
    width: '100%',
    padding: PADDING.MEDIUM,
    backgroundColor: styleUtils.darken(COLORS.BACKGROUND),
  },
  buttonsInner: { display: 'flex', justifyContent: 'space-between', width: '100%', maxWidth: 500 },
  buttonsHorizontal: { display: 'flex', gap: PADDING.SMALL },
  buttonsVertical: { display: 'flex', flexDirection: 'column', width: '100%' },
  button: { flexGrow: 1, marginBottom: PADDING.SMALL },
  buttonLast: { flexGrow: 1, marginBottom: 0 },
  buttonVertical: { marginBottom: PADDING.SMALL },
  cancelButton: { marginTop: PADDING.SMALL },
  loadingView: { height: 2 * HEIGHT.STACKED_BUTTON },

  label: { paddingBottom: PADDING.TINY },
  textInput: {
    width: '100%',
    height: HEIGHT.LARGE_BUTTON,
    padding: PADDING.MEDIUM,
    border: `1px solid ${COLORS.LIGHT_BORDER}`,
    borderRadius: CORNER_RADIUS,
    color: COLORS.DARK_TEXT,
    backgroundColor: COLORS.LIGHT_GREY_BACKGROUND,
    fontFamily: FONT.NORMAL,
    fontSize: textSize(11),
  },
  textInputCentered: { textAlign: 'center' },
  textInputMultiline: { height: 3 * HEIGHT.LARGE_BUTTON, resize: 'none' },
  textInputContainer: { width: '100%', paddingBottom: PADDING.MEDIUM },

  icon: iconCell,
  iconFirst: { borderTopLeftRadius: iconRadius, borderTopRightRadius: iconRadius },
  iconMiddle: {},
  iconLast: { borderBottomLeftRadius: iconRadius, borderBottomRightRadius: iconRadius },
  iconImage: { width: HEIGHT.BADGE, height: HEIGHT.BADGE },
  iconLabel: { flex: 1, minWidth: 0, paddingLeft: PADDING.MEDIUM, fontSize: textSize(FONTSIZE.TEXT) },
  iconView: { display: 'flex', alignItems: 'center' },
} as const satisfies Record<string, CSSProperties>;
