import { faClock, faHourglassHalf, faPlay, faStar } from '@fortawesome/free-solid-svg-icons';
import { useState } from 'react';
import illustration from '@/assets/illustrations/DailyChallengeBannerIllustration.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { CardBadge } from '@/kit/CardBadge';
import { useCountdown } from '@/kit/hooks/useCountdown';
import { OutlinedText } from '@/kit/OutlinedText';
import { RadialTileBackground } from '@/kit/RadialTileBackground';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { type BannerState, getBannerState } from './bannerState';
import classes from './DailyChallengeBanner.module.css';
import { type DailySource, openDaily } from './openDaily';
import { WeekHistoryRow } from './WeekHistoryRow';

const { CARD_SCRIM_COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING } = StyleConstants;

const GRADIENT = { center: '#7FD0F2', mid: '#26ADE4', edge: '#14649B', cx: 0.72, cy: 0.3 };
const QUESTIONS = 5;

const cardStyle = { ...FLOATING_SHADOW, borderRadius: CORNER_RADIUS_TILE };
const badgeStyle = { position: 'absolute', top: PADDING.MEDIUM, left: PADDING.MEDIUM } as const;

/** Opens the daily challenge, and shows the results of the last week. */
export function DailyChallengeBanner() {
  const state = useAppSelector(({ dailyChallenge }) => getBannerState(dailyChallenge));
  const [isOpening, setIsOpening] = useState(false);
  const open = async (source: DailySource) => {
    if (isOpening) return;
    setIsOpening(true);
    await openDaily(source);
    setIsOpening(false);
  };
  return (
    <section className={classes.banner} style={cardStyle} data-testid="daily_challenge_banner">
      <RadialTileBackground {...GRADIENT} />
      <img
        className={classes.art}
        src={illustration}
        alt=""
        draggable={false}
        data-testid="daily_banner_art"
      />
      <span
        className={classes.scrim}
        style={{ background: `linear-gradient(${CARD_SCRIM_COLORS.join(', ')})` }}
      />
      <Touchable
        style={{ position: 'absolute', inset: 0, borderRadius: 'inherit' }}
        onPress={() => void open('banner')}
        accessibilityLabel={localizedString('daily_card_accessibility')}
      >
        <span className={classes.title}>
          <OutlinedText fontSize={24} numberOfLines={2} lineHeightMultiplier={1.1}>
            {localizedString('daily_card_title_hero')}
          </OutlinedText>
        </span>
      </Touchable>
      <Badge state={isOpening ? 'loading' : state} />
      <WeekHistoryRow onPlay={() => void open('week_row')} />
    </section>
  );
}

function Badge({ state }: { state: BannerState | 'loading' }) {
  const countdown = useCountdown();
  const question = useAppSelector(({ dailyChallenge }) => dailyChallenge.currentQuestionIdx + 1);
  const goOn = `${localizedString('daily_card_continue')} ${question}/${QUESTIONS}`;
  const [icon, text] = {
    loading: [faHourglassHalf, localizedString('Loading')] as const,
    ready: [faStar, localizedString('New')] as const,
    completed: [faClock, localizedString('daily_card_next_in', countdown)] as const,
    'in-progress': [faPlay, goOn] as const,
    'awaiting-submit': [faPlay, goOn] as const,
  }[state];
  return (
    <CardBadge icon={icon} style={badgeStyle}>
      {text}
    </CardBadge>
  );
}
