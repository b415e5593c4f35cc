import react from '@vitejs/plugin-react';
import { VitePWA } from 'vite-plugin-pwa';
import { defineConfig } from 'vitest/config';
import { licenses } from './scripts/licenses.ts';

export default defineConfig({
  server: { proxy: { '/api': 'http://localhost:8090' } },
  publicDir: 'packaged',
  resolve: { alias: { '@': new URL('./src', import.meta.url).pathname } },
  plugins: [
    react(),
    licenses(),
    VitePWA({
      registerType: 'prompt',
      injectRegister: false,
      manifest: false,
      workbox: {
        // The map data and the places are copied to the device at the first start.
        globPatterns: ['**/*.{js,css,html,svg,png,webp,woff2,m4a,webmanifest}', '{credits,licenses}.json'],
        globIgnores: ['icons/*.png'],
        maximumFileSizeToCacheInBytes: 5_000_000,
        // An invitation opens the app offline too.
        navigateFallback: '/index.html',
        navigateFallbackDenylist: [/^\/api\//],
      },
    }),
  ],
  build: {
    target: 'es2022',
    assetsInlineLimit: 512,
    chunkSizeWarningLimit: 1500,
    // Whoever takes one thing from a feature doesn't load the others: the start takes only their managers.
    rolldownOptions: {
      treeshake: { moduleSideEffects: [{ test: /src\/features\/[^/]+\/index\.ts$/, sideEffects: false }] },
    },
  },
  test: { include: ['{src,server,geodata,scripts}/**/*.test.{ts,tsx}'], environment: 'node' },
});
