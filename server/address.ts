import ipaddr from 'ipaddr.js';

/**
 * Where a request comes from. Each proxy adds the address that it sees at the end; what stands before our own proxies'
 * entries anybody can write.
 */
export function addressOf(
  forwardedFor: string | undefined,
  sender: string | undefined,
  trustedProxies: number,
): string {
  const passed = trustedProxies > 0 ? forwardedFor?.split(',').at(-trustedProxies) : undefined;
  return toNetwork(passed?.trim() ?? sender ?? '');
}

/** Homes get whole networks of IPv6 addresses, which count as one, however they are written. */
function toNetwork(text: string): string {
  if (!ipaddr.isValid(text)) return text;
  const address = ipaddr.process(text);
  return address instanceof ipaddr.IPv6
    ? address.parts
        .slice(0, 4)
        .map((part) => part.toString(16))
        .join(':')
    : address.toString();
}
