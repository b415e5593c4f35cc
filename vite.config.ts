import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { VitePWA } from 'vite-plugin-pwa';
import { defineConfig } from 'vitest/config';
import { compress } from './scripts/compress.ts';
import { addHashes } from './scripts/hashes.ts';
import { licenses } from './scripts/licenses.ts';
import { BUILD_TARGET } from './scripts/oldestBrowsers.ts';
import { quickStart } from './scripts/quickStart.ts';

export default defineConfig({
  server: { proxy: { '/api': { target: `http://localhost:${process.env.API_PORT ?? 8090}`, ws: true } } },
  publicDir: 'packaged',
  resolve: {
    alias: {
      '@shared': fileURLToPath(new URL('./shared', import.meta.url)),
      '@': fileURLToPath(new URL('./src', import.meta.url)),
    },
  },
  plugins: [
    react(),
    licenses(),
    quickStart(['libraries', 'start']),
    VitePWA({
      strategies: 'injectManifest',
      srcDir: 'src/app',
      filename: 'serviceWorker.ts',
      injectRegister: false,
      manifest: false,
      injectManifest: {
        globPatterns: [
          '**/*.{js,css,html,svg,png,webp,woff2,m4a,webmanifest}',
          '{credits,licenses}.json',
          // The map and the places belong to the version, so that its code never reads newer data.
          '{version,staticdataversion,StaticData,StaticOutlines}',
          'mapdata/*.zip',
        ],
        globIgnores: ['icons/*.png'],
        maximumFileSizeToCacheInBytes: 50_000_000,
      },
      integration: {
        configureOptions: ({ build }, { injectManifest }) => {
          if (injectManifest) injectManifest.manifestTransforms = [addHashes(build.outDir)];
        },
        // Without this the plugin warns about an option that it sets itself.
        configureCustomSWViteBuild: (build) => {
          build.logLevel = 'error';
        },
      },
    }),
    compress(),
  ],
  build: {
    target: BUILD_TARGET,
    assetsInlineLimit: 512,
    chunkSizeWarningLimit: 1500,
    // The start imports only the managers of the features. Their other files must not load with them.
    rolldownOptions: {
      // Fewer files, as each costs a request.
      output: {
        codeSplitting: {
          groups: [
            // Libraries seldom change, so in a file of their own they aren't loaded again with each version.
            { name: 'libraries', tags: ['$initial'], test: /node_modules/ },
            { name: 'start', tags: ['$initial'] },
            { name: 'round', test: /\/GameScreen\.tsx$/ },
          ],
        },
      },
      treeshake: { moduleSideEffects: [{ test: /src\/features\/[^/]+\/index\.ts$/, sideEffects: false }] },
    },
  },
  test: {
    include: ['{src,shared,server,studio,geodata,scripts,tests}/**/*.test.{ts,tsx}'],
    environment: 'node',
    setupFiles: ['tests/setUp.ts'],
    // A busy machine may take a hundred times as long as an idle one. Single steps time out before the whole test does,
    // so that the error says which one was missing.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 100_000, interval: 10 } },
  },
});
