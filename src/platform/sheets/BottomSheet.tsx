import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { keepAboveKeyboard } from '../windowEdges';
import { SlidingPanel } from './SlidingPanel';
import styles from './sheets.module.css';
import { useModalLayer } from './useModalLayer';

/** What the owner of a sheet holds: `useRef<SheetHandle>(null)`. */
export interface SheetHandle {
  present(): void;
  dismiss(): void;
}

export interface BottomSheetProps {
  ref?: Ref<SheetHandle>;
  /** Drawn only while the sheet is open, so that each opening starts anew. */
  children: ReactNode;
  /** Runs each time the sheet has closed, whatever closed it. */
  onDismiss?: () => void;
  /** Of the panel, which is as high as its content. */
  style?: CSSProperties;
  /** What a screen reader calls the sheet. */
  label?: string;
  testID?: string;
}

/** A sheet that opens over everything in the screen that holds it; what lies above the screens lies above it too. */
export function BottomSheet({ ref, onDismiss, ...sheet }: BottomSheetProps) {
  const place = useRef<HTMLSpanElement>(null);
  const [host, setHost] = useState<Element | null>(null);
  const [open, setOpen] = useState(false);

  useImperativeHandle(ref, () => ({
    present() {
      setHost(place.current?.closest('[data-screen], dialog') ?? document.body);
      setOpen(true);
    },
    dismiss: () => setOpen(false),
  }));

  const onClosed = () => {
    setHost(null);
    onDismiss?.();
  };
  return (
    <>
      <span ref={place} hidden />
      {host &&
        createPortal(
          <OpenSheet {...sheet} open={open} onClose={() => setOpen(false)} onClosed={onClosed} />,
          host,
        )}
    </>
  );
}

interface OpenSheetProps extends Omit<BottomSheetProps, 'ref' | 'onDismiss'> {
  open: boolean;
  onClose(): void;
  onClosed(): void;
}

function OpenSheet({ open, onClose, onClosed, children, style, label, testID }: OpenSheetProps) {
  const layer = useRef<HTMLDivElement>(null);
  useModalLayer(layer, onClose);
  useEffect(() => (layer.current ? keepAboveKeyboard(layer.current) : undefined), []);
  return (
    <div
      ref={layer}
      className={styles.layer}
      role="dialog"
      aria-modal="true"
      aria-label={label}
      tabIndex={-1}
    >
      <SlidingPanel
        open={open}
        onClose={onClose}
        onClosed={onClosed}
        onPressScrim={onClose}
        scrimColor="rgba(0, 0, 0, 0.5)"
        className={styles.sheet}
        style={style}
      >
        <div className={styles.scroller} data-testid={testID}>
          {children}
        </div>
      </SlidingPanel>
    </div>
  );
}
