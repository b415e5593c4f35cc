// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { describe, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button, type ButtonProps } from './Button';
import { getVariantStyle } from './Button.styles';

const { COLORS } = StyleConstants;

describe('a press', () => {
  const retryMethod = vi.fn();
  test.each<[string, ButtonProps, ran: string[]]>([
    ['runs the action after the click', {}, ['click', 'action']],
    ['does nothing while disabled', { disabled: true }, []],
    ['does nothing while the input is disabled', { inputDisabled: true }, []],
    ['does nothing while loading', { showLoading: true }, []],
    ['only retries after an error', { error: { retryMethod } }, ['retry']],
    ['retries even while disabled', { error: { retryMethod }, disabled: true }, ['retry']],
    ['does nothing when the error has no way to retry', { error: {} }, []],
  ])('%s', (_, props, expected) => {
    const ran: string[] = [];
    const click = vi.spyOn(AudioManager, 'playMenuClick').mockImplementation(() => void ran.push('click'));
    retryMethod.mockImplementation(() => ran.push('retry'));
    render(<Button title="Start" {...props} onPress={() => ran.push('action')} />);
    fireEvent.click(screen.getByRole('button'));
    expect(ran).toEqual(expected);
    click.mockRestore();
  });
});

test.each<[string, ButtonProps, string]>([
  ['its title', { title: 'Start', children: 'Other' }, 'Start'],
  ['an empty title', { title: '', children: 'Other' }, ''],
  ['other content', { children: 'Other' }, 'Other'],
  ['both lines', { title: 'Start', subtitle: 'Europe' }, 'StartEurope'],
  ['a way to retry', { title: 'Start', error: {} }, 'Retry'],
  ['no label while loading', { title: 'Start', showLoading: true }, ''],
])('shows %s', (_, props, text) => {
  render(<Button {...props} />);
  expect(screen.getByRole('button').textContent).toBe(text);
});

test('variants choose the colours', () => {
  const clear = { backgroundColor: 'transparent' };
  expect(getVariantStyle('solid')).toMatchObject({
    backgroundColor: COLORS.PRIMARY,
    textColor: COLORS.DARK_TEXT,
  });
  expect(getVariantStyle('solid', COLORS.WHITE).textColor).toBe(COLORS.DARK_TEXT);
  expect(getVariantStyle('solid', COLORS.WHITE, 'red').textColor).toBe('red');
  expect(getVariantStyle('ghost', 'red')).toEqual({
    ...clear,
    borderColor: 'red',
    borderWidth: 2,
    textColor: 'red',
  });
  expect(getVariantStyle('link', 'red')).toMatchObject({ ...clear, borderWidth: 0, textColor: 'red' });
});
