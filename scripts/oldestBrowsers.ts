import compat, { type CompatStatement, type Identifier } from '@mdn/browser-compat-data/forLegacyNode';

/** The oldest supported browsers, as the compatibility tables name them. */
const OLDEST = { safari_ios: '16.4', chrome: '110', firefox: '115' } as const;

/** The same browsers in the build's form. The build rewrites newer syntax for them. */
export const BUILD_TARGET = [`ios${OLDEST.safari_ios}`, `chrome${OLDEST.chrome}`, `firefox${OLDEST.firefox}`];

const isAtLeast = (version: string, minimum: string) =>
  version.localeCompare(minimum, 'en', { numeric: true }) >= 0;

/** Whether all of the oldest browsers have a feature without a setting, under its own name or under the given prefix. */
export const isEverywhere = ({ support }: CompatStatement, allowedPrefix?: string) =>
  Object.entries(OLDEST).every(([browser, oldest]) =>
    [support[browser as keyof typeof OLDEST]]
      .flat()
      .some(
        (statement) =>
          typeof statement?.version_added === 'string' &&
          statement.version_added !== 'preview' &&
          !statement.flags &&
          (!statement.prefix || statement.prefix === allowedPrefix) &&
          !statement.alternative_name &&
          isAtLeast(oldest, statement.version_added.replace('≤', '')),
      ),
  );

type Feature = [name: string, isEverywhere: boolean];

function* listFeatures(features: Identifier, path: string, depth: number): Generator<Feature> {
  const { __compat, ...children } = features;
  for (const [name, feature] of Object.entries(children)) {
    const here = path ? `${path}.${name}` : name;
    const isThere = !feature.__compat || isEverywhere(feature.__compat);
    yield [here, isThere];
    if (isThere && depth > 1) yield* listFeatures(feature, here, depth - 1);
  }
}

/** What scripts can use, such as "Element.checkVisibility". Nothing inside of a missing feature is listed. */
export const scriptFeatures = (): Feature[] => [
  ...listFeatures(compat.api, '', 2),
  ...listFeatures(compat.javascript.builtins, '', 3),
];

/** The names of features that at least one of the oldest browsers lacks. */
export const missingFeatures = () =>
  scriptFeatures()
    .filter(([, isThere]) => !isThere)
    .map(([name]) => name);
