import compat, { type CompatStatement, type Identifier } from '@mdn/browser-compat-data/forLegacyNode';

/** The oldest browsers that play Orbisle, by the names of the compatibility tables. */
const OLDEST = { safari_ios: '16.4', chrome: '110', firefox: '115' } as const;

/** The same for the build, which rewrites newer syntax. */
export const BUILD_TARGET = [`ios${OLDEST.safari_ios}`, `chrome${OLDEST.chrome}`, `firefox${OLDEST.firefox}`];

const isAtLeast = (version: string, minimum: string) =>
  version.localeCompare(minimum, 'en', { numeric: true }) >= 0;

/** Whether each of the oldest browsers has something, under its own name and without a switch. */
const isEverywhere = ({ support }: CompatStatement) =>
  Object.entries(OLDEST).every(([browser, oldest]) =>
    [support[browser as keyof typeof OLDEST]]
      .flat()
      .some(
        (statement) =>
          typeof statement?.version_added === 'string' &&
          statement.version_added !== 'preview' &&
          !statement.flags &&
          !statement.prefix &&
          !statement.alternative_name &&
          isAtLeast(oldest, statement.version_added.replace('≤', '')),
      ),
  );

function* findMissing(features: Identifier, path: string, depth: number): Generator<string> {
  const { __compat, ...children } = features;
  for (const [name, feature] of Object.entries(children)) {
    const here = path ? `${path}.${name}` : name;
    if (feature.__compat && !isEverywhere(feature.__compat)) yield here;
    else if (depth > 1) yield* findMissing(feature, here, depth - 1);
  }
}

/** Names such as "Element.checkVisibility" that at least one of the oldest browsers doesn't know. */
export const missingFeatures = () => [
  ...findMissing(compat.api, '', 2),
  ...findMissing(compat.javascript.builtins, '', 3),
];
