import { expect, test } from 'vitest';
import { findNewCalls, findNewStyles } from './newFeatures';

test.each([
  ['element.checkVisibility()', 'checkVisibility'],
  ['const all = await Array.fromAsync(files)', 'Array.fromAsync'],
  ['const { promise } = Promise.withResolvers()', 'Promise.withResolvers'],
  ['new CloseWatcher()', 'CloseWatcher'],
  // The script asks first, or brings its own.
  ['element.checkVisibility?.()', null],
  ['if (element.checkVisibility) element.checkVisibility()', null],
  ["if ('CloseWatcher' in window) new CloseWatcher()", null],
  ['if (`Segmenter` in Intl) new Intl.Segmenter()', null],
  ['new Intl.Segmenter()', 'Intl.Segmenter'],
  ["if (typeof CloseWatcher !== 'undefined') new CloseWatcher()", null],
  ['const element = { checkVisibility() {} }; element.checkVisibility()', null],
  ['[2, 1].toSorted().at(0)', null],
])('the script "%s" needs %s', (text, feature) => {
  expect(findNewCalls({ 'a.js': text })).toEqual(feature ? [`a.js: ${feature}`] : []);
});

test.each([
  ['.card:has(> img) { color: red }', ':has'],
  ['@scope (.card) { img { color: red } }', '@scope'],
  ['p { field-sizing: content }', 'field-sizing'],
  ['p { color: light-dark(red, blue) }', 'light-dark()'],
  ['p { mask-image: none }', 'mask-image'],
  ['p { -webkit-mask-image: none; mask-image: none }', null],
  ['input::-moz-range-thumb { color: red }', null],
  ['.card:not(:hover) > img { inset: 0; translate: 1px; width: min(1px, 2vw) }', null],
])('the style "%s" needs %s', (text, feature) => {
  expect(findNewStyles({ 'a.css': text }).slice(0, 1)).toEqual(feature ? [`a.css: ${feature}`] : []);
});
