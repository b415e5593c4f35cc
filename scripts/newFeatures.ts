import compat from '@mdn/browser-compat-data/forLegacyNode';
import postcss from 'postcss';
import { type ESTree, parseSync, Visitor } from 'vite';
import { isEverywhere, scriptFeatures } from './oldestBrowsers.ts';

/** Built files, by name. */
type Files = Record<string, string>;

/** Older browsers leave these out, and nobody misses anything. */
const DECORATION = [
  '@starting-style',
  'content-visibility',
  'cursor',
  'scrollbar-width',
  'text-size-adjust',
  'text-wrap',
];
/**
 * React calls the first one only for a component that the app doesn't use. The second one belongs to a class for which
 * the map's library asks.
 */
const NEVER_CALLED = ['startViewTransition', 'copyTo'];

const features = new Map(scriptFeatures().map(([name, isThere]) => [name.replace(/_static$/, ''), isThere]));
const lastPart = (name: string) => name.slice(name.lastIndexOf('.') + 1);
const namesOf = (isThere: boolean) =>
  new Set([...features].filter(([, value]) => value === isThere).map(([name]) => lastPart(name)));
const present = namesOf(true);
const missing = namesOf(false);

/** What a script calls, what it only mentions, and which members its own objects have. */
function readScript(name: string, text: string) {
  const called = new Set<string>();
  const mentioned = new Set<string>();
  const own = new Set<string>();
  const callees = new Set<ESTree.Node>();
  const nameOf = (node: ESTree.Node): string => {
    if (node.type === 'Identifier') return features.has(node.name) ? node.name : '';
    if (node.type !== 'MemberExpression' || node.property.type !== 'Identifier' || node.computed) return '';
    const owner = nameOf(node.object);
    return owner && features.has(`${owner}.${node.property.name}`)
      ? `${owner}.${node.property.name}`
      : node.property.name;
  };
  const call = ({ callee, ...node }: ESTree.CallExpression | ESTree.NewExpression) => {
    if ('optional' in node && node.optional) return;
    callees.add(callee);
    called.add(nameOf(callee));
  };
  const define = ({ key }: { key: ESTree.Node }) => void (key.type === 'Identifier' && own.add(key.name));
  new Visitor({
    CallExpression: call,
    NewExpression: call,
    MemberExpression: (node) => void (callees.has(node) || mentioned.add(nameOf(node))),
    UnaryExpression: ({ argument }) => void mentioned.add(nameOf(argument)),
    Literal: ({ value }) => void (typeof value === 'string' && mentioned.add(value)),
    TemplateElement: ({ value }) => void mentioned.add(value.raw),
    Property: define,
    MethodDefinition: define,
    PropertyDefinition: define,
    AssignmentExpression: ({ left }) => void own.add(lastPart(nameOf(left))),
  }).visit(parseSync(name, text).program);
  return { name, called, mentioned, own };
}

/**
 * Finds calls that fail in one of the oldest browsers. A script that also mentions a feature without calling it has asked
 * whether it is there. Methods with the name of an older one can't be told from it.
 */
export function findNewCalls(files: Files): string[] {
  const scripts = Object.entries(files).map(([name, text]) => readScript(name, text));
  const own = new Set(scripts.flatMap((script) => [...script.own]));
  const isNew = (name: string) =>
    features.get(name) === false || (missing.has(name) && !present.has(name) && !own.has(name));
  return scripts.flatMap(({ name, called, mentioned }) =>
    [...called]
      .filter((feature) => isNew(feature) && !NEVER_CALLED.includes(feature))
      .filter((feature) => !mentioned.has(feature) && !mentioned.has(lastPart(feature)))
      .map((feature) => `${name}: ${feature}`),
  );
}

/** Finds rules that one of the oldest browsers ignores. Names with a prefix are meant for a single browser. */
export function findNewStyles(files: Files): string[] {
  const { 'at-rules': atRules, properties, selectors, types } = compat.css;
  const found = new Set<string>();
  for (const [file, text] of Object.entries(files)) {
    const check = (name: string, feature = {} as (typeof properties)[string], prefix?: string) => {
      const { __compat } = feature;
      if (__compat && !isEverywhere(__compat, prefix) && !DECORATION.includes(name.split(': ')[0]))
        found.add(`${file}: ${name}`);
    };
    const root = postcss.parse(text);
    root.walkAtRules(({ name }) => check(`@${name}`, atRules[name]));
    root.walkRules(({ selector }) => {
      for (const [, name] of selector.matchAll(/:([a-z][a-z-]+)/g)) check(`:${name}`, selectors[name]);
    });
    root.walkDecls(({ prop, value, parent }) => {
      if (prop.startsWith('-')) return;
      const isPrefixed = parent?.some((other) => other.type === 'decl' && other.prop === `-webkit-${prop}`);
      check(prop, properties[prop], isPrefixed ? '-webkit-' : undefined);
      for (const [word] of value.matchAll(/[a-z][a-z-]+/g)) {
        check(`${prop}: ${word}`, properties[prop]?.[word]);
        if (value.includes(`${word}(`)) check(`${word}()`, types[word] ?? types.color?.[word]);
      }
    });
  }
  return [...found];
}
