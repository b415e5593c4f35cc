const MINUTE = 60_000;

type Counts = Map<string, number>;

/** What this process has refused in this minute, by reason and by the network that asked. */
let [reasons, networks]: Counts[] = [new Map(), new Map()];
/** The first error of this minute. */
let cause = '';

const add = (counts: Counts, name: string) => counts.set(name, (counts.get(name) ?? 0) + 1);
const sort = (counts: Counts) => [...counts].sort(([, a], [, b]) => b - a);

export function noteRefusal(reason: string, network = 'unknown', error?: Error): void {
  add(reasons, reason);
  add(networks, network);
  if (error) cause ||= ` First error: ${error.message}`;
}

/** Writes one line a minute to the log if something was refused. `last` gives the part that everybody may read. */
export function reportRefusals(): { readonly last: string; stop(): void } {
  let last = '';
  const timer = setInterval(() => {
    const list = sort(reasons).map(([reason, count]) => `${count} × ${reason}`);
    last = list.length > 0 ? `Refused within a minute: ${list.join(', ')} (networks: ${networks.size}).` : '';
    if (last) {
      const [[network, count]] = sort(networks);
      console.warn(`${last} Most often: ${network}, ${count} ×.${cause}`);
    }
    cause = '';
    [reasons, networks] = [new Map(), new Map()];
  }, MINUTE);
  return {
    get last() {
      return last;
    },
    stop: () => clearInterval(timer),
  };
}
