import appIcon from '@/assets/app_icon.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import { formatDay } from './formatDay';
import { colorForQuestionScore } from './questionColors';
import { isMissScore, isTimeoutScore, MAX_TOTAL_SCORE, type SummaryStats } from './useSummaryStats';

const { COLORS, FONT } = StyleConstants;

const SHARE_CARD_WIDTH = 360;
const HEIGHT = 300;
const BRAND_ICON_SIZE = 28;
const MARGIN = 24;
const MIDDLE = SHARE_CARD_WIDTH / 2;
const SQUARE = { size: 40, gap: 10, radius: 8 };
const LEAST_SCALE = 2;

/** Draws the day's result as a picture to send to friends. */
export async function drawShareCard(stats: SummaryStats): Promise<File> {
  const scale = Math.max(LEAST_SCALE, window.devicePixelRatio);
  const canvas = document.createElement('canvas');
  canvas.width = SHARE_CARD_WIDTH * scale;
  canvas.height = HEIGHT * scale;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('This browser draws no pictures');
  context.scale(scale, scale);
  await Promise.all([FONT.NORMAL, FONT.BOLD].map((font) => document.fonts.load(`16px ${font}`)));

  const write = (
    text: string,
    x: number,
    y: number,
    size: number,
    color: string,
    font: string = FONT.NORMAL,
  ) => {
    context.font = `${size}px ${font}, sans-serif`;
    context.fillStyle = color;
    context.fillText(text, x, y);
    return context.measureText(text).width;
  };
  const fillBox = (x: number, y: number, width: number, height: number, radius: number, color: string) => {
    context.fillStyle = color;
    context.beginPath();
    context.roundRect(x, y, width, height, radius);
    context.fill();
  };

  fillBox(0, 0, SHARE_CARD_WIDTH, HEIGHT, 0, COLORS.DARK_OVERLAY);
  context.textAlign = 'center';
  write(
    localizedString('daily_summary_header', { date: formatDay(stats.headerDate) }),
    MIDDLE,
    36,
    13,
    COLORS.DIMMED_WHITE,
  );

  // The total and what it could have been, centred together.
  const total = stringUtils.numberString(stats.total);
  const most = ` / ${stringUtils.numberString(MAX_TOTAL_SCORE)}`;
  context.textAlign = 'left';
  context.font = `52px ${FONT.BOLD}, sans-serif`;
  const totalWidth = context.measureText(total).width;
  context.font = `18px ${FONT.BOLD}, sans-serif`;
  const left = MIDDLE - (totalWidth + context.measureText(most).width) / 2;
  write(total, left, 92, 52, COLORS.PRIMARY, FONT.BOLD);
  write(most, left + totalWidth, 92, 18, COLORS.DIMMED_WHITE, FONT.BOLD);

  if (stats.hasPerQuestion) {
    const width = SHARE_CARD_WIDTH - 2 * MARGIN;
    const part = (points: number) => (stats.totalMax > 0 ? (points / stats.totalMax) * width : 0);
    context.save();
    context.beginPath();
    context.roundRect(MARGIN, 110, width, 8, 4);
    context.clip();
    fillBox(MARGIN, 110, width, 8, 0, '#274759');
    fillBox(MARGIN, 110, part(stats.accuracySum), 8, 0, COLORS.PRIMARY);
    fillBox(MARGIN + part(stats.accuracySum), 110, part(stats.speedSum), 8, 0, '#1483B0');
    context.restore();

    const step = SQUARE.size + SQUARE.gap;
    const first = MIDDLE - (stats.localScores.length * step - SQUARE.gap) / 2;
    for (const [index, score] of stats.localScores.entries()) {
      const isEmpty = isTimeoutScore(score) || isMissScore(score);
      const color = isEmpty ? COLORS.UNPLAYED : colorForQuestionScore(score.score);
      fillBox(first + index * step, 134, SQUARE.size, SQUARE.size, SQUARE.radius, color);
    }
  }

  context.textAlign = 'center';
  const figures: [value: string, label: string][] = [
    [`${stats.totalSeconds} s`, localizedString('daily_summary_total_time')],
  ];
  if (stats.hasPerQuestion)
    figures.unshift([
      `${stringUtils.numberString(Math.round(stats.totalDistanceKm))} km`,
      localizedString('daily_summary_distance'),
    ]);
  for (const [index, [value, label]] of figures.entries()) {
    const x = (SHARE_CARD_WIDTH / (figures.length + 1)) * (index + 1);
    write(value, x, 206, 18, COLORS.WHITE, FONT.BOLD);
    write(label, x, 224, 12, COLORS.DIMMED_WHITE);
  }

  const name = localizedString('Orbisle');
  context.textAlign = 'left';
  context.font = `16px ${FONT.BOLD}, sans-serif`;
  const brand = MIDDLE - (BRAND_ICON_SIZE + 8 + context.measureText(name).width) / 2;
  const icon = new Image();
  icon.src = appIcon;
  await icon.decode();
  context.drawImage(icon, brand, 250, BRAND_ICON_SIZE, BRAND_ICON_SIZE);
  write(name, brand + BRAND_ICON_SIZE + 8, 270, 16, COLORS.WHITE, FONT.BOLD);

  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!blob) throw new Error('The picture came to nothing');
  return new File([blob], `orbisle-${stats.headerDate ?? 'daily'}.png`, { type: 'image/png' });
}
