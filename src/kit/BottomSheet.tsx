import { StyleConstants } from '@/core/look/StyleConstants';
import { type BottomSheetProps, BottomSheet as Sheet, type SheetHandle } from '@/platform/sheets/BottomSheet';
import { useModalDimensions } from './hooks/useModalDimensions';

export type { SheetHandle };

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, MAIN_CONTENT_WIDTH } = StyleConstants;

interface Props extends BottomSheetProps {
  /** The space that stays free above the sheet, in addition to the safe area. */
  topOffset?: number;
}

/** The app's bottom sheet. It is as high as its content and no wider than the content column. */
export function BottomSheet({ topOffset = 0, style, ...sheet }: Props) {
  const { bottomSheetMaxDynamicContentSize, bottomSheetWidth } = useModalDimensions(
    MAIN_CONTENT_WIDTH,
    topOffset,
  );
  const look = {
    width: bottomSheetWidth,
    maxHeight: `min(100%, ${bottomSheetMaxDynamicContentSize}px)`,
    borderRadius: `${CORNER_RADIUS_BOTTOM_SHEET}px ${CORNER_RADIUS_BOTTOM_SHEET}px 0 0`,
    backgroundColor: COLORS.BACKGROUND,
    ...style,
  };
  return <Sheet {...sheet} style={look} />;
}
