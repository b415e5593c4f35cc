import { type ReactNode, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SlidingPanel } from '@/platform/sheets/SlidingPanel';
import { useModalLayer } from '@/platform/sheets/useModalLayer';
import classes from './SheetModal.module.css';

const { CORNER_RADIUS_TILE, PADDING } = StyleConstants;

interface Props {
  visible: boolean;
  /** Has to set `visible` to false. It may be called twice. */
  onClose: () => void;
  /** Called when the sheet has disappeared. */
  onClosed?: () => void;
  /** Only drawn while the sheet is visible, so its state is new each time. */
  children?: ReactNode;
  /** The name of the sheet for screen readers. */
  label?: string;
  testID?: string;
}

const panelStyle = {
  top: `calc(env(safe-area-inset-top, 0px) + ${PADDING.SMALL}px)`,
  borderRadius: `${CORNER_RADIUS_TILE}px ${CORNER_RADIUS_TILE}px 0 0`,
};

/** A sheet of full height that covers the whole app. */
export function SheetModal({ visible, onClosed, ...sheet }: Props) {
  const [isThere, setIsThere] = useState(visible);
  if (visible && !isThere) setIsThere(true);
  const leave = () => {
    setIsThere(false);
    onClosed?.();
  };
  return isThere ? <OpenSheet {...sheet} open={visible} onClosed={leave} /> : null;
}

function OpenSheet(props: Omit<Props, 'visible'> & { open: boolean; onClosed: () => void }) {
  const { open, onClose, onClosed, children, label, testID } = props;
  const frame = useRef<HTMLDialogElement>(null);
  useModalLayer(frame, onClose);
  return (
    <dialog ref={frame} className={classes.window} aria-label={label}>
      <SlidingPanel
        open={open}
        onClose={onClose}
        onClosed={onClosed}
        scrimColor="rgba(0, 0, 0, 0.25)"
        style={panelStyle}
      >
        <div className={classes.content} data-testid={testID}>
          {children}
        </div>
      </SlidingPanel>
    </dialog>
  );
}
