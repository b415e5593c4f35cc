// @vitest-environment happy-dom
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { StyleConstants } from '@/core/look/StyleConstants';
import { LocationView, type LocationViewProps } from './LocationView';

const flag = <span>[flag]</span>;

test.each<[string, LocationViewProps, string]>([
  ['a country', { showTitle: true, showFlag: true, title: 'France', flag }, '[flag]France'],
  ['a flag alone', { showFlag: true, title: 'France', flag }, '[flag]'],
  [
    'a capital, its country named once',
    { showTitle: true, title: 'Paris', countryTitle: 'France', subtitle: 'France' },
    'ParisFrance',
  ],
  ['a territory', { showTitle: true, title: 'Aruba', dependency: 'Netherlands' }, 'ArubaNetherlands'],
  [
    'a question, which hides what would tell the answer',
    { showQuestion: true, customQuestion: 'Which?', title: 'Aruba', dependency: 'Netherlands' },
    'Which?',
  ],
  ['labels', { showTitle: true, title: 'X', disputed: true, categoryTitle: 'World' }, 'WorldDisputedX'],
])('%s', (_, props, text) => {
  render(<LocationView {...props} />);
  expect(screen.getByTestId('LOCATION_VIEW').textContent).toBe(text);
});

test('a tint wins over the colour of a right answer', () => {
  const color = () => screen.getByTestId('LOCATION_VIEW').querySelector('div')?.style.backgroundColor;
  const { rerender } = render(<LocationView correct />);
  expect(color()).toBe(StyleConstants.COLORS.SUCCESS);
  rerender(<LocationView correct cardTint="#123456" />);
  expect(color()).toBe('#123456');
});
