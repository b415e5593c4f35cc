import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { CLOSE_BUTTON_SIZE, ModalCloseButton } from '@/kit/ModalCloseButton';

const { COLORS, CORNER_RADIUS_TILE, PADDING } = StyleConstants;

const headerStyle: CSSProperties = {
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

/** Closes a sheet. It stays in reach while the rest scrolls. */
export function SheetHeader({ onClose }: { onClose: () => void }) {
  return (
    <div style={headerStyle}>
      <ModalCloseButton onPress={onClose} style={closeStyle} />
    </div>
  );
}

/** What belongs together in a sheet lies on a white card. */
export const sheetCard: CSSProperties = {
  margin: `0 ${PADDING.MEDIUM}px`,
  overflow: 'hidden',
  borderRadius: CORNER_RADIUS_TILE,
  backgroundColor: COLORS.WHITE,
};
