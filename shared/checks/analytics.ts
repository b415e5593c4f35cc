import * as v from 'valibot';
import { amount, count, mapOf, moment, shortText } from './common';

export const analyticsBatchSchema = v.object({
  events: v.pipe(
    v.array(
      v.object({
        name: shortText,
        params: mapOf(v.nullable(v.union([shortText, amount, v.boolean()])), 50),
        ts: moment,
      }),
    ),
    v.maxLength(500),
  ),
  userId: shortText,
  sessionNumber: count,
  appVersion: shortText,
  hash: shortText,
});
