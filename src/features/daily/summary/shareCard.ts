/*
 * Paints the day's result on a canvas that is never put on the page, and gives it as a PNG file.
 * All positions are in units of a card 360 wide; a scale on the context turns them into pixels.
 * The drawing functions share one `Pen` and work from top to bottom at fixed heights, with the
 * background first because later shapes cover earlier ones. Fonts must be loaded before any text
 * is measured, and the brand icon before the picture is exported.
 */
import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import appIcon from '@/assets/app_icon.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import { formatDay } from './formatDay';
import { getQuestionLook } from './questionColors';
import { MAX_TOTAL_SCORE, type SummaryStats } from './useSummaryStats';

const { COLORS, FONT } = StyleConstants;

const SHARE_CARD_WIDTH = 360;
const HEIGHT = 310;
const ICON_SIZE = 16;
const BRAND_ICON_SIZE = 28;
const MARGIN = 24;
const MIDDLE = SHARE_CARD_WIDTH / 2;
const SQUARE = { size: 40, gap: 10, radius: 8 };
const LEAST_SCALE = 2;

/** Draws a picture of the day's result for sharing. */
export async function drawShareCard(stats: SummaryStats): Promise<File> {
  // At least twice the size, so the picture stays sharp on other screens: a ratio of 1 still gives
  // 720 by 620 pixels, and a ratio of 3 gives 1080 by 930.
  const scale = Math.max(LEAST_SCALE, window.devicePixelRatio);
  const canvas = document.createElement('canvas');
  canvas.width = SHARE_CARD_WIDTH * scale;
  canvas.height = HEIGHT * scale;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('This browser draws no pictures');
  // Must come after the size is set, since setting a canvas's width or height resets its context.
  context.scale(scale, scale);
  // A canvas doesn't wait for web fonts. Text drawn too early would get the fallback font, and the
  // widths used for centring would be those of that font.
  await Promise.all([FONT.NORMAL, FONT.BOLD].map((font) => document.fonts.load(`16px ${font}`)));

  const pen = new Pen(context);
  pen.fillBox({ x: 0, y: 0, width: SHARE_CARD_WIDTH, height: HEIGHT }, COLORS.DARK_OVERLAY);
  const title = localizedString('daily_summary_header', { date: formatDay(stats.headerDate) });
  pen.write(title, { x: MIDDLE, y: 36, size: 13, color: COLORS.DIMMED_WHITE, align: 'center' });
  drawTotal(pen, stats);
  if (stats.hasPerQuestion) {
    drawShares(pen, stats);
    drawQuestions(pen, stats);
  }
  drawFigures(pen, stats);
  // Waited for, because the icon loads asynchronously and would otherwise be missing from the
  // export.
  await drawBrand(pen);

  // `toBlob` reports through a callback and gives null when it can't make the image, which is
  // turned into an error below.
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!blob) throw new Error('The picture came to nothing');
  return new File([blob], `orbisle-${stats.headerDate ?? 'daily'}.png`, { type: 'image/png' });
}

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Line {
  x: number;
  /** The position of the letters' lower edge. */
  y: number;
  size: number;
  color: string;
  isBold?: boolean;
  align?: 'left' | 'center';
}

/**
 * The part of a line that affects its width, and so all that measuring needs.
 */
type Letters = Pick<Line, 'size' | 'isBold'>;

/**
 * Wraps the context so that each call sets the font, colour and alignment it depends on. The calls
 * can then be reordered without one inheriting the look of another.
 */
class Pen {
  constructor(readonly context: CanvasRenderingContext2D) {}

  private take({ size, isBold }: Letters): void {
    this.context.font = `${size}px ${isBold ? FONT.BOLD : FONT.NORMAL}, sans-serif`;
  }

  /**
   * Sets the font first, so the width is that of the text `write` will draw with the same letters.
   */
  measure(text: string, letters: Letters): number {
    this.take(letters);
    return this.context.measureText(text).width;
  }

  write(text: string, { x, y, color, align = 'left', ...letters }: Line): void {
    this.take(letters);
    // Set each time, also to the default, or a line after a centred one would be centred too.
    this.context.textAlign = align;
    this.context.fillStyle = color;
    this.context.fillText(text, x, y);
  }

  fillBox({ x, y, width, height }: Box, color: string, radius = 0): void {
    const { context } = this;
    context.fillStyle = color;
    // Drops the path of the shape before; without it that shape would be filled again in the new
    // colour.
    context.beginPath();
    context.roundRect(x, y, width, height, radius);
    context.fill();
  }

  /** Draws an icon in the middle of a box. */
  drawIcon({ icon: [width, height, , , shape] }: IconDefinition, box: Box, color: string): void {
    const { context } = this;
    // Icons are scaled to one height and keep their proportions. One of 640 by 512 gets 16 / 512
    // and becomes 20 wide, so in a square of 40 it starts 10 from the left and 12 from the top.
    const scale = ICON_SIZE / height;
    context.save();
    context.translate(box.x + (box.width - width * scale) / 2, box.y + (box.height - ICON_SIZE) / 2);
    context.scale(scale, scale);
    context.fillStyle = color;
    // An icon has one path or a list of them; wrapping and flattening makes a list of either.
    for (const path of [shape].flat()) context.fill(new Path2D(path));
    context.restore();
  }
}

