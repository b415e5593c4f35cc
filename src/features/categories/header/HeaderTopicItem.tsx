import type { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { StyledText } from '@/kit/StyledText';
import { Touchable } from '@/kit/Touchable';
import { withClick } from '@/kit/withClick';
import classes from './HeaderView.module.css';
import { headerStyles as styles } from './HeaderView.styles';

interface Props {
  topic: QVStaticTopic;
  currentTopic: QVStaticTopic | null;
  onPress: (topic: QVStaticTopic) => void;
}

/** A topic in the bar. The one of the current category stands out. */
export function HeaderTopicItem({ topic, currentTopic, onPress }: Props) {
  const isCurrent = topic.uuid === currentTopic?.uuid;
  return (
    <div className={classes.topic} data-current={isCurrent || undefined}>
      <Touchable
        onPress={withClick(() => onPress(topic))}
        pressed={isCurrent}
        style={{ ...styles.topic, width: '100%', ...(isCurrent && styles.currentTopic) }}
      >
        <img
          src={`${import.meta.env.BASE_URL}${topic.icon}`}
          alt=""
          // Drawing the pictures takes time, and most topics are out of sight.
          loading="lazy"
          style={styles.topicIcon}
        />
        <StyledText size="s" center numberOfLines={1} style={styles.topicTitle}>
          {topic.title}
        </StyledText>
      </Touchable>
    </div>
  );
}
