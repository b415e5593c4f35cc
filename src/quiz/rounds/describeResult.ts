import { ResultStatus } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';

interface Result {
  /** Null after an answer that the player had shown. */
  resultStatus?: ResultStatus | null;
  /** Metres. */
  distance?: number | null;
  /** The place that was asked for. */
  place: string;
  /** The wrong one that was tapped, where it shall be named. */
  given?: string | null;
}

/** How an answer was, for those who can't see its colour. */
export function describeResult({ resultStatus, distance: metres, place, given }: Result): string {
  const distance = stringUtils.distanceString(metres);
  switch (resultStatus) {
    case ResultStatus.RIGHT:
      return localizedString('answer_right', { place });
    case ResultStatus.CLOSE:
      return localizedString('answer_close', { place, distance });
    case ResultStatus.DISTANCE:
      return localizedString('answer_off', { place, distance });
    case ResultStatus.WRONG:
      if (given) return localizedString('answer_wrong', { given });
      return metres
        ? localizedString('answer_off', { place, distance })
        : localizedString('answer_missed', { place });
    default:
      return place;
  }
}
