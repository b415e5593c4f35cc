import { createHash } from 'node:crypto';
import * as v from 'valibot';
import { amount } from '../../shared/checks/common';
import type { BackupCredentials } from '../../shared/records/backup';
import { CallError, check, parseJson } from '../errors';

const name = v.pipe(v.string(), v.minLength(1), v.maxLength(200));
/** The app checks the fields of a record when it takes them. For it "cloud" means that the backup has this version. */
const record = v.pipe(
  v.record(name, v.unknown()),
  v.transform((fields) => ({ ...fields, lastSource: 'cloud' })),
);
const records = v.optional(v.record(name, record));
const credentials = { username: name, password: name, hash: v.string() };
export const credentialsSchema = v.object(credentials);
export const syncSchema = v.object({
  ...credentials,
  userdata: v.optional(
    v.record(
      name,
      v.object({ user: v.optional(record), categories: records, locations: records, scores: records }),
    ),
    {},
  ),
  lastUpdate: v.pipe(amount, v.safeInteger(), v.minValue(0)),
});
export type SyncRequest = v.InferOutput<typeof syncSchema>;

/**
 * Checks the form and the hash of a request. The hash fails when the request was cut off or doesn't come from the app.
 */
export function readRequest<S extends v.GenericSchema<unknown, BackupCredentials & { hash: string }>>(
  text: string,
  schema: S,
  secret: string,
): v.InferOutput<S> {
  const body = parseJson(text);
  const request = check(schema, body);
  const { username, password, hash } = request;
  // The hash covers the whole upload, as it was sent.
  const { userdata } = body as { userdata?: unknown };
  const content = userdata === undefined ? '' : JSON.stringify(userdata);
  const signed = content + username + password + secret;
  if (hash !== createHash('md5').update(signed).digest('hex'))
    throw new CallError('invalid-argument', 'The request is damaged.');
  return request;
}
