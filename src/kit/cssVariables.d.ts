import 'react';

/** Style objects may hand values over to a style sheet. */
declare module 'react' {
  interface CSSProperties {
    [variable: `--${string}`]: string | number | undefined;
  }
}
