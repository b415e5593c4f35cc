import * as v from 'valibot';
import { moment, shortText } from './common';

const longText = v.pipe(v.string(), v.maxLength(500));

export const subscriptionSchema = v.object({
  endpoint: v.pipe(v.string(), v.url(), v.maxLength(1000)),
  keys: v.object({ p256dh: shortText, auth: shortText }),
});

export const reminderSchema = v.object({
  id: shortText,
  title: longText,
  message: longText,
  type: shortText,
  time: moment,
  repeatDaily: v.boolean(),
});
