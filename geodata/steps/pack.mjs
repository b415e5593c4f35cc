import { execFileSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** Packs the records into the file that the app opens. It uses the app's own classes, so it runs with its tools. */
export default function packRecords() {
  const project = fileURLToPath(new URL('../..', import.meta.url));
  execFileSync('npx', ['tsx', 'geodata/pack/pack.ts'], { cwd: project, stdio: 'inherit' });
}
