/*
 * Draws the card for a completed level and reports the player's choice through onSelect, leaving
 * it to the caller to act on it. Being the last level changes the texts, and ending a continent
 * adds its picture and name. A sound plays on mounting, while the end of the bar's CSS animation
 * sets isFull, which starts the fireworks and the card's happy state.
 */
import { type CSSProperties, useEffect, useState } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { CONTINENTS } from '@/kit/continents';
import { SpreadRow } from '@/kit/SpreadRow';
import { localizedString } from '@/localisation/localizedString';
import { CardButton, CardText, CardTitle } from '@/quiz/cards/cardParts';
import { OverlayCard } from '@/quiz/cards/OverlayCard';
import { CardFireworks } from '@/quiz/effects/CardFireworks';
import classes from './LevelCompletionOverlay.module.css';
import { getContinentEnding, getNextCategory } from './nextCategory';

const { COLORS, CORNER_RADIUS, GAME, PADDING } = StyleConstants;

const styles = {
  bar: {
    overflow: 'hidden',
    height: GAME.PROGRESS_BAR_HEIGHT,
    borderRadius: CORNER_RADIUS,
    backgroundColor: COLORS.FAINT_WHITE,
  },
  text: { display: 'grid', gap: PADDING.SMALL, padding: `${PADDING.SMALL}px 0` },
} as const satisfies Record<string, CSSProperties>;

/**
 * The back action and the last button both send 'dashboard'. 'nextCategory' can be sent only when
 * a next category was found, because its button is missing otherwise.
 */
export type LevelChoice = 'continue' | 'nextCategory' | 'dashboard';

interface Props {
  category: QVStaticCategory;
  /** The completed level. */
  level: number;
  numLevels: number;
  /** The number of places in that level. */
  numLocations: number;
  onSelect: (choice: LevelChoice) => void;
}

/** Celebrates a completed level and offers the next step. */
export function LevelCompletionOverlay({ category, level, numLevels, numLocations, onSelect }: Props) {
  // Stays false until the fill element fires onAnimationEnd, and is never set back. Without an
  // animation in that CSS class the event would not come, and neither would the fireworks.
  const [isFull, setIsFull] = useState(false);
  // Level 4 of 5 gives false, level 5 of 5 gives true.
  const isFinal = level >= numLevels;
  // Looked up after any level, not just the last, so the player may move on before finishing the
  // category. Null leaves the button out.
  const next = getNextCategory(category);
  // A continent can end only with the last level of its last category. In other cases this is
  // null, no picture is drawn and the heading is the category's own title.
  const ending = isFinal ? getContinentEnding(category) : null;
  const continent = ending && CONTINENTS[ending];
  // React takes whatever this arrow returns as the cleanup, so playLevelComplete must return
  // nothing or a function. The empty list keeps the sound from playing again when isFull changes.
  useEffect(() => AudioManager.playLevelComplete(), []);

  return (
    <OverlayCard
      title={category.title}
      onBack={() => onSelect('dashboard')}
      isHappy={isFull}
      effects={<CardFireworks visible={isFull} />}
      buttons={
        <>
          <CardButton
            isMain
            title={isFinal ? localizedString('button_continue_playing') : undefined}
            onPress={() => onSelect('continue')}
          >
            <SpreadRow>
              <CardText size="l">{localizedString('button_continue_playing')}</CardText>
              <CardText style={{ flexShrink: 0 }}>{`Level ${level + 1}`}</CardText>
            </SpreadRow>
          </CardButton>
          {next && (
            <CardButton isLarge onPress={() => onSelect('nextCategory')}>
              <SpreadRow>
                <CardText size="l" style={{ flexShrink: 0 }}>
                  {localizedString('journey_next_up')}
                </CardText>
                <CardText center numberOfLines={2} style={{ minWidth: 0 }}>
                  {next.title}
                </CardText>
              </SpreadRow>
            </CardButton>
          )}
          <CardButton title={localizedString('journey_to_dashboard')} onPress={() => onSelect('dashboard')} />
        </>
      }
    >
      {continent && <img className={classes.continent} src={continent.illustration} alt="" />}
      <CardTitle>
        {continent
          ? localizedString('continent_complete', { continent: localizedString(continent.name) })
          : category.title}
      </CardTitle>
      <SpreadRow>
        <CardText color={COLORS.PRIMARY}>{`Level ${level}/${numLevels}`}</CardText>
        <CardText>{localizedString('label_locations', { count: numLocations })}</CardText>
      </SpreadRow>
      <div style={styles.bar}>
        <div
          className={classes.fill}
          style={{ backgroundColor: COLORS.PRIMARY }}
          onAnimationEnd={() => setIsFull(true)}
        />
      </div>
      <div style={styles.text}>
        {isFinal && (
          <CardText center color={COLORS.PRIMARY}>
            {localizedString('levels_complete_title')}
          </CardText>
        )}
        <CardText center bold={false} color={COLORS.SUBTITLE_TEXT_LIGHT}>
          {isFinal
            ? localizedString('levels_complete_description', { category: category.title })
            : localizedString('level_complete_description')}
        </CardText>
      </div>
    </OverlayCard>
  );
}
