import { useCallback, useEffect, useId, useSyncExternalStore } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { appStyles } from './appStyles';
import control from './control.module.css';
import styles from './FlashMessage.module.css';
import { StyledText } from './StyledText';

/** An area at the top for the app's short messages. The area that came last has them all. */
export function FlashMessage() {
  const area = useId();
  useEffect(() => AlertManager.addBannerArea(area), [area]);
  const banner = useSyncExternalStore(
    AlertManager.subscribe,
    useCallback(() => AlertManager.getBanner(area), [area]),
  );

  return (
    <div className={styles.area} style={appStyles.alertStyle} role="status">
      {banner && (
        <button
          key={banner.id}
          type="button"
          className={`${control.control} ${styles.banner}`}
          style={{ backgroundColor: banner.color }}
          onClick={AlertManager.hideBanner}
        >
          <StyledText style={appStyles.alertTitleStyle}>{banner.message}</StyledText>
        </button>
      )}
    </div>
  );
}
