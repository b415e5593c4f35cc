// Which room may import which. Each one uses only those below it; types may be imported from anywhere.

const ROOMS = [
  'app',
  'features',
  'quiz',
  'map',
  'kit',
  'services',
  'data',
  'store',
  'core',
  'localisation',
  'platform',
];

/** These classes may import each other in circles; `src/data/README.md` says how. */
const TIED_RECORDS = [
  'static/{QVStaticCategory,QVStaticLocation}.ts',
  'userdata/{LearnSchedule,LearnScheduleTask,Score,User,UserdataCategory,UserdataLocation}.ts',
];

/** How deep the folders of a room are nested. */
const DEPTHS = [1, 2, 3, 4];

const forbid = (group, message) => ({ group, allowTypeImports: true, message });
const restrict = (files, patterns) => ({
  files: [files],
  rules: { 'no-restricted-imports': ['error', { patterns }] },
});

function rulesOfRoom(room, index) {
  const patterns = [
    forbid(['**/server/**', '**/studio/**', '**/geodata/**'], 'The app and they meet in shared/.'),
  ];
  const above = ROOMS.slice(0, index).flatMap((name) => [`@/${name}`, `@/${name}/**`]);
  if (above.length > 0)
    patterns.push(forbid(above, `src/${room} lies below this room and must not use it (ARCHITECTURE.md).`));
  // The app imports single files of a feature, so that each can load separately.
  if (room !== 'app')
    patterns.push(
      forbid(['@/features/*/**', '!@/features/*/testing/**'], 'Use other features through their index.ts.'),
    );
  // Features are rooms of their own, so they may only use each other's `index.ts`.
  const top = room === 'features' ? 'features/*' : room;
  return DEPTHS.map((depth) =>
    restrict(`src/${top}/${'*/'.repeat(depth - 1)}*.{ts,tsx}`, [
      ...patterns,
      forbid([`${'../'.repeat(depth)}**`], 'Leave a room by "@/".'),
    ]),
  );
}

export default {
  categories: { correctness: 'off' },
  plugins: ['import'],
  ignorePatterns: ['dist', 'packaged', 'geodata'],
  overrides: [
    {
      files: ['**/*.{ts,tsx}'],
      excludeFiles: TIED_RECORDS.map((file) => `src/data/${file}`),
      rules: { 'import/no-cycle': ['error', { ignoreTypes: true }] },
    },
    ...ROOMS.flatMap(rulesOfRoom),
    restrict('shared/**', [forbid(['@/**', '**/src/**', '**/server/**'], 'shared/ uses nothing of ours.')]),
    restrict('server/**', [forbid(['@/**', '**/src/**'], 'Server and app meet in shared/.')]),
    {
      files: ['tests/journeys/*.spec.ts'],
      rules: {
        'no-restricted-imports': [
          'error',
          {
            paths: [
              { name: '@playwright/test', importNames: ['test'], message: 'Take it from journeyTest.ts.' },
            ],
          },
        ],
      },
    },
    // The tests of the server use the app's client.
    { files: ['server/testing/**'], rules: { 'no-restricted-imports': 'off' } },
  ],
};
