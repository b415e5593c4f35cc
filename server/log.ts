import { format } from 'node:util';

const KINDS = { log: 'info', warn: 'warning', error: 'error' } as const;

/** Puts the time and the kind of message before each line that this process logs. */
export function stampLog(): void {
  for (const [name, kind] of Object.entries(KINDS) as [keyof typeof KINDS, string][]) {
    const print = console[name].bind(console);
    console[name] = (...parts) => {
      const start = `${new Date().toISOString()} ${kind}: `;
      print(start + format(...parts).replaceAll('\n', `\n${start}`));
    };
  }
}
