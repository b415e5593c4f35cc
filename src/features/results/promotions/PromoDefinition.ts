import type { PromoQueueEntry } from '@/core/settings/groups/promotions';
import type { ReviewFact } from '@/quiz/rounds/getReviewFacts';

/** Stored with the queue, so its content has to be checked. */
export type PromoPayload = PromoQueueEntry['payload'];

/** The texts and the action of the card. */
export interface PromoPresentation {
  /** The address of a picture. */
  illustration: string;
  headline: string;
  body: string;
  ctaLabel: string;
  stats?: readonly ReviewFact[];
  /** Called when the button is pressed. */
  onPress(): void;
  onImpression?(): void;
  onDismiss?(): void;
}

/** A promotion: an invitation to something that the app offers. */
export interface PromoDefinition {
  type: string;
  /** Whether all finished rounds count, or only learn rounds. */
  roundCounter: 'total' | 'learn';
  /** The promotion is added to the queue after so many rounds. */
  roundSchedule: readonly number[];
  /** Gives data for the promotion if it fits the last round, otherwise null. */
  useEvaluate(): PromoPayload | null;
  /** Asked again before a promotion of the queue is shown. */
  isStillEligible?(payload: PromoPayload): boolean;
  present(payload: PromoPayload): PromoPresentation;
}
