import type { CSSProperties } from 'react';
import { styleUtils } from '@/core/look/styleUtils';

/** Sets the colour of all texts and icons inside that have no colour of their own. */
export const withTextColor = (color: string): CSSProperties => ({ color, '--text': color });

/** A background together with a text colour that is readable on it. */
export const filled = (backgroundColor: string): CSSProperties => ({
  ...withTextColor(styleUtils.getTextColorForBackground(backgroundColor)),
  backgroundColor,
});

/** The same for a background that carries only an icon. */
export const filledForIcon = (backgroundColor: string): CSSProperties => ({
  color: styleUtils.getIconColorForBackground(backgroundColor),
  backgroundColor,
});
