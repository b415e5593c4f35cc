import type { CSSProperties } from 'react';

const spoken: CSSProperties = {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'hidden',
  clipPath: 'inset(50%)',
  whiteSpace: 'nowrap',
};

/** Read out whenever it changes, never seen: for what others know by colours. */
export function Spoken({ text }: { text: string | null }) {
  return (
    <div role="status" style={spoken}>
      {text}
    </div>
  );
}
