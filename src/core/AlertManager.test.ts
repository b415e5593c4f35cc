import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from './AlertManager';
import { AppConstants } from './build/AppConstants';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  AppConstants.RELEASE_VERSION = AppConstants.RELEASE_VERSIONS.RELEASE;
  vi.useRealTimers();
});

test('the area that came last has the banner, for a while', () => {
  const seen = vi.fn();
  const unsubscribe = AlertManager.subscribe(seen);
  const removeRoot = AlertManager.addBannerArea('root');
  const removeSheet = AlertManager.addBannerArea('sheet');
  AlertManager.showError('No connection');
  expect(AlertManager.getBanner('root')).toBeNull();
  expect(AlertManager.getBanner('sheet')).toMatchObject({ message: 'No connection', color: '#D0021B' });
  removeSheet();
  expect(AlertManager.getBanner('root')?.message).toBe('No connection');

  vi.advanceTimersByTime(3000);
  AlertManager.showSuccess('Back again');
  vi.advanceTimersByTime(3000);
  expect(AlertManager.getBanner('root')?.message).toBe('Back again');
  vi.advanceTimersByTime(3000);
  expect(AlertManager.getBanner('root')).toBeNull();
  expect(seen).toHaveBeenCalled();
  removeRoot();
  unsubscribe();
});

test('store pictures show no errors', () => {
  AppConstants.RELEASE_VERSION = AppConstants.RELEASE_VERSIONS.SCREENSHOT;
  const remove = AlertManager.addBannerArea('root');
  AlertManager.showError('No connection');
  expect(AlertManager.getBanner('root')).toBeNull();
  AlertManager.showInfo('Hello');
  expect(AlertManager.getBanner('root')?.message).toBe('Hello');
  remove();
});

test('questions are answered one after another', () => {
  const answers: string[] = [];
  AlertManager.showConfirm('Reset', 'All of it?', () => {
    answers.push('reset');
    AlertManager.showConfirm('Sure', 'Really?', () => answers.push('sure'));
  });
  AlertManager.showConfirm(
    'Leave',
    'Now?',
    () => answers.push('leave'),
    () => answers.push('stay'),
  );
  expect(AlertManager.getQuestion()).toMatchObject({
    title: 'Reset',
    cancelText: 'Cancel',
    confirmText: 'Confirm',
  });
  AlertManager.answerQuestion(true);
  AlertManager.answerQuestion(false);
  AlertManager.answerQuestion(false);
  expect(answers).toEqual(['reset', 'stay']);
  expect(AlertManager.getQuestion()).toBeNull();
});
