import { type Box, type ClickEvent, LAST, type Label, type Node, type RichText, type Sprite } from '#engine';
import { EShowType } from '#src/enums/EShowType';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fitText } from '#src/ui/kit/fill';
import { cardStyle } from '#src/ui/kit/look';
import type { CustomList } from '#src/ui/widgets/CustomList';
import { followItemWay, goArenaPass } from '../ways/itemWays';
import { mayLeave } from '../ways/jumps';
import type { From } from '../ways/menus';
import { fillWays, fitWays } from '../ways/wayList';
import { describeItem, leadsOn, type Way } from './itemFacts';

export interface ItemInfoData {
  showData: { type: EShowType; id: number };
  from?: From;
  /** Called before the player is led elsewhere. */
  jumpCB?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    commonItemInfo: ItemInfoData;
  }
}

const TEXT_HEIGHT = 100;
const UPPER_PART = 226;

/** Popup that tells what an item is, and where the player gets more of it. */
export class CommonItemInfo extends PopupPanel<ItemInfoData> {
  static override readonly className: string = 'CommonItemInfo';
  static override readonly settings: readonly string[] = ['labName', 'spBG', 'spIcon', 'labDetail', 'layout', 'ndWay'];

  protected override readonly panel = PanelConfigs.commonItemInfo;

  labName!: Label;
  spBG!: Box;
  spIcon!: Sprite;
  labDetail!: RichText;
  layout!: CustomList;
  ndWay!: Node;

  private _data: ItemInfoData | undefined;

  protected override fill(data: ItemInfoData | undefined): void {
    this.node.siblingIndex = LAST;
    this._data = data;
    const facts = data && describeItem(data.showData.type, data.showData.id);
    this.setList(facts?.ways ?? []);
    if (!facts) return;
    this.labName.text = facts.name;
    this.labDetail.text = facts.description;
    fitText(this.labDetail, TEXT_HEIGHT);
    this.spBG.style = cardStyle(facts.quality);
    if (facts.picture) loadIconSprite(this.spIcon, facts.picture);
  }

  setList(ways: readonly Way[]): void {
    this.ndWay.active = ways.length > 0;
    fillWays(this.layout, ways);
    fitWays(this.content, this.ndWay, ways.length, UPPER_PART);
  }

  onBtItem({ target }: ClickEvent): void {
    if (this.isGrowing) return;
    this._onBtSound();
    const data = this._data;
    const way = target.data as Way;
    if (!data || !mayLeave(data.from, leadsOn(way))) return;
    if (!(data.showData.type === EShowType.talent ? goArenaPass() : followItemWay(way.way))) return;
    data.jumpCB?.();
    gg.panelRouter.hideOpen(PanelConfigs.welfareCenter);
    this.hideView();
  }

  hideView(): void {
    gg.panelRouter.hideOpen(this.panel);
  }
}
