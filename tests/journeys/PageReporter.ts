import { readFileSync } from 'node:fs';
import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';

/** Prints what the page of a failed journey showed, as often only the log of a run is left. */
export default class PageReporter implements Reporter {
  onTestEnd({ title }: TestCase, { attachments }: TestResult): void {
    const path = attachments.find(({ name }) => name === 'error-context')?.path;
    const [shown] =
      (path && readFileSync(path, 'utf8').match(/(?<=^# Page snapshot\s+```yaml\n)[^`]+/m)) || [];
    if (shown) console.log(`\nThe page when "${title}" failed:\n${shown}`);
  }
}
