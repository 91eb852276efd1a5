import { type Color, Label } from '#engine';
import { wordsOf } from '#src/features/collection/runes/runeFacts';
import { drawRune } from '#src/features/collection/runes/runeSheet';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RuneMgr, RuneOperateSelectType } from '#src/player/runes/RuneMgr';
import { RuneQuality, type RuneRow } from '#src/tables/rows/runes';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { TowerGameMgr } from '../TowerGameMgr';
import { hasShards } from './shards';

const names: Readonly<Record<RuneQuality, Color>> = {
  [RuneQuality.Blue]: 0x4987eb,
  [RuneQuality.Purple]: 0xa14af8,
  [RuneQuality.Orange]: 0xc85514,
};

interface RuneOffer {
  runeData: RuneRow;
  /** Buys the rune. */
  func: () => void;
  /** Id of the rune's table row in the shop. */
  configId: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    TowerRuneShopInfo: RuneOffer;
  }
}

/** A rune that is for sale. */
export class TowerRuneShopInfo extends PopupPanel<RuneOffer> {
  static override readonly className: string = 'TowerRuneShopInfo';
  protected override readonly panel = PanelConfigs.TowerRuneShopInfo;

  private _offer!: RuneOffer;

  protected override fill(offer: RuneOffer): void {
    this._offer = offer;
    const { id, quality } = offer.runeData;
    drawRune(this, offer.runeData, `<b>${wordsOf(id, 1, '#e85e22', '#3a3939')}</b>`);
    this.$('_name', Label)!.color = names[quality];
    const row = this._row;
    if (row) this.$('_btBuy', PriceButton)!.offer = { item: row.costType, num: row.costNum };
  }

  private get _row() {
    return TowerGameMgr.INST.towerShopConfigs.find(({ id }) => id === this._offer.configId);
  }

  _onBtBuy(): void {
    const row = this._row;
    if (!row || this.isClosing || !hasShards(row.costType, row.costNum)) return;
    this._offer.func();
    this.closeWindow();
  }
  _onBtCompose(): void {
    RuneMgr.INST.jumpToRuneOperate(RuneOperateSelectType.levelup);
    this.closeWindow();
  }
}
