import { createHash } from 'node:crypto';
import * as v from 'valibot';
import { amount, moment } from '../../shared/checks/common';
import type { BackupCredentials } from '../../shared/records/backup';
import { CallError, parseJson } from '../errors';

const name = v.pipe(v.string(), v.minLength(1), v.maxLength(200));
const record = v.record(
  name,
  v.nullable(v.union([v.pipe(v.string(), v.maxLength(2000)), amount, v.boolean()])),
);
const records = v.optional(v.record(name, record));
const credentials = { username: name, password: name, hash: v.string() };
export const credentialsSchema = v.object(credentials);
export const syncSchema = v.object({
  ...credentials,
  userdata: v.record(
    name,
    v.object({ user: v.optional(record), categories: records, locations: records, scores: records }),
  ),
  lastUpdate: v.pipe(moment, v.integer()),
  device: v.optional(v.pipe(v.string(), v.maxLength(200)), ''),
  missed: v.optional(v.pipe(v.array(name), v.maxLength(100_000)), []),
  deleted: v.optional(v.pipe(v.array(name), v.maxLength(1000)), []),
});

const md5 = (...parts: string[]) => createHash('md5').update(parts.join('')).digest('hex');

/**
 * Checks the form and the hash of a request. The hash fails when the request was cut off or doesn't come from the app.
 */
export function readRequest<S extends v.GenericSchema<unknown, BackupCredentials & { hash: string }>>(
  text: string,
  schema: S,
  secret: string,
): v.InferOutput<S> {
  const body = parseJson(text) as { userdata?: unknown };
  const result = v.safeParse(schema, body);
  if (!result.success) throw new CallError('invalid-argument', 'The request is damaged.');
  const { username, password, hash } = result.output;
  // The hash covers the whole upload, including fields that aren't stored.
  const content = 'userdata' in result.output ? JSON.stringify(body.userdata) : '';
  if (hash !== md5(content, username, password, secret))
    throw new CallError('invalid-argument', 'The request is damaged.');
  return result.output;
}
