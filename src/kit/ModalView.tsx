import { faXmark } from '@fortawesome/free-solid-svg-icons';
import { type ReactNode, useEffect, useId, useRef } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { useModalLayer } from '@/platform/sheets/useModalLayer';
import { keepAboveKeyboard } from '@/platform/windowEdges';
import { Icon } from './Icon';
import classes from './ModalView.module.css';
import { getStyles } from './ModalView.styles';
import { Touchable } from './Touchable';

const { COLORS, HEIGHT } = StyleConstants;

interface Props {
  children?: ReactNode;
  header?: ReactNode;
  /** Shows a close button in the header, which runs it. */
  onClose?: () => void;
  /** What Escape and the back key run; `onClose` when not given. */
  onBack?: () => void;
  narrow?: boolean;
  disableScrollView?: boolean;
  noPadding?: boolean;
  /** Above every other card. */
  front?: boolean;
  testID?: string;
}

/** The card of every app-wide prompt, on a dimmed screen. */
export function ModalView({ children, header, onClose, onBack = onClose, ...props }: Props) {
  const layer = useRef<HTMLDivElement>(null);
  const headerId = useId();
  const styles = getStyles(props);
  useModalLayer(layer, onBack);
  useEffect(() => (layer.current ? keepAboveKeyboard(layer.current) : undefined), []);

  return (
    <div
      ref={layer}
      className={classes.overlay}
      style={styles.overlay}
      role="dialog"
      aria-modal="true"
      aria-labelledby={header ? headerId : undefined}
      tabIndex={-1}
    >
      <div className={classes.scroller} style={styles.scroller}>
        <div className={classes.content} style={styles.content}>
          <div className={classes.card} style={styles.card} data-testid={props.testID}>
            {header && (
              <div className={classes.header}>
                <div id={headerId} className={classes.title} style={styles.frame}>
                  {header}
                </div>
                {onClose && (
                  <Touchable
                    style={styles.frame}
                    onPress={onClose}
                    accessibilityLabel={localizedString('Close')}
                  >
                    <Icon icon={faXmark} size={HEIGHT.BADGE} color={COLORS.SUBTITLE_TEXT_LIGHT} />
                  </Touchable>
                )}
              </div>
            )}
            <div style={styles.body}>{children}</div>
          </div>
        </div>
      </div>
    </div>
  );
}
