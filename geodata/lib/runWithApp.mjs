import { execFileSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** Runs a program that uses the app's own classes, with the app's tools. */
export function runWithApp(path) {
  const project = fileURLToPath(new URL('../..', import.meta.url));
  execFileSync('npx', ['tsx', path], { cwd: project, stdio: 'inherit' });
}
