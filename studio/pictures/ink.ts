import { createHash } from 'node:crypto';

/*
 * Paints, and the sheet on which a picture is drawn. A paint's name contains its colours, so parts are plain functions
 * from numbers to markup. `picture` turns the names into definitions and writes each only once.
 */

type Stop = string;

const paint = (kind: string, stops: Stop[]) => `url(#${[kind, ...stops].join('-').replaceAll('#', '')})`;

/** A lit surface, from light at the top left to dark at the bottom right. */
export const lit = (...stops: Stop[]) => paint('lit', stops);
/** The same for a figure drawn on 100 by 100, so that its limbs join without seams. */
export const body = (...stops: Stop[]) => paint('body', stops);
/** A gradient from top to bottom. */
export const fall = (...stops: Stop[]) => paint('fall', stops);
/** A gradient from left to right, for round walls. */
export const across = (...stops: Stop[]) => paint('across', stops);
/** A lit ball. */
export const ball = (...stops: Stop[]) => paint('ball', stops);
/** A gradient from the middle to the rim. */
export const glow = (...stops: Stop[]) => paint('glow', stops);

const GRADIENTS: Readonly<Record<string, string>> = {
  lit: 'linearGradient x1=".2" y1="0" x2=".8" y2="1"',
  body: 'linearGradient gradientUnits="userSpaceOnUse" x1="20" y1="0" x2="80" y2="100"',
  fall: 'linearGradient x2="0" y2="1"',
  across: 'linearGradient',
  ball: 'radialGradient cx=".36" cy=".3" r=".75"',
  glow: 'radialGradient',
};

function gradient(name: string, id: string): string {
  const [kind = '', ...stops] = name.split('-');
  const element = GRADIENTS[kind];
  if (!element) throw new Error(`No paint ${name}`);
  const drawn = stops.map((stop, index) => {
    const color = stop.length > 6 ? stop.slice(0, 6) : stop;
    const opacity = stop.length > 6 ? ` stop-opacity="${Number.parseInt(stop.slice(6), 16) / 255}"` : '';
    return `<stop${index ? ` offset="${index / (stops.length - 1)}"` : ''} stop-color="#${color}"${opacity}/>`;
  });
  return `<${element} id="${id}">${drawn.join('')}</${element.split(' ')[0]}>`;
}

const hash = (text: string) => createHash('sha1').update(text).digest('hex').slice(0, 12);

/** Cuts off everything that lies outside of the shape. */
export function inside(shape: string, content: string): string {
  const id = `clip${hash(shape)}`;
  return `<def><clipPath id="${id}">${shape}</clipPath></def><g clip-path="url(#${id})">${content}</g>`;
}

/** Returns a function that draws this markup. The picture stores the markup only once, however often it is drawn. */
export function stamp(markup: string): (attributes?: string) => string {
  const id = `stamp${hash(markup)}`;
  const definition = `<def><g id="${id}">${markup}</g></def>`;
  return (attributes = '') => `${definition}<use href="#${id}" ${attributes}/>`;
}

/** Rounds a number to a precision that can still be seen, and omits the zero before the point. */
function shortNumber(text: string): string {
  const number = Number(text);
  return String(Number(number.toFixed(Math.abs(number) < 2 ? 3 : 1))).replace(/^(-?)0\./, '$1.');
}

function shrinkValue(value: string): string {
  if (!/\d/.test(value) || /^#|url|:/.test(value)) return value;
  return value
    .replace(/-?\d*\.?\d+(e-?\d+)?/g, (text) => ` ${shortNumber(text)} `)
    .replace(/[\s,]+/g, ' ')
    .replace(/ ?([a-z()]) ?/gi, '$1')
    .replace(/ -/g, '-')
    .trim();
}

const shrink = (markup: string) =>
  markup
    .replace(/\s+/g, ' ')
    .replace(/> </g, '><')
    .replace(/ ?(\/?)>/g, '$1>')
    .replace(/ ([\w-]+)="([^"]*)"/g, (_, name: string, value: string) => ` ${name}="${shrinkValue(value)}"`);

const letter = (index: number): string =>
  (index < 26 ? '' : letter(Math.floor(index / 26) - 1)) + String.fromCharCode(97 + (index % 26));

/** One SVG file, ready to be written. */
export function picture(width: number, height: number, content: string, viewBox = `0 0 ${width} ${height}`) {
  const definitions = new Set<string>();
  let body = content;
  // Definitions may contain others, so the innermost are moved first.
  while (body.includes('<def>')) {
    body = body.replace(/<def>((?:(?!<def>).)*?)<\/def>/gs, (_, markup: string) => {
      definitions.add(markup);
      return '';
    });
  }
  let all = `${definitions.size ? `<defs>${[...definitions].join('')}</defs>` : ''}${body}`;
  const names = new Map<string, string>();
  const rename = (name: string) => {
    const known = names.get(name);
    if (known) return known;
    const id = letter(names.size);
    names.set(name, id);
    return id;
  };
  all = all
    .replace(/url\(#([^)]+)\)/g, (_, name: string) => `url(#${rename(name)})`)
    .replace(/ (id|href)="(#?)((?:clip|stamp)[\da-f]+)"/g, (_, attribute, sharp, name) => {
      return ` ${attribute}="${sharp}${rename(name)}"`;
    });
  const gradients = [...names].filter(([name]) => !/^(clip|stamp)/.test(name));
  const paints = gradients.map(([name, id]) => gradient(name, id)).join('');
  const size = `width="${width}" height="${height}" viewBox="${viewBox}"`;
  return `${shrink(`<svg xmlns="http://www.w3.org/2000/svg" ${size}>${paints}${all}</svg>`)}\n`;
}
