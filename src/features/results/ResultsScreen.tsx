import { GameManager } from '@/features/game';
import { Button } from '@/kit/Button';

export function ResultsScreen() {
  return <Button title="Close" onPress={() => GameManager.closeGame()} />;
}
