import { execFileSync } from 'node:child_process';
import { createRequire } from 'node:module';
import { work } from './files.mjs';

const program = createRequire(import.meta.url).resolve('mapshaper/bin/mapshaper');

/** Runs mapshaper in the work folder. Each argument may hold a whole command: '-simplify interval=500'. */
export function mapshaper(...commands) {
  const args = commands.flatMap((command) => (Array.isArray(command) ? command : command.split(' ')));
  execFileSync('node', ['--max-old-space-size=8000', program, ...args, '-quiet'], {
    cwd: work,
    stdio: 'inherit',
  });
}
