/** Options with which tests start the installed Chromium, so that it draws maps even without a graphics card. */
export const launchOptions = {
  executablePath: process.env.CHROMIUM,
  args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
};
