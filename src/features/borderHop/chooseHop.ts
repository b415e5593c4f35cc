interface Country {
  uuid: string;
  tiny?: boolean;
}

/**
 * Finds the country that a tap means: the one under the finger, or a near one when the tap hits the sea. On the land of
 * another country a tiny one only counts if it is the destination: a player who taps Rome twice doesn't want to go to
 * Vatican City.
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
