import { instantiate, type Node, type NodeSpec, Prefab, use } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { BaseClass } from '#src/ui/base/BaseClass';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { text } from '#src/ui/kit/basic';
import { field } from '#src/ui/kit/fields';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { popup } from '#src/ui/kit/windows';
import { buildWorld } from '../world';
import { garden } from './kit';

const record = (prefabPath: string): PanelRecord => ({ prefabPath, layerZIndex: 0 });
const button = 'resMainUI/textures/button';

class SampleHub extends PageHub<number> {
  static override readonly className: string = 'SampleHub';
  protected override readonly panel = record('hub');
  protected override readonly pages: readonly HubPage<number>[] = [
    { id: 1, panel: record('每日签到'), caption: '签到', icon: `${button}/sign`, red: () => true },
    { id: 2, panel: record('每周礼包'), caption: '礼包', icon: `${button}/firstCharge` },
    {
      id: 3,
      panel: record('精灵成长'),
      caption: '精灵成长',
      icon: `${button}/btnCardView`,
      refuse: () => '精灵成长需要500奖杯解锁',
    },
  ];

  protected override fill(): void {
    void this.openTabs();
  }
  protected override async loadPage(name: string): Promise<Prefab> {
    const ground = field('ground', { size: [820, 480] }, [text('label', name, { font: 40 })]);
    return new Prefab({ ...ground, components: [...(ground.components ?? []), use(BaseClass)] });
  }
}

const show = (stage: Node, parts: readonly NodeSpec[]): void => {
  garden(stage);
  buildWorld(stage);
  gg.panelRouter.has = () => true;
  const node = instantiate(popup('福利中心', { size: [880, 560], panel: use(SampleHub) }, parts));
  stage.addChild(node);
  node.needComponent(SampleHub).show({ data: null, onShowed() {} });
};

/** Tabs beside the window; the last one is locked. */
export const hub = (stage: Node): void =>
  show(stage, [hubTabs({ size: [164, 440], at: [-526, 0], icons: true }), hubPages()]);

/** Tabs above the pages. */
export const hubAcross = (stage: Node): void =>
  show(stage, [hubTabs({ size: [820, 64], at: [0, 176], across: true }), hubPages({ at: [0, -56], scale: 0.8 })]);
