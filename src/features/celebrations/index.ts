export { CelebrationHost } from './CelebrationHost';
