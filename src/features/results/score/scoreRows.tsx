import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/StyleConstants';
import { styleUtils } from '@/core/styleUtils';
import { StyledTextNew } from '@/kit/StyledTextNew';

const { CORNER_RADIUS_LARGE, GAME, HEIGHT, PADDING } = StyleConstants;

const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: PADDING.SMALL,
  minHeight: HEIGHT.SMALL_BUTTON,
  padding: `0 ${PADDING.MEDIUM}px`,
  borderRadius: CORNER_RADIUS_LARGE,
};

/** A title and its value, on a colour that judges it. */
export function Row({ title, value, color }: { title: string; value: string; color?: string }) {
  const textColor = styleUtils.getTextColorForBackground(color);
  return (
    <div style={{ ...row, backgroundColor: color }}>
      <StyledTextNew size={GAME.SCORE_VIEW_LABEL_TITLE_FONTSIZE} color={textColor} numberOfLines={1}>
        {title}
      </StyledTextNew>
      <StyledTextNew size={GAME.SCORE_VIEW_LABEL_VALUE_FONTSIZE} color={textColor} bold numberOfLines={1}>
        {value}
      </StyledTextNew>
    </div>
  );
}

/** One of several numbers side by side. */
export function Cell({ color, children }: { color: string; children: ReactNode }) {
  return (
    <div style={{ ...row, flex: 1, justifyContent: 'center', backgroundColor: color }}>
      <StyledTextNew size={GAME.SCORE_VIEW_LABEL_VALUE_FONTSIZE} bold center numberOfLines={1}>
        {children}
      </StyledTextNew>
    </div>
  );
}