/** Draws the points and the highest possible total, centred together. */
function drawTotal(pen: Pen, { total }: SummaryStats): void {
  const [points, most] = [stringUtils.numberString(total), ` / ${stringUtils.numberString(MAX_TOTAL_SCORE)}`];
  const [large, small] = [52, 18].map((size) => ({ size, isBold: true }));
  const width = pen.measure(points, large);
  // Both texts are measured in their own size and centred as one. With widths of 100 and 60 the
  // first starts at 180 - 80 = 100 and the second at 200.
  const x = MIDDLE - (width + pen.measure(most, small)) / 2;
  pen.write(points, { x, y: 92, color: COLORS.PRIMARY, ...large });
  pen.write(most, { x: x + width, y: 92, color: COLORS.DIMMED_WHITE, ...small });
}

/** Draws the parts of the points that came from accuracy and from speed. */
function drawShares(pen: Pen, { accuracySum, speedSum, totalMax }: SummaryStats): void {
  const bar = { x: MARGIN, y: 110, width: SHARE_CARD_WIDTH - 2 * MARGIN, height: 8 };
  // A highest total of 0 would divide by zero, so the parts then have no width.
  const widthOf = (points: number) => (totalMax > 0 ? (points / totalMax) * bar.width : 0);
  const { context } = pen;
  // The clip below applies until `restore`; without this pair it would cut off what is drawn
  // afterwards.
  context.save();
  context.beginPath();
  // Half the height as radius gives round ends. The parts are plain rectangles, and the clip
  // rounds them where they meet an end.
  context.roundRect(bar.x, bar.y, bar.width, bar.height, bar.height / 2);
  context.clip();
  pen.fillBox(bar, '#274759');
  pen.fillBox({ ...bar, width: widthOf(accuracySum) }, COLORS.PRIMARY);
  pen.fillBox({ ...bar, x: bar.x + widthOf(accuracySum), width: widthOf(speedSum) }, '#1483B0');
  context.restore();
}

/** Draws a square for each question in the colour of its points. */
function drawQuestions(pen: Pen, { localScores }: SummaryStats): void {
  const { size, gap, radius } = SQUARE;
  // There is one gap fewer than squares. Five take 5 * 50 - 10 = 240, so the first starts at 180 -
  // 120 = 60.
  const first = MIDDLE - (localScores.length * (size + gap) - gap) / 2;
  for (const [i, score] of localScores.entries()) {
    const { color, icon } = getQuestionLook(score);
    const box = { x: first + i * (size + gap), y: 134, width: size, height: size };
    pen.fillBox(box, color, radius);
    if (icon) pen.drawIcon(icon, box, COLORS.DIMMED_WHITE);
  }
}

function drawFigures(pen: Pen, { hasPerQuestion, totalDistanceKm, totalSeconds }: SummaryStats): void {
  const distance = [
    stringUtils.wholeDistanceString(totalDistanceKm * 1000),
    localizedString('daily_summary_distance'),
  ];
  const time = [`${totalSeconds} s`, localizedString('daily_summary_total_time')];
  // The distance is known only from the single questions, so without them the time stands alone.
  const figures = hasPerQuestion ? [distance, time] : [time];
  for (const [i, [value, label]] of figures.entries()) {
    // Spreads the figures evenly: two are centred at 120 and 240, a single one at 180.
    const x = (SHARE_CARD_WIDTH / (figures.length + 1)) * (i + 1);
    pen.write(value, { x, y: 206, size: 18, color: COLORS.WHITE, isBold: true, align: 'center' });
    pen.write(label, { x, y: 224, size: 12, color: COLORS.DIMMED_WHITE, align: 'center' });
  }
}

/** Draws the name and the address of the game. */
async function drawBrand(pen: Pen): Promise<void> {
  const name = localizedString('Orbisle');
  const look = { size: 16, color: COLORS.WHITE, isBold: true };
  const gap = 8;
  // Centres the icon, the gap and the name as one group, like the total above.
  const x = MIDDLE - (BRAND_ICON_SIZE + gap + pen.measure(name, look)) / 2;
  const icon = new Image();
  icon.src = appIcon;
  // Drawing an image that hasn't loaded leaves nothing on the canvas, so it is decoded first.
  await icon.decode();
  pen.context.drawImage(icon, x, 250, BRAND_ICON_SIZE, BRAND_ICON_SIZE);
  pen.write(name, { x: x + BRAND_ICON_SIZE + gap, y: 270, ...look });
  // Just the host is written, without protocol or path, to keep the line short.
  const { host } = new URL(SettingsManager.getConfiguration().SHARE_LINK);
  pen.write(host, { x: MIDDLE, y: 296, size: 11, color: COLORS.DIMMED_WHITE, align: 'center' });
}
