import { type ClickEvent, services } from '#engine';
import { drawOffer } from '#src/battle/cards/drawOffer';
import { Blessings } from '#src/battle/run/Blessings';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { buff_Config } from '#src/tables/configs';
import type { BuffRow } from '#src/tables/rows/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { CARD_SIZE, showBlessing } from './blessingCard';

export interface BuffViewData {
  /** For the debug tools: these blessings instead of drawn ones. */
  debugData?: readonly number[];
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    buffView: BuffViewData | undefined;
  }
}

const GAP = 56;

const report = (id: number, facts?: string): void =>
  vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), facts);

/** Two blessings for the run: the player takes one of them. */
export class BuffView extends PopupPanel<BuffViewData | undefined> {
  static override readonly className: string = 'BuffView';

  protected override readonly panel = PanelConfigs.buffView;
  private _offer: readonly BuffRow[] = [];

  protected override fill(data?: BuffViewData): void {
    const rows = buff_Config.GetDataList();
    const debug = platform.isOpenServerSave ? undefined : data?.debugData;
    const waiting = debug ?? gg.userMgr.buffCardArr;
    this._offer = rows.filter(({ buffid }) => waiting.includes(buffid));
    if (this._offer.length === 0) this._draw(false);
    if (this._offer.length === 0) {
      this.closeWindow();
      return;
    }
    gg.audioMgr?.playEffect('main/buffCardShow');
    this.$('_btRefresh')!.active = !gg.userMgr.isBuffCardRedrawn;
    this._showOffer();
    report(ReportDef.P2111, JSON.stringify(gg.userMgr.buffCardArr));
  }

  private _draw(isAgain: boolean): void {
    const unlocked = Blessings.Inst.getUnlockBuffCard();
    this._offer = drawOffer(unlocked, gg.gameMgr.battle.buffCards, this._offer, services.random);
    // An only blessing isn't kept for a reload: there may be more to choose from by then.
    gg.userMgr.buffCardArr = unlocked.length > 1 ? this._offer.map(({ buffid }) => buffid) : [];
    gg.userMgr.isBuffCardRedrawn = isAgain;
  }

  /** The blessings on offer stand side by side. */
  private _showOffer(): void {
    const cards = [this.$('_btPick#0')!, this.$('_btPick#1')!];
    for (const [i, card] of cards.entries()) {
      const row = this._offer[i];
      card.active = !!row;
      card.x = (i - (this._offer.length - 1) / 2) * (CARD_SIZE[0] + GAP);
      if (row) showBlessing(card, row);
    }
  }

  /** Offers two other blessings; works only once, also for players who come back to the run. */
  _onBtRefresh(): void {
    if (this.isClosing || this.isGrowing) return;
    this.$('_btRefresh')!.active = false;
    this._draw(true);
    this._showOffer();
    gg.audioMgr?.playEffect('main/buffCardRefresh');
    report(ReportDef.P2113, JSON.stringify(gg.userMgr.buffCardArr));
  }

  /** A tap that was meant for the board doesn't choose: while the window grows, taps don't count. */
  _onBtPick(_event: ClickEvent, place: string): void {
    const row = this._offer[Number(place)];
    if (!row || this.isClosing || this.isGrowing) return;
    gg.userMgr.isSelectBuffCard = true;
    gg.gameMgr.battle.buffCards.addBuff(row.buffid);
    gg.userMgr.buffCardArr = [];
    this._tell(row);
    this.closeWindow();
    gg.tzUtils.showToast(`已获得${row.buffname}`);
    gg.audioMgr?.playEffect('main/buffCardSelect');
  }

  private _tell({ buffid, buffname, rare }: BuffRow): void {
    const facts = {
      blessing_id: buffid,
      blessing_name: buffname,
      blessing_rarity: String(rare),
      num_refresh: Number(gg.userMgr.isBuffCardRedrawn),
      is_blessing_offered: true,
    };
    gg.gameMgr.setTDData(facts, 'blessing_info');
    report(ReportDef.P2112, String(buffid));
  }
}
