import { AppSettings } from '@/core/AppSettings';
import { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { GameManager } from '@/features/game';
import { Button } from '@/kit/Button';

/** A plain list of the categories of the chosen topic. */
export function DashboardScreen() {
  const topic = QVStaticTopic.getById(AppSettings.getLastTopicID());
  return (
    <div style={{ padding: 20, display: 'grid', gap: 10, overflow: 'auto', height: '100%' }}>
      {topic?.getOrderedCategories().map((category) => (
        <Button
          key={category.uuid}
          title={category.title}
          onPress={() => GameManager.startGameWithCategory(category)}
        />
      ))}
    </div>
  );
}
