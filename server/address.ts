import ipaddr from 'ipaddr.js';

/**
 * The address that a request comes from. Each proxy appends the address it sees to the header. Only the entries of our
 * own proxies can be trusted, because the client can write anything before them.
 */
export function addressOf(
  forwardedFor: string | undefined,
  sender: string | undefined,
  trustedProxies: number,
): string {
  const passed = trustedProxies > 0 ? forwardedFor?.split(',').at(-trustedProxies) : undefined;
  return toNetwork(passed?.trim() ?? sender ?? '');
}

/** An IPv6 connection gets a whole network of addresses. They count as one address, however they are written. */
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
