import type { CSSProperties } from 'react';
import { styleUtils } from '@/core/look/styleUtils';

/** All texts and icons within it have this colour, unless they name one of their own. */
export const withTextColor = (color: string): CSSProperties => ({ color, '--text': color });

/** A background with texts and icons that can be read on it. */
export const filled = (backgroundColor: string): CSSProperties => ({
  ...withTextColor(styleUtils.getTextColorForBackground(backgroundColor)),
  backgroundColor,
});
