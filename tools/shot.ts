import { parseArgs } from 'node:util';
import { startServer } from '#localserver/main';
import { launchChromium, openPage } from '#tools/browser';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';

const USAGE = `npx tsx tools/shot.ts <url or path> <out.png> [--size 1280x720] [--dpr 1] [--wait ms] [--click x,y …]
A path is opened in the built game. Clicks follow one another, each after another wait.`;

const LOADING = 60_000;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', default: '1280x720' },
    dpr: { type: 'string', default: '1' },
    wait: { type: 'string', default: '1000' },
    click: { type: 'string', multiple: true, default: [] },
  },
});
const [target, out, ...moreClicks] = positionals;
if (!target || !out) {
  console.error(USAGE);
  process.exit(1);
}

const isUrl = /^https?:/.test(target);
if (!isUrl) await ensureGameBuilt();
const server = isUrl
  ? undefined
  : await startServer({ host: '127.0.0.1', port: 0, root: GAME_FOLDER, dataDir: 'build/shot-data' });
const browser = await launchChromium();
try {
  const [width, height] = values.size.split('x').map(Number);
  const { page, errors } = await openPage(browser, server?.address ?? target, {
    path: isUrl ? '' : target.replace(/^\//, ''),
    width,
    height,
    dpr: Number(values.dpr),
  });
  // The dev server works out each module when it is first asked for. A game that polls is never quite idle.
  await page.waitForLoadState('networkidle', { timeout: LOADING }).catch(() => {});
  await page.waitForTimeout(Number(values.wait));
  for (const click of [...values.click, ...moreClicks]) {
    const [x, y] = click.split(',').map(Number);
    await page.mouse.click(x!, y!);
    await page.waitForTimeout(Number(values.wait));
  }
  await page.screenshot({ path: out });
  for (const error of errors) console.error(error);
} finally {
  await browser.close();
  await server?.close();
}
