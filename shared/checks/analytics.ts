import * as v from 'valibot';
import { count, mapOf, shortText } from './common';

export const analyticsBatchSchema = v.object({
  events: v.pipe(
    v.array(
      v.object({
        name: shortText,
        params: mapOf(v.nullable(v.union([shortText, v.number(), v.boolean()])), 50),
        ts: count,
      }),
    ),
    v.maxLength(500),
  ),
  userId: shortText,
  sessionNumber: count,
  appVersion: shortText,
  hash: shortText,
});
