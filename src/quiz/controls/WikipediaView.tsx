/*
 * Shows a web page in a sheet, under a cover that stays until the page has loaded. The web view
 * reports success or a kind of failure into one state, which decides whether the cover is there
 * and whether it offers a retry. Closing takes two steps: the sheet is first told to hide, and the
 * owner hears of it through `onClose` only when the sheet reports that it has closed.
 */
import { type CSSProperties, useState } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { CLOSE_BUTTON_SIZE, ModalCloseButton } from '@/kit/ModalCloseButton';
import { SheetModal } from '@/kit/SheetModal';
import { localizedString } from '@/localisation/localizedString';
import { WebView, type WebViewFailure } from '@/platform/WebView';

const { COLORS, CORNER_RADIUS_TILE, PADDING } = StyleConstants;

/**
 * The strip above the page holds the close button with the small padding above and below it, so
 * the button never covers the article.
 */
const HEADER = CLOSE_BUTTON_SIZE + 2 * PADDING.SMALL;

const styles = {
  sheet: {
    position: 'absolute',
    inset: 0,
    overflow: 'hidden',
    borderRadius: `${CORNER_RADIUS_TILE}px ${CORNER_RADIUS_TILE}px 0 0`,
    backgroundColor: COLORS.BACKGROUND,
  },
  close: { top: PADDING.SMALL, right: PADDING.MEDIUM, backgroundColor: COLORS.WHITE },
  page: { position: 'absolute', inset: `${HEADER}px 0 0` },
  cover: { position: 'absolute', inset: 0, backgroundColor: COLORS.BACKGROUND },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  /** Address of the article. */
  url: string;
  title: string;
  /** Runs once, after the sheet has closed. */
  onClose: () => void;
}

/** An article of the encyclopedia in a sheet over the whole game. */
export function WikipediaView({ url, title, onClose }: Props) {
  const { left, right } = useSafeArea();
  // The owner should keep this view mounted until `onClose` runs, or the sheet is gone before it
  // can close.
  const [isOpen, setIsOpen] = useState(true);
  // Serves as the key of the web view: a new number makes React discard the old one and mount a
  // fresh one.
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<'loading' | 'loaded' | WebViewFailure>('loading');

  /** The close button, the back key and a swipe may all call this; only the first call counts. */
  const close = () => {
    // Prevents a second click sound when another way of closing follows the first.
    if (!isOpen) return;
    AudioManager.playMenuClick();
    setIsOpen(false);
  };
  const retry = () => {
    // Clears the failure, so the cover shows the loading message again during the new attempt.
    setState('loading');
    setAttempt(attempt + 1);
  };
  const hasFailed = state === 'unreachable' || state === 'timeout';

  return (
    <SheetModal visible={isOpen} onClose={close} onClosed={onClose} label={title}>
      <div style={styles.sheet}>
        <div style={{ ...styles.page, left, right }}>
          <WebView
            key={attempt}
            url={url}
            title={title}
            style={{ width: '100%', height: '100%' }}
            onLoad={() => setState('loaded')}
            onError={setState}
          />
          {state !== 'loaded' && (
            <div style={styles.cover}>
              <LoadingView
                loadingMessage={localizedString('wikipedia_loading', { title })}
                error={hasFailed ? { message: localizedString('generic_connection_error') } : null}
                onRetry={retry}
              />
            </div>
          )}
        </div>
        <ModalCloseButton onPress={close} testID="wikipedia_close" style={styles.close} />
      </div>
    </SheetModal>
  );
}
