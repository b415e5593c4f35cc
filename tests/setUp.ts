import { afterEach } from 'vitest';

// What a test has drawn is taken down after it: React would go on working on a page that no longer exists.
if (typeof document !== 'undefined') {
  const { cleanup } = await import('@testing-library/react');
  afterEach(cleanup);
}

// Managers are tested without a page, so nothing is ever drawn there.
globalThis.requestAnimationFrame ??= () => 0;
