interface Country {
  uuid: string;
  tiny?: boolean;
}

/**
 * The country that a tap hops to: one under the finger, or in open water one near it. On the land of another country a
 * tiny one counts only as the destination: who taps Rome twice doesn't want to end in Vatican City.
 */
export function chooseHop<C extends Country>(
  { under, near }: { under: readonly C[]; near: C | null },
  destinationId: string | null,
  canHopTo: (id: string) => boolean,
): C | null {
  const isDestination = ({ uuid }: C) => uuid === destinationId;
  const isAlone = ({ uuid }: C) => under.every((other) => other.uuid === uuid);
  const options = [
    ...(near ? [near] : []).filter((country) => isDestination(country) || under.length === 0),
    ...under.filter((country) => !country.tiny || isDestination(country) || isAlone(country)),
  ].filter(({ uuid }) => canHopTo(uuid));
  return options.find(isDestination) ?? options[0] ?? null;
}
