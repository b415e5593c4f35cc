// Prints each speed figure beside its reference, measured in the same run. Name a benchmark to run only that.
import { buildIfChanged, chromium, install, tool } from './steps.mjs';

install();
buildIfChanged();
tool('tsx', ['tests/bench/run.ts', ...process.argv.slice(2)], { env: { CHROMIUM: chromium() } });
