/** How tests start the installed Chromium: with real maps, also without a graphics card. */
export const launchOptions = {
  executablePath: process.env.CHROMIUM,
  args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
};
