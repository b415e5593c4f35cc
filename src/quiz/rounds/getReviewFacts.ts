import { faClock, faHashtag, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { estimateMinutes, estimateTimeFormatted } from '@/core/reviewTime';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';

export interface ReviewFact {
  icon: IconDefinition;
  value: string;
  /** Says what the icon shows, for screen readers. */
  spoken: string;
}

/** How many reviews there are, and how long they take. */
export const getReviewFacts = (count: number): ReviewFact[] => [
  {
    icon: faHashtag,
    value: stringUtils.numberString(count),
    spoken: localizedString('label_locations', { count }),
  },
  {
    icon: faClock,
    value: estimateTimeFormatted(count),
    spoken: localizedString('spoken_minutes', { count: estimateMinutes(count) }),
  },
];
