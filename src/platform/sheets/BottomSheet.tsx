import { NavigationContext } from '@react-navigation/core';
import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useContext,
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

/** Opens and closes a sheet. Its owner gets it with `useRef<SheetHandle>(null)`. */
export interface SheetHandle {
  present(): void;
  dismiss(): void;
}

export interface BottomSheetProps {
  ref?: Ref<SheetHandle>;
  /** Only drawn while the sheet is open, so its state is new each time. */
  children: ReactNode;
  /** Called each time the sheet has closed, whatever the reason. */
  onDismiss?: () => void;
  /** The style of the panel, whose height is that of its content. */
  style?: CSSProperties;
  /** The name of the sheet for screen readers. */
  label?: string;
  testID?: string;
}

/** A sheet that covers the screen that contains it, but not what lies above all screens. */
export function BottomSheet({ ref, onDismiss, ...sheet }: BottomSheetProps) {
  const place = useRef<HTMLSpanElement>(null);
  const [host, setHost] = useState<Element | null>(null);
  const [open, setOpen] = useState(false);
  const navigation = useContext(NavigationContext);
  // Below another screen it would keep the keyboard, and games would wait for it to close.
  useEffect(() => navigation?.addListener('blur', () => setOpen(false)), [navigation]);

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
