import { useState } from 'react';
import { useCategoryUserdata } from '@/data/live/categoryHooks';
import type { OpenLevel, QVStaticCategory } from '@/data/static/QVStaticCategory';
import { useAppSelector } from '@/store/hooks';

/**
 * The level in which the current question was asked, with the present progress. If the answer completes the level, the
 * player sees it full until the next question.
 */
export function useLevelInQuestion(category: QVStaticCategory | null): OpenLevel | null {
  useCategoryUserdata(category);
  const question = useAppSelector((state) => state.game.currentGameTaskId);
  const now = category?.getOpenLevel() ?? null;
  const [asked, setAsked] = useState({ question, open: now });
  if (asked.question !== question) setAsked({ question, open: now });
  const { open } = asked;
  return open && { ...open, done: now?.level === open.level ? now.done : open.total };
}
