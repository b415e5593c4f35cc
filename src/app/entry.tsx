import './fonts.css';
import './global.css';
import { createRoot } from 'react-dom/client';
import { getLanguage } from '@/localisation/localizedString';
import { appRecord } from './appRecord';
import { Root } from './Root';
import { changeVersion } from './versions';

const host = document.getElementById('root');
if (!host) throw new Error('The page has no place for the app');
document.title = appRecord.displayName;
document.documentElement.lang = getLanguage();
changeVersion().finally(async () => {
  // The variant is known when the app is built, so a release doesn't contain this code.
  if ((import.meta.env.VITE_RELEASE_VERSION || 'RELEASE') !== 'RELEASE') await import('./testBuilds/install');
  createRoot(host).render(<Root />);
});
