import { readdirSync, readFileSync } from 'node:fs';
import { expect } from '@playwright/test';
import { findNewCalls, findNewStyles } from '../../scripts/newFeatures';
import { test } from './journeyTest';

function readBuilt(ending: string): Record<string, string> {
  const names = readdirSync('dist', { encoding: 'utf8', recursive: true });
  return Object.fromEntries(
    names.filter((name) => name.endsWith(ending)).map((name) => [name, readFileSync(`dist/${name}`, 'utf8')]),
  );
}

test('scripts, workers and styles need nothing that the oldest browsers lack', () => {
  expect(findNewCalls(readBuilt('.js'))).toEqual([]);
  expect(findNewStyles(readBuilt('.css'))).toEqual([]);
});
