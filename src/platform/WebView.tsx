import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';

/** A page that takes longer has failed. */
const TIMEOUT = 20_000;

export type WebViewFailure = 'unreachable' | 'timeout';

interface Props {
  url: string;
  /** What a screen reader calls the page. */
  title: string;
  style?: CSSProperties;
  onLoad?(): void;
  /** To try again give the view another `key`. */
  onError?(reason: WebViewFailure): void;
}

/** A page of the web inside the app. It can't lead the app away from itself. */
export function WebView({ url, title, style, onLoad, onError }: Props) {
  const [state, setState] = useState<'loading' | 'loaded' | 'unreachable'>('loading');
  const fail = useEffectEvent((reason: WebViewFailure) => onError?.(reason));

  // To a frame the browser's own message about a missing page is a loaded page. A request tells them apart.
  useEffect(() => {
    const request = new AbortController();
    fetch(url, { method: 'HEAD', mode: 'no-cors', signal: request.signal }).catch(() => {
      if (request.signal.aborted) return;
      setState('unreachable');
      fail('unreachable');
    });
    return () => request.abort();
  }, [url]);
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => fail('timeout'), TIMEOUT);
    return () => clearTimeout(timer);
  }, [state]);

  if (state === 'unreachable') return null;
  return (
    <iframe
      src={url}
      title={title}
      style={{ border: 0, ...style }}
      sandbox="allow-scripts allow-same-origin allow-popups"
      referrerPolicy="no-referrer"
      onLoad={() => {
        setState('loaded');
        onLoad?.();
      }}
    />
  );
}
