import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';

/** A page that takes longer than this counts as failed, ms. */
const TIMEOUT = 20_000;

export type WebViewFailure = 'unreachable' | 'timeout';

interface Props {
  url: string;
  /** The name of the page for screen readers. */
  title: string;
  style?: CSSProperties;
  onLoad?(): void;
  /** To try again, give the view another `key`. */
  onError?(reason: WebViewFailure): void;
}

/** Shows a web page inside the app. The page can't navigate the app away. */
export function WebView({ url, title, style, onLoad, onError }: Props) {
  const [state, setState] = useState<'loading' | 'loaded' | 'unreachable'>('loading');
  const fail = useEffectEvent((reason: WebViewFailure) => onError?.(reason));

  // The browser shows its error page in the frame and reports it as loaded. So a request finds out whether the page
  // exists.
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
