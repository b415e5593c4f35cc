import { faAngleLeft, faAngleRight } from '@fortawesome/free-solid-svg-icons';
import { useLayoutEffect, useRef, useState } from 'react';
import { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { Icon } from '@/kit/Icon';
import { HeaderTopicItem } from './HeaderTopicItem';
import classes from './HeaderView.module.css';
import { headerStyles as styles } from './HeaderView.styles';
import { getSpareWidth } from './topicWidths';

interface Props {
  currentTopic: QVStaticTopic | null;
  onPress: (topic: QVStaticTopic) => void;
}

/** All topics in a row that scrolls. The last visible one is always cut off, which shows that there are more. */
export function TopicBar({ currentTopic, onPress }: Props) {
  const [topics] = useState(() => QVStaticTopic.getList().items);
  const [bar, setBar] = useState<HTMLDivElement | null>(null);
  const ends = useEnds(bar);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the marked topic comes into view when another one is marked
  useLayoutEffect(() => {
    bar?.querySelector('[data-current]')?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [bar, currentTopic]);

  const turnPage = (direction: 1 | -1) =>
    bar?.scrollBy({ left: direction * bar.clientWidth * 0.8, behavior: 'smooth' });
  return (
    <div className={classes.bar}>
      <div
        ref={setBar}
        className={classes.topics}
        style={styles.topics}
        data-more-before={!ends.isAtStart || undefined}
        data-more-behind={!ends.isAtEnd || undefined}
        onWheel={(event) => {
          event.currentTarget.scrollLeft += event.deltaY;
        }}
      >
        {topics.map((topic) => (
          <HeaderTopicItem key={topic.uuid} topic={topic} currentTopic={currentTopic} onPress={onPress} />
        ))}
      </div>
      {/* These buttons are for a mouse; fingers and the keyboard scroll directly. */}
      {!ends.isAtStart && <Arrow icon={faAngleLeft} onPress={() => turnPage(-1)} />}
      {!ends.isAtEnd && <Arrow icon={faAngleRight} onPress={() => turnPage(1)} />}
    </div>
  );
}

function Arrow({ icon, onPress }: { icon: typeof faAngleLeft; onPress: () => void }) {
  return (
    <button
      type="button"
      tabIndex={-1}
      aria-hidden
      className={classes.arrow}
      data-side={icon === faAngleLeft ? 'left' : 'right'}
      onClick={onPress}
    >
      <Icon icon={icon} size={16} />
    </button>
  );
}

/** Widens the topics so that the last visible one is cut in half, and tells at which ends there are more. */
function useEnds(bar: HTMLDivElement | null) {
  const [ends, setEnds] = useState({ isAtStart: true, isAtEnd: true });
  const spare = useRef(0);
  useLayoutEffect(() => {
    if (!bar) return;
    const look = () => {
      const { scrollLeft, clientWidth, scrollWidth } = bar;
      const [isAtStart, isAtEnd] = [scrollLeft < 1, scrollLeft + clientWidth > scrollWidth - 1];
      setEnds((last) =>
        last.isAtStart === isAtStart && last.isAtEnd === isAtEnd ? last : { isAtStart, isAtEnd },
      );
    };
    const spread = () => {
      const widths = Array.from(bar.children, ({ clientWidth }) => clientWidth - spare.current);
      spare.current = getSpareWidth(widths, bar.clientWidth);
      bar.style.setProperty('--spare', `${spare.current}px`);
      look();
    };
    const sizes = new ResizeObserver(spread);
    sizes.observe(bar);
    // The names change their width when the font has loaded.
    document.fonts?.addEventListener('loadingdone', spread);
    bar.addEventListener('scroll', look, { passive: true });
    return () => {
      sizes.disconnect();
      document.fonts?.removeEventListener('loadingdone', spread);
      bar.removeEventListener('scroll', look);
    };
  }, [bar]);
  return ends;
}
