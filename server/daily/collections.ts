import { dailyHistorySchema, dailyManifestSchema } from '../../shared/checks/daily';
import { type Collections, collection } from '../documents/rights';

/** Only the server writes these documents. Players can't read a day before it begins. */
export const dailyCollections: Collections = {
  DailyChallengeData: collection({
    record: dailyManifestSchema,
    isPublic: true,
    read: (_, __, [date]) => date <= new Date().toISOString(),
  }),
  'Users/*/DailyChallengeHistory': collection({
    record: dailyHistorySchema,
    read: (who, _, [uid]) => who?.uid === uid,
    list: (who, _, [uid]) => who.uid === uid,
  }),
};
