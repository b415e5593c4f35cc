import { faShield, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { AudioManager } from '@/core/AudioManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { getMilestoneById } from '@/data/rules/milestones';
import { User } from '@/data/userdata/User';
import { UserMilestone } from '@/data/userdata/UserMilestone';
import { localizedString } from '@/localisation/localizedString';
import { getAppState, onAppStateChange } from '@/platform/appState';

/** Something that the player has earned. */
export interface Celebration {
  /** Celebrations with the same key are about the same thing. */
  key: string;
  icon: IconDefinition;
  circleColor: string;
  text: string;
  onShown(): void;
}

type Listener = (celebrations: readonly Celebration[]) => void;

const { COLORS } = StyleConstants;
const listeners = new Set<Listener>();

/** The length of each profile's streak that a shield has saved, until the player has been told. */
const savedStreaks = new Map<string, number>();

export function subscribeCelebrations(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function queueShieldSave(streak: number): void {
  savedStreaks.set(User.getCurrentId(), streak);
}

let stopWaiting = () => {};

/** Shows all waiting celebrations. They go on waiting while no screen can show them or the player is away. */
export function showPendingCelebrations(): void {
  stopWaiting();
  if (getAppState() !== 'active') {
    stopWaiting = onAppStateChange(showPendingCelebrations);
    return;
  }
  const user = listeners.size > 0 ? User.getCurrentUser() : null;
  if (!user) return;
  const celebrations = [
    ...takeSavedStreak(user.uuid),
    ...UserMilestone.getUncelebrated(user.uuid).items.flatMap(ofMilestone),
  ];
  if (celebrations.length === 0) return;
  AudioManager.playLevelComplete();
  for (const listener of listeners) listener(celebrations);
}

function takeSavedStreak(userId: string): Celebration[] {
  const count = savedStreaks.get(userId);
  if (count === undefined) return [];
  savedStreaks.delete(userId);
  return [
    {
      key: `shield-${count}`,
      icon: faShield,
      circleColor: COLORS.ORANGE,
      text: localizedString('celebration_shield_saved', { count }),
      onShown() {},
    },
  ];
}

/** Gives nothing for a milestone that this version doesn't know. */
function ofMilestone({ uuid, milestoneId }: UserMilestone): Celebration[] {
  const milestone = milestoneId && getMilestoneById(milestoneId);
  if (!milestone) return [];
  return [
    {
      key: uuid,
      icon: milestone.icon,
      circleColor: milestone.metric === 'streak' ? COLORS.ORANGE : COLORS.PRIMARY,
      text: localizedString(`milestone_${milestone.id}_title`),
      onShown: () => UserMilestone.markCelebrated(uuid),
    },
  ];
}
