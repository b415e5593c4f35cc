import { faCircleExclamation, faRotateRight } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { BouncingDots } from './BouncingDots';
import control from './control.module.css';
import { Icon } from './Icon';
import styles from './LoadingView.module.css';
import { StyledText } from './StyledText';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

export interface LoadingViewProps {
  loadingMessage?: string;
  /** The percentage of an upload. It has its own messages. */
  progress?: number;
  error?: { message?: string; retryMethod?: () => void } | null;
  onRetry?: () => void;
  /** The title of the retry button; by default "Retry". */
  retryTitle?: string;
  /** Set this on dark backgrounds. */
  light?: boolean;
  /** Shows the indicator next to the message, and no error icon. */
  small?: boolean;
  fullscreen?: boolean;
  noPadding?: boolean;
  style?: CSSProperties;
}

function progressMessage(progress: number): string {
  const percent = Math.round(progress);
  if (percent === 0) return localizedString('Starting Upload');
  if (percent === 100) return localizedString('Finishing Upload');
  return `${percent}%`;
}

/** Shown while a screen or prompt is loading, or after an error. */
export function LoadingView(props: LoadingViewProps) {
  const { error, progress, light, small, retryTitle = localizedString('Retry') } = props;
  const color = light ? COLORS.WHITE : COLORS.DARK_BACKGROUND;
  const message = error
    ? error.message || localizedString('Some error occured')
    : progress === undefined
      ? props.loadingMessage
      : progressMessage(progress);
  const retry = error ? (error.retryMethod ?? props.onRetry) : undefined;

  const indicatorStyle = { padding: props.noPadding ? 0 : PADDING.MEDIUM };
  const content = (
    <>
      {error ? (
        <span style={indicatorStyle}>
          {!small && <Icon icon={faCircleExclamation} size={HEIGHT.STACKED_BUTTON} color={color} />}
        </span>
      ) : (
        <span style={indicatorStyle} role="progressbar" aria-label={localizedString('Loading')}>
          <BouncingDots size={50} color={color} />
        </span>
      )}
      {message && (
        <StyledText bold center dark={!light}>
          {message}
        </StyledText>
      )}
      {retry && (
        <span className={styles.retry} style={{ padding: PADDING.MEDIUM, color }}>
          <Icon icon={faRotateRight} size={HEIGHT.BADGE} />
          <StyledText color={color}>{retryTitle}</StyledText>
        </span>
      )}
    </>
  );

  const className = [
    retry && control.control,
    styles.view,
    small && styles.small,
    props.fullscreen && styles.fullscreen,
  ]
    .filter(Boolean)
    .join(' ');
  return (
    // Screen readers don't announce the content of a button, so this element surrounds it.
    <div className={styles.announced} role={error ? 'alert' : undefined}>
      {retry ? (
        <button type="button" className={className} style={props.style} onClick={retry}>
          {content}
        </button>
      ) : (
        <div className={className} style={props.style}>
          {content}
        </div>
      )}
    </div>
  );
}
