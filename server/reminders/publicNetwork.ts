import { Resolver } from 'node:dns/promises';
import type { LookupFunction } from 'node:net';
import ipaddr from 'ipaddr.js';
import { Agent } from 'undici';

/** Asks name servers without the threads that files and passwords need: a slow name holds up nobody else. */
const resolver = new Resolver({ timeout: 2000, tries: 2 });

const isPublic = (address: string) => ipaddr.process(address).range() === 'unicast';

/** The addresses of a name that lie in the public internet. */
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
 * Lines to addresses that came from outside. They never lead into our own network: names are resolved and checked for
 * each new line, since they may lead elsewhere by then.
 */
export const publicNetwork = new Agent({ connect: { lookup } });

/** Whether an address of the web can be reached so. An address by numbers isn't looked up, so it never can. */
export async function isPublicAddress(address: string): Promise<boolean> {
  const { protocol, hostname } = new URL(address);
  return (
    protocol === 'https:' && /\.[a-z]{2,}$/i.test(hostname) && (await resolvePublic(hostname)).length > 0
  );
}
