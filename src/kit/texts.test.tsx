// @vitest-environment happy-dom
import { render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { expect, test, vi } from 'vitest';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledText } from './StyledText';
import { StyledTextNew } from './StyledTextNew';

const { COLORS, FONT } = StyleConstants;

// On a tablet all sizes are a tenth larger.
vi.hoisted(() => Object.assign(globalThis, { innerWidth: 820, innerHeight: 1180 }));

const light = { color: `var(--text, ${COLORS.WHITE})`, fontFamily: FONT.NORMAL };

test.each<[string, ReactElement, points: number, look?: object]>([
  ['a named size', <StyledTextNew key="" size="l" />, 16.5],
  ['no size is "m"', <StyledTextNew key="" />, 14.85, light],
  ['a given size is scaled once', <StyledTextNew key="" fontSize={20} />, 22],
  ['nothing is smaller than 12', <StyledTextNew key="" fontSize={6} />, 12],
  ['no size is "m" there too', <StyledText key="" />, 14.85, light],
  [
    '"normal" keeps bold',
    <StyledTextNew key="" bold fontWeight="normal" />,
    14.85,
    { fontFamily: FONT.BOLD },
  ],
  [
    'a weight beats bold',
    <StyledTextNew key="" bold fontWeight="condensed" />,
    14.85,
    { fontFamily: FONT.CONDENSED },
  ],
  [
    'a weight keeps the colour',
    <StyledTextNew key="" dark fontWeight="light" />,
    14.85,
    { color: COLORS.DARK_TEXT },
  ],
  ['bold comes first', <StyledText key="" bold light condensed />, 14.85, { fontFamily: FONT.BOLD }],
  ['a colour beats dark', <StyledText key="" dark color="red" />, 14.85, { color: 'red' }],
  ['center beats justified', <StyledText key="" center justified />, 14.85, { textAlign: 'center' }],
  [
    'the style comes last',
    <StyledText key="" color="red" style={{ color: 'blue' }} />,
    14.85,
    { color: 'blue' },
  ],
])('%s', (_, text, points, look = {}) => {
  render(<div data-testid="box">{text}</div>);
  const style = (screen.getByTestId('box').firstElementChild as HTMLElement).style;
  expect(Number(/([\d.]+) \* var\(--point/.exec(style.fontSize)?.[1])).toBeCloseTo(points, 2);
  expect(style).toMatchObject(look);
});
