/**
 * Contact sheets of all skills, each caught when it arrives: `npx tsx tools/pictures/contact.ts` puts them into
 * `build/skills/`, each by itself and 20 on a sheet; with names after it only of those plants. `talents` as the first word
 * does the same for what players bring into matches, in `build/talents/`.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { PlantName } from '#src/enums/ActionPlant';
import { launchChromium, openPage } from '#tools/browser';
import { devServer } from '#tools/devServer';

declare global {
  interface Window {
    skillNames: PlantName[];
    catchSkill(plant: PlantName): Promise<boolean>;
  }
}

const [isTalents, ...asked] = process.argv[2] === 'talents' ? process.argv.slice(2) : ['', ...process.argv.slice(2)];
const OUT = isTalents ? 'build/talents' : 'build/skills';
const SHOW = isTalents ? 'talent' : 'skill';
const [COLUMNS, ROWS] = [4, 5];
const PAGES = 3;
const CELL = 512;

const server = await devServer('contact-modules');
const browser = await launchChromium();
const open = () => openPage(browser, server.resolvedUrls!.local[0]!, { path: `dev/gallery.html?show=${SHOW}` });
try {
  mkdirSync(OUT, { recursive: true });
  const first = await open();
  await first.page.waitForFunction(() => window.skillNames);
  const names = asked.length > 0 ? asked : await first.page.evaluate(() => window.skillNames);
  const pictures = new Map<string, string>();
  const waiting = [...names] as PlantName[];
  const work = async ({ page, errors }: { page: Page; errors: string[] }): Promise<void> => {
    await page.waitForFunction(() => window.skillNames);
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      if (!(await page.evaluate((plant) => window.catchSkill(plant), name))) console.error(`${name} was not seen`);
      const picture = await page.screenshot({ type: 'jpeg', quality: 90, path: join(OUT, `${name}.jpg`) });
      pictures.set(name, picture.toString('base64'));
    }
    for (const error of errors) console.error(error);
  };
  const more = Math.min(PAGES, names.length) - 1;
  await Promise.all([work(first), ...Array.from({ length: more }, () => open().then(work))]);

  const sheet = await browser.newPage({ viewport: { width: COLUMNS * CELL, height: ROWS * CELL * (9 / 16) } });
  for (let i = 0; i * COLUMNS * ROWS < names.length; i++) {
    const shown = names.slice(i * COLUMNS * ROWS, (i + 1) * COLUMNS * ROWS);
    const cells = shown.map((name) => `<img src="data:image/jpeg;base64,${pictures.get(name)}" width="${CELL}">`);
    await sheet.setContent(`<style>body{margin:0;font-size:0}</style>${cells.join('')}`);
    const file = join(OUT, `${i + 1}.png`);
    writeFileSync(file, await sheet.screenshot());
    console.log(`${file}: ${shown.join(', ')}`);
  }
} finally {
  await browser.close();
  await server.close();
}
