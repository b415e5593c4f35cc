import { useMemo } from 'react';
import { Player } from '@/data/userdata/Player';
import { useLive } from '@/platform/database';

/** Everybody who plays along on this device, by name. */
export function useLocalMultiplayerPlayers(): readonly Player[] {
  const players = useMemo(() => Player.getAll(), []);
  return useLive(players).items;
}
