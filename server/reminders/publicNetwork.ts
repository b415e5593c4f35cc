import { Resolver } from 'node:dns/promises';
import type { LookupFunction } from 'node:net';
import ipaddr from 'ipaddr.js';
import { Agent } from 'undici';

/** Resolves names without Node's threads, which files and passwords need: a slow name server delays nothing else. */
const resolver = new Resolver({ timeout: 2000, tries: 2 });

const isPublic = (address: string) => ipaddr.process(address).range() === 'unicast';

/** Resolves a name and keeps only addresses in the public internet. */
async function resolvePublic(name: string): Promise<{ address: string; family: 4 | 6 }[]> {
  const [four, six] = await Promise.all([
    resolver.resolve4(name).catch(() => []),
    resolver.resolve6(name).catch(() => []),
  ]);
  return [
    ...four.filter(isPublic).map((address) => ({ address, family: 4 as const })),
    ...six.filter(isPublic).map((address) => ({ address, family: 6 as const })),
  ];
}

const lookup: LookupFunction = (name, { all }, answer) =>
  void resolvePublic(name).then((found) => {
    const [first] = found;
    if (!first) answer(new Error(`${name} has no public address.`), '');
    else if (all) answer(null, found);
    else answer(null, first.address, first.family);
  });

/**
 * Connections to addresses that clients have sent. They can't reach our own network, because the name is resolved and
 * checked for each connection.
 */
export const publicNetwork = new Agent({ connect: { lookup } });

/**
 * Whether a web address can be that of a push service: `publicNetwork` reaches it, at the usual port. One with an IP
 * address in place of a name is always refused.
 */
export async function isPublicAddress(address: string): Promise<boolean> {
  const { protocol, hostname, port } = new URL(address);
  return (
    protocol === 'https:' &&
    port === '' &&
    /\.[a-z]{2,}$/i.test(hostname) &&
    (await resolvePublic(hostname)).length > 0
  );
}
