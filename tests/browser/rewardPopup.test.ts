import { expect, test } from 'vitest';
import type { Gg } from '#src/framework/gg';
import { hasBrowser } from '#tests/kit/browser';
import { launchChromium, openPage } from '#tools/browser';
import { devServer } from '#tools/devServer';

declare global {
  interface Window {
    gg: Gg;
  }
}

const REWARDS = '_cachView/onMainCach0/prefabs/commonGotTips/commonGotTips';

test.skipIf(!hasBrowser)(
  'the reward popup shows six kinds of reward and closes at a click',
  { timeout: 900_000 },
  async () => {
    const server = await devServer('test-gallery');
    const browser = await launchChromium();
    try {
      const { page, errors } = await openPage(browser, server.resolvedUrls!.local[0]!, {
        path: 'dev/gallery.html?show=gotSix',
      });
      // The last reward has appeared.
      const cells = await page.waitForFunction((prefabPath) => {
        const popup = window.gg?.panelRouter.getPanel({ prefabPath, layerZIndex: 0 });
        const shown = popup?.descendant('scroll')?.find('view/content')?.children ?? [];
        const isThere = shown.length === 6 && shown[5]!.children[0]!.opacity === 255;
        return (
          isThere && shown.map((cell) => (cell.descendant('name')!.components[0] as unknown as { text: string }).text)
        );
      }, REWARDS);
      expect(await cells.jsonValue()).toEqual(['金币', '钻石', '种子', '菠萝x3', '刷子', '花环']);
      await page.mouse.click(640, 465);
      await page.waitForFunction((path) => !window.gg.panelRouter.getShowPanel().includes(path), REWARDS);
      expect(errors).toEqual([]);
    } finally {
      await browser.close();
      await server.close();
    }
  },
);
