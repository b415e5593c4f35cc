interface Country {
  uuid: string;
}

/**
 * The country that a tap hops to: the one under the finger, or else a small one near it. Over land that is only the
 * destination: who taps Rome twice doesn't want to end in Vatican City.
 */
export function chooseHop<C extends Country>(
  { under, near }: { under: C | null; near: C | null },
  destinationId: string | null,
  canHopTo: (id: string) => boolean,
): C | null {
  if (under && canHopTo(under.uuid)) return under;
  const isMeant = under === null || near?.uuid === destinationId;
  return near && isMeant && canHopTo(near.uuid) ? near : null;
}
