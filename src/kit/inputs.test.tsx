// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { FormInput } from './FormInput';
import { SegmentedControl } from './SegmentedControl';
import { Slider } from './Slider';
import { Switch } from './Switch';

test('a choice shows what the caller selected and reports every press', () => {
  const onValueChange = vi.fn();
  const options = [
    { value: 1, title: 'Play' },
    { value: 2, title: 'Learn' },
  ];
  const { rerender } = render(
    <SegmentedControl options={options} selectedValue={2} onValueChange={onValueChange} />,
  );
  const learn = screen.getByRole('button', { name: 'Learn', pressed: true });
  expect(learn.getAttribute('aria-label')).toBe('on');
  fireEvent.click(learn);
  fireEvent.click(screen.getByRole('button', { name: 'Play', pressed: false }));
  expect(onValueChange.mock.calls).toEqual([[2], [1]]);

  rerender(<SegmentedControl options={options} selectedValue={3} onValueChange={onValueChange} />);
  expect(screen.getAllByRole('button', { pressed: false })).toHaveLength(2);
});

test('a switch moves once when the return key is held down', () => {
  render(<Switch value onValueChange={() => {}} />);
  const press = (repeat: boolean) => fireEvent.keyDown(screen.getByRole('switch'), { key: 'Enter', repeat });
  // The browser turns each press that isn't prevented into a click.
  expect([press(false), press(true)]).toEqual([true, false]);
});

test('a slider reports where it was let go, not where it passed', () => {
  const onSlidingComplete = vi.fn();
  render(<Slider value={3} maximumValue={20} step={1} onSlidingComplete={onSlidingComplete} />);
  const slider = screen.getByRole('slider') as HTMLInputElement;
  expect(slider.value).toBe('3');
  slider.value = '9';
  fireEvent.input(slider);
  expect(onSlidingComplete).not.toHaveBeenCalled();
  slider.dispatchEvent(new Event('change'));
  expect(onSlidingComplete.mock.calls).toEqual([[9]]);
});

test('screen readers get whole numbers of a slider without steps, also while it moves', () => {
  render(<Slider value={17.4665178571429} maximumValue={100} onSlidingComplete={() => {}} />);
  const slider = screen.getByRole('slider') as HTMLInputElement;
  const said = () => ['aria-valuenow', 'aria-valuetext'].map((name) => slider.getAttribute(name));
  expect(said()).toEqual(['17', '17%']);
  slider.value = '62.5';
  fireEvent.input(slider);
  expect(said()).toEqual(['63', '63%']);
});

test('a slider stays under the finger when something else is drawn again', () => {
  const onSlidingComplete = vi.fn();
  const draw = (value: number) => (
    <Slider value={value} maximumValue={20} step={1} onSlidingComplete={onSlidingComplete} />
  );
  const { rerender } = render(draw(3));
  const slider = screen.getByRole('slider') as HTMLInputElement;
  slider.value = '9';
  fireEvent.input(slider);
  rerender(draw(3));
  expect(slider.value).toBe('9');
  slider.dispatchEvent(new Event('change'));
  expect(onSlidingComplete.mock.calls).toEqual([[9]]);
  // The caller has refused the change.
  rerender(draw(3));
  expect(slider.value).toBe('3');
  fireEvent.input(slider);
  rerender(draw(5));
  expect(slider.value).toBe('5');
});

test('a field submits by the return key, and shows an error that says something', () => {
  const onSubmitEditing = vi.fn();
  const field = <FormInput placeholder="Email" error="" onSubmitEditing={onSubmitEditing} testID="field" />;
  const { rerender } = render(field);
  const input = screen.getByRole('textbox', { name: 'Email' });
  fireEvent.keyDown(input, { key: 'a' });
  fireEvent.keyDown(input, { key: 'Enter' });
  // The key is held down.
  fireEvent.keyDown(input, { key: 'Enter', repeat: true });
  expect(onSubmitEditing).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('field').children).toHaveLength(1);
  rerender(<FormInput error="Not an address" testID="field" />);
  expect(screen.getByText('Not an address')).toBeTruthy();
});
