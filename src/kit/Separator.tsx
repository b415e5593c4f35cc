import { StyleConstants } from '@/core/look/StyleConstants';

const style = {
  height: 0.5,
  margin: `0 ${StyleConstants.PADDING.SMALL}px`,
  backgroundColor: 'rgba(255, 255, 255, 0.1)',
};

/** A thin line on a dark background. */
export function Separator() {
  return <div style={style} />;
}
