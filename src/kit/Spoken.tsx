import type { CSSProperties } from 'react';

const spoken: CSSProperties = {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'hidden',
  clipPath: 'inset(50%)',
  whiteSpace: 'nowrap',
};

/** An invisible text that screen readers read whenever it changes. It tells what others see by colours. */
export function Spoken({ text }: { text: string | null }) {
  return (
    <div role="status" style={spoken}>
      {text}
    </div>
  );
}

/** Tells screen readers what a figure stands for that others see beside an icon. */
export const SpokenLabel = ({ children }: { children: string }) => (
  <span style={spoken}>{`${children} `}</span>
);

/** The title of a screen that shows none: screen readers begin with it. */
export const SpokenTitle = ({ title }: { title: string }) => <h1 aria-label={title} style={spoken} />;
