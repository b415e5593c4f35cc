import compat, { type CompatStatement, type Identifier } from '@mdn/browser-compat-data/forLegacyNode';

/** The oldest supported browsers, as the compatibility tables name them. */
const OLDEST = { safari_ios: '16.4', chrome: '110', firefox: '115' } as const;

/** The same browsers in the build's form. The build rewrites newer syntax for them. */
export const BUILD_TARGET = [`ios${OLDEST.safari_ios}`, `chrome${OLDEST.chrome}`, `firefox${OLDEST.firefox}`];

const isAtLeast = (version: string, minimum: string) =>
  version.localeCompare(minimum, 'en', { numeric: true }) >= 0;

/** Whether all of the oldest browsers have a feature, under its own name and without a setting. */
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

/** The names of features that at least one of the oldest browsers lacks, such as "Element.checkVisibility". */
export const missingFeatures = () => [
  ...findMissing(compat.api, '', 2),
  ...findMissing(compat.javascript.builtins, '', 3),
];
