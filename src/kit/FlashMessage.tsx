import { type CSSProperties, useCallback, useEffect, useId, useSyncExternalStore } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from './appStyles';
import control from './control.module.css';
import styles from './FlashMessage.module.css';
import { filled } from './filled';
import { StyledText } from './StyledText';

const { CORNER_RADIUS_TILE, FLOATING_SHADOW, HEIGHT, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** Messages are shown below the close buttons, so that they never cover them. */
const area: CSSProperties = {
  ...appStyles.alertStyle,
  paddingTop: PADDING.STANDARD + HEIGHT.LARGE_BUTTON + PADDING.SMALL,
};
const look: CSSProperties = {
  ...FLOATING_SHADOW,
  maxWidth: MAIN_CONTENT_WIDTH,
  padding: `${PADDING.STANDARD}px ${PADDING.LARGE}px`,
  borderRadius: CORNER_RADIUS_TILE,
};

/** Shows the app's short messages at the top. If there are several such areas, the last one shows them all. */
export function FlashMessage() {
  const id = useId();
  useEffect(() => AlertManager.addBannerArea(id), [id]);
  const banner = useSyncExternalStore(
    AlertManager.subscribe,
    useCallback(() => AlertManager.getBanner(id), [id]),
  );

  return (
    <div className={styles.area} style={area} role="status">
      {banner && (
        <button
          key={banner.id}
          type="button"
          className={`${control.control} ${styles.banner}`}
          style={{ ...look, ...filled(banner.color) }}
          onClick={AlertManager.hideBanner}
        >
          <StyledText style={appStyles.alertTitleStyle}>{banner.message}</StyledText>
        </button>
      )}
    </div>
  );
}
