import { expect, test } from 'vitest';
import { readSettings } from './settings';

const production = {
  NODE_ENV: 'production',
  WEB_ADDRESS: 'https://orbisle.example/',
  TRUSTED_PROXIES: '1',
  APP_FOLDER: '.',
  SMTP_URL: 'smtps://user:password@mail.example',
  MAIL_FROM: 'Orbisle <orbisle@orbisle.example>',
  PUSH_PUBLIC_KEY: 'public',
  PUSH_PRIVATE_KEY: 'private',
};

test.each([
  ['NODE_ENV', 'Production'],
  ['PORT', 'http'],
  ['PORT', '80800'],
  ['APP_FOLDER', './server'],
  ['WEB_ADDRESS', undefined],
  ['WEB_ADDRESS', 'orbisle.example'],
  ['TRUSTED_PROXIES', undefined],
  ['TRUSTED_PROXIES', '-1'],
  ['DATABASE_LINES', '0'],
  ['SMTP_URL', 'mail.example'],
  ['MAIL_FROM', undefined],
  ['PUSH_PRIVATE_KEY', undefined],
  ['PUSH_CONTACT', 'help@orbisle.example'],
])('the start ends with the name of the setting when %s is %s', (name, value) => {
  expect(() => readSettings({ ...production, [name]: value })).toThrow(
    `${name} is ${value ? 'wrong' : 'missing'}: set it to`,
  );
});

test('links in mails and push services get an address that works', () => {
  expect(readSettings(production)).toMatchObject({ port: 8080, webAddress: 'https://orbisle.example' });
  expect(readSettings({ WEB_ADDRESS: 'http://orbisle.example' }).pushContact).toBe('https://orbisle.example');
});
