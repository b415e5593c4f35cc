import { createRoot } from 'react-dom/client';
import { getLanguage } from '@/localisation/localizedString';
import { ConfirmHost } from '../ConfirmHost';
import { FlashMessage } from '../FlashMessage';
import { StyledText } from '../StyledText';
import classes from './gallery.module.css';
import { sections } from './sections';

/** Shows all components in all states. With `#Buttons` in the address it only shows that section. */
function Gallery() {
  const only = decodeURIComponent(window.location.hash.slice(1));
  return (
    <>
      <main className={classes.page}>
        {sections
          .filter(({ title }) => !only || title === only)
          .map(({ title, dark, Content }) => (
            <section key={title} className={`${classes.section} ${dark ? classes.dark : ''}`}>
              <StyledText heading={2} bold size="l" dark={!dark}>
                {title}
              </StyledText>
              <Content />
            </section>
          ))}
      </main>
      <FlashMessage />
      <ConfirmHost />
    </>
  );
}

document.documentElement.lang = getLanguage();
const host = document.getElementById('root');
if (host) createRoot(host).render(<Gallery />);
