import { type CSSProperties, useState } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { WebView } from '@/platform/WebView';

const { COLORS, CORNER_RADIUS_TILE } = StyleConstants;

/** Reaches to the end of the screen. */
const card: CSSProperties = {
  position: 'relative',
  flex: 1,
  borderRadius: CORNER_RADIUS_TILE,
  overflow: 'hidden',
  backgroundColor: COLORS.WHITE,
};
const whole: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

interface Props {
  page: 'imprint' | 'service' | 'privacy';
  title: TextKey;
}

/** A legal page in the language of the app if it exists. */
export function LegalPageView({ page, title }: Props) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const url = DeviceUtils.getLanguageSpecificString(SettingsManager.getConfiguration().LEGAL[page]) ?? '';
  return (
    <div style={card}>
      {state !== 'failed' && (
        <WebView
          url={url}
          title={localizedString(title)}
          style={whole}
          onLoad={() => setState('shown')}
          onError={() => setState('failed')}
        />
      )}
      {state !== 'shown' && (
        <LoadingView
          style={whole}
          error={state === 'failed' ? { message: localizedString('page_not_loaded') } : null}
          onRetry={() => setState('loading')}
        />
      )}
    </div>
  );
}
