import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { PromoQueueEntry } from '@/core/settings/groups/promotions';

/** Stored with the queue, so what is read back may be anything. */
export type PromoPayload = PromoQueueEntry['payload'];

export interface PromoStat {
  icon?: IconDefinition;
  value: string;
}

/** What the card says and does. */
export interface PromoPresentation {
  /** Address of a picture. */
  illustration: string;
  headline: string;
  body: string;
  ctaLabel: string;
  stats?: readonly PromoStat[];
  /** The call to action. */
  onPress(): void;
  onImpression?(): void;
  onDismiss?(): void;
}

/** An invitation to something that the app offers. */
export interface PromoDefinition {
  type: string;
  /** All finished rounds, or the learn rounds among them. */
  roundCounter: 'total' | 'learn';
  /** The counts at which it is queued. */
  roundSchedule: readonly number[];
  /** A payload if it suits the round just played. */
  useEvaluate(): PromoPayload | null;
  /** Asked again before a queued one is shown. */
  isStillEligible?(payload: PromoPayload): boolean;
  present(payload: PromoPayload): PromoPresentation;
}
