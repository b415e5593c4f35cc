import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { CLOSE_BUTTON_SIZE, ModalCloseButton } from '@/kit/ModalCloseButton';
import { StyledTextNew } from '@/kit/StyledTextNew';

const { COLORS, CORNER_RADIUS_TILE, PADDING } = StyleConstants;

const headerStyle: CSSProperties = {
  display: 'grid',
  placeContent: 'center',
  position: 'sticky',
  top: 0,
  zIndex: 1,
  height: CLOSE_BUTTON_SIZE + 2 * PADDING.MEDIUM,
  backgroundColor: COLORS.BACKGROUND,
};
const closeStyle: CSSProperties = {
  top: PADDING.MEDIUM,
  right: PADDING.MEDIUM,
  backgroundColor: COLORS.WHITE,
};

/** The title of a sheet and its close button, which stay visible while the content scrolls. */
export function SheetHeader({ title, onClose }: { title: string; onClose: () => void }) {
  return (
    <div style={headerStyle}>
      <StyledTextNew dark bold size="xl" heading={2}>
        {title}
      </StyledTextNew>
      <ModalCloseButton onPress={onClose} style={closeStyle} />
    </div>
  );
}

/** A white card around settings that belong together. */
export const sheetCard: CSSProperties = {
  margin: `0 ${PADDING.MEDIUM}px`,
  overflow: 'hidden',
  borderRadius: CORNER_RADIUS_TILE,
  backgroundColor: COLORS.WHITE,
};
