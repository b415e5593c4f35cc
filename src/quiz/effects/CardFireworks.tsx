import { FireworksOverlay } from './FireworksOverlay';

/** Where each burst appears on the card, also beyond its edges, one after the other. */
const BURSTS = [
  { delay: 0, style: { top: '8%', left: '50%', scale: '2' } },
  { delay: 180, style: { top: '30%', left: '12%', scale: '1.6' } },
  { delay: 320, style: { top: '24%', left: '90%', scale: '1.8' } },
  { delay: 520, style: { top: '60%', left: '30%', scale: '1.5' } },
  { delay: 680, style: { top: '52%', left: '78%', scale: '1.7' } },
  { delay: 950, style: { top: '4%', left: '20%', scale: '2.2' } },
  { delay: 1150, style: { top: '10%', left: '80%', scale: '2.4' } },
  { delay: 1400, style: { top: '36%', left: '50%', scale: '2.6' } },
] as const;

/** Fireworks over a card that celebrates something. */
export const CardFireworks = ({ visible }: { visible: boolean }) =>
  BURSTS.map((burst) => <FireworksOverlay key={burst.delay} visible={visible} {...burst} />);
