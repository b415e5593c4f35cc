import { expect, test } from 'vitest';
import { generateVAPIDKeys } from 'web-push';
import { readSettings } from './settings';

const [keys, others] = [generateVAPIDKeys(), generateVAPIDKeys()];
const production = {
  NODE_ENV: 'production',
  WEB_ADDRESS: 'https://orbisle.example/',
  TRUSTED_PROXIES: '1',
  APP_FOLDER: '.',
  SMTP_URL: 'smtps://user:password@mail.example',
  MAIL_FROM: 'Orbisle <orbisle@orbisle.example>',
  DATABASE_URL: 'postgres://orbisle:password@/orbisle?host=/run/postgresql',
  PUSH_PUBLIC_KEY: keys.publicKey,
  PUSH_PRIVATE_KEY: keys.privateKey,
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
  ['DATABASE_URL', 'orbisle'],
  ['DATABASE_LINES', '0'],
  ['SMTP_URL', 'mail.example'],
  ['MAIL_FROM', undefined],
  ['PUSH_PUBLIC_KEY', undefined],
  ['PUSH_PRIVATE_KEY', undefined],
  ['PUSH_PRIVATE_KEY', others.privateKey],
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
