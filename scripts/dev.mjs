// Serves the app with instant reload, and the back end beside it.
import { spawn } from 'node:child_process';
import { install, ROOT } from './steps.mjs';

install();
const start = (name, args, env = {}) =>
  spawn(`${ROOT}node_modules/.bin/${name}`, args, {
    cwd: ROOT,
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
const port = process.env.API_PORT ?? '8090';
const children = [
  start('tsx', ['watch', 'server/main.ts'], {
    HOST: '',
    PORT: port,
    DATA_FOLDER: process.env.DATA_FOLDER ?? 'data/dev',
  }),
  start('vite', process.env.HOST ? ['--host', process.env.HOST] : []),
];
const stopAll = () => {
  for (const child of children) child.kill();
};
for (const child of children) child.on('exit', stopAll);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stopAll);
