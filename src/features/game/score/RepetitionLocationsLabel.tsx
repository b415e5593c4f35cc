/*
 * Shows how far a review round has come: a row of segments, one for each category, and below it a
 * pill that counts the places of the current category. Both take their numbers from the same count
 * over the round's groups and tasks, so a segment fills exactly when its pill is full. With a
 * single category the row is left out.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { BAR_HEIGHT, ProgressPill, pillStyle } from '@/quiz/score/ProgressPill';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { countReviewed } from './reviewProgress';

const { COLORS } = StyleConstants;
const SKIPPED = styleUtils.lighten(COLORS.DARK_OVERLAY, 8);

const segments: CSSProperties = { display: 'flex', gap: 3 };
const segment: CSSProperties = { flex: 1, height: BAR_HEIGHT, borderRadius: BAR_HEIGHT / 2 };

/** The progress of a review round: its categories, and the places of the current one. */
export function RepetitionLocationsLabel() {
  const groups = useAppSelector((state) => state.game.repetitionGroups);
  const firstOrder = useAppSelector((state) => state.game.initialRepetitionGroupOrder);
  const skippedIds = useAppSelector((state) => state.game.skippedCategoryIds);
  const tasks = useAppSelector((state) => state.game.gameTasks);
  const currentId = useAppSelector((state) => gameSelectors.getCurrentGameTask(state)?.categoryId);
  // When set, a finished place that was missed doesn't count yet. Of 5 places with 3 finished and
  // 1 of these missed, the pill reads 2/5 instead of 3/5.
  const mustBeRight = useAppSelector((state) => state.settings.REPETITION_MODE_ATLEASTONCERIGHT === true);

  // An id without a group, or none at all, gives 0 of 0.
  const count = (id: string | undefined) => {
    const taskUuids = groups.find(({ categoryId }) => categoryId === id)?.taskUuids ?? [];
    return { total: taskUuids.length, done: countReviewed(taskUuids, tasks, mustBeRight) };
  };
  // The order of the checks matters. Skipped comes first, whatever was done before, and complete
  // comes before current, so the current segment changes colour with its last place. The check on
  // total keeps 0 of 0 from passing as complete.
  const getColor = (id: string) => {
    const { total, done } = count(id);
    if (skippedIds.includes(id)) return SKIPPED;
    if (total > 0 && done === total) return COLORS.PRIMARY;
    return id === currentId ? COLORS.DIMMED_WHITE : COLORS.FAINT_WHITE;
  };

  const { total, done } = count(currentId);
  // The first order includes the categories that were skipped since.
  const order = firstOrder.length > 0 ? firstOrder : groups.map(({ categoryId }) => categoryId);
  return (
    <>
      {order.length > 1 && (
        <div style={pillStyle}>
          <StyledTextNew size="s" numberOfLines={1}>
            {QVStaticCategory.getById(currentId)?.title}
          </StyledTextNew>
          <div style={segments}>
            {order.map((id) => (
              <span key={id} style={{ ...segment, backgroundColor: getColor(id) }} />
            ))}
          </div>
        </div>
      )}
      <ProgressPill
        title={localizedString('label_score')}
        value={`${done}/${total}`}
        percentage={total ? (done / total) * 100 : 0}
        isStill
      />
    </>
  );
}
