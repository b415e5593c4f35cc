import { faPlus } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, Fragment } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { getBottomCardMinHeight, getFloatingCardMargin } from '@/map/cardLayout';
import { LocationView } from '@/map/LocationView';
import { useWrongShake } from '@/quiz/effects/useWrongShake';
import { BACK_CARD_PEEK, BackCard } from '@/quiz/runs/BackCard';
import { useLaterSelector } from '@/store/hooks';
import { iconForCategory } from './criterionIcons';
import { MatchPointRoundInterstitial } from './MatchPointRoundInterstitial';
import type { RoundClause } from './matchPointReducer';
import {
  selectMpClauses,
  selectMpCriterionCategory,
  selectMpFoundIds,
  selectMpLives,
  selectMpRoundType,
  selectMpStatus,
  selectMpTargetCount,
} from './matchPointSelectors';

const { COLORS, FONTSIZE, HEIGHT, PADDING } = StyleConstants;

const styles = {
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  clauses: {
    display: 'flex',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: PADDING.SMALL,
    minWidth: 0,
  },
  negated: {
    padding: `${PADDING.TINY}px ${PADDING.STANDARD}px`,
    borderRadius: HEIGHT.BUTTON,
    backgroundColor: COLORS.RED,
    maxWidth: '100%',
  },
} as const satisfies Record<string, CSSProperties>;

/** The question of a round. The card behind it shows how many countries are missing, or the result. */
export function CriterionView() {
  const clauses = useLaterSelector(selectMpClauses);
  const category = useLaterSelector(selectMpCriterionCategory);
  const isTimed = useLaterSelector((state) => selectMpRoundType(state) === 'timed');
  const left = useLaterSelector((state) =>
    Math.max(0, selectMpTargetCount(state) - selectMpFoundIds(state).length),
  );
  const isOpen = useLaterSelector((state) => selectMpStatus(state) === 'running');
  const isLost = useLaterSelector((state) => selectMpLives(state) <= 0);
  const insets = useSafeArea();
  const orientation = useOrientation();
  const [card, measure] = useComponentSize();
  const shaken = useWrongShake<HTMLDivElement>();
  if (clauses.length === 0) return null;
  const cardTop = getFloatingCardMargin(insets, orientation) + (card?.height ?? getBottomCardMinHeight());
  return (
    <>
      <div ref={shaken} style={styles.layer}>
        <BackCard
          text={localizedString('match_point_find_count', { count: left })}
          isRight={isOpen ? null : left === 0}
          verdict={!isOpen && isLost ? localizedString('match_point_game_over') : null}
          bottom={cardTop}
        />
        <LocationView
          ref={measure}
          showQuestion
          questionContent={<ClauseChips clauses={clauses} />}
          titleIcon={iconForCategory(category)}
          cardTint={isTimed ? styleUtils.darken(COLORS.ORANGE, 10) : null}
          locationId={clauses.map(({ label }) => label).join(' | ')}
          animateLocationChange={false}
        />
      </div>
      {!isOpen && <MatchPointRoundInterstitial above={cardTop + BACK_CARD_PEEK} />}
    </>
  );
}

/** The parts of a question: "In Africa + Landlocked", or "In Europe" and "not in NATO" in red. */
export function ClauseChips({ clauses }: { clauses: readonly RoundClause[] }) {
  return (
    <div style={styles.clauses}>
      {clauses.map(({ label, negated }, i) => (
        <Fragment key={label}>
          {i > 0 && !negated && <Icon icon={faPlus} size={FONTSIZE.SMALL} color={COLORS.WHITE} />}
          {negated ? (
            <span style={styles.negated}>
              <StyledText center size="m" numberOfLines={1}>
                {`${localizedString('match_point_not')} ${label}`}
              </StyledText>
            </span>
          ) : (
            <StyledText center size="l">
              {label}
            </StyledText>
          )}
        </Fragment>
      ))}
    </div>
  );
}
