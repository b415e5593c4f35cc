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

/** Some proxies add the port: "192.0.2.7:443", "[2001:db8::1]:443". */
const WITH_PORT = /^(?:([\d.]+)|\[(.+)\]):\d+$/;

/** An IPv6 line may have 256 networks of addresses. All count as one address, however they are written. */
function toNetwork(written: string): string {
  const text = written.replace(WITH_PORT, '$1$2');
  if (!ipaddr.isValid(text)) return text;
  const address = ipaddr.process(text);
  return (
    address instanceof ipaddr.IPv6 ? ipaddr.IPv6.networkAddressFromCIDR(`${address}/56`) : address
  ).toString();
}
