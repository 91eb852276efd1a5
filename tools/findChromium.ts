import { findCommand } from '#tools/findCommand';

export const findChromium = (): string | undefined =>
  process.env.CHROMIUM || findCommand('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable');
