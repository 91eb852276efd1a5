import { expect, test } from 'vitest';
import { Component, instantiate, use } from '#engine';
import { buildRoot } from '#src/framework/root';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { group } from '#src/ui/kit/basic';
import { tabPages, tabs } from '#src/ui/kit/buttons';
import { headless } from '#tests/kit/headless';

class Page extends Component {
  static override readonly className: string = 'Page';
  static shown: string[] = [];
  onShowView(): void {
    Page.shown.push(this.node.name);
  }
}

test('a click on another tab shows its page in the next frame, once', async () => {
  const game = headless();
  buildRoot();
  const root = instantiate(
    group('root', { at: [640, 360], extra: [use(ToggleManager, { list: tabPages('day', 'week') })] }, [
      tabs('tabs', { day: '每日', week: '每周' }),
      group('dayPage', { extra: [use(Page)] }),
      group('weekPage', { extra: [use(Page)], active: false }),
    ]),
  );
  game.root.addChild(root);
  const panel = root.needComponent(ToggleManager);
  const visible = () => root.children.filter((node) => node.name.endsWith('Page') && node.active).map((n) => n.name);
  const click = async (tab: string) => {
    game.tap(root.need(`tabs/${tab}`));
    await game.run(0.05);
    return Page.shown.splice(0);
  };

  panel.showIndex(0);
  expect([Page.shown.splice(0), panel.index]).toEqual([['dayPage'], 0]);
  expect(await click('day')).toEqual([]);
  expect(await click('week')).toEqual(['weekPage']);
  expect([visible(), panel.index]).toEqual([['weekPage'], 1]);

  panel.canClick = false;
  expect(await click('day')).toEqual([]);
  panel.canClick = true;
  expect(await click('day')).toEqual(['dayPage']);

  panel.showIndex(-1);
  expect(visible()).toEqual([]);
});
