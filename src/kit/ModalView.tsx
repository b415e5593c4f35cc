/*
 * Renders a modal card with an optional header and a scrollable body. The outermost element is the
 * layer that handles going back and avoids the keyboard, while the inner ones scroll, add space
 * and draw the card. The component doesn't hide itself: it calls `onClose` or `onBack`, and the
 * parent has to stop rendering it.
 */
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
  /**
   * Names the dialog for screen readers. The close button is part of the header, so without one
   * `onClose` is reachable only through `onBack`.
   */
  header?: ReactNode;
  /** Called by the close button in the header. Without it there is none. */
  onClose?: () => void;
  /** Called by Escape and the back key; by default `onClose`. */
  onBack?: () => void;
  /**
   * Limits the card to 260 instead of 400, before scaling.
   */
  narrow?: boolean;
  disableScrollView?: boolean;
  noPadding?: boolean;
  /** Shows the card above all others. */
  front?: boolean;
  testID?: string;
}

/** The card of the app-wide prompts. It dims the screen below it. */
export function ModalView({ children, header, onClose, onBack = onClose, ...props }: Props) {
  const layer = useRef<HTMLDivElement>(null);
  const headerId = useId();
  // `props` holds what wasn't destructured above, including the four layout options.
  const styles = getStyles(props);
  useModalLayer(layer, onBack);
  // Runs once after mounting. The returned function undoes the keyboard handling when the card is
  // removed.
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
