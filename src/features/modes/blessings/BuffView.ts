import { Button, type ClickEvent, convertPoint, type Node, Particles, services, tween } from '#engine';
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
/** Height from which the presents fall, above the screen. */
const SKY = 560;

const report = (id: number, facts?: string): void =>
  vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), facts);

/** Two presents for the run: the player takes one of them. */
export class BuffView extends PopupPanel<BuffViewData | undefined> {
  static override readonly className: string = 'BuffView';

  protected override readonly panel = PanelConfigs.buffView;
  private _offer: readonly BuffRow[] = [];
  private _isChosen = false;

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
    this.$('_btRefresh')!.active = false;
    for (const [i, slot] of this._slots.entries()) this._unwrap(slot, i);
    report(ReportDef.P2111, JSON.stringify(gg.userMgr.buffCardArr));
  }

  private _draw(isAgain: boolean): void {
    const unlocked = Blessings.Inst.getUnlockBuffCard();
    this._offer = drawOffer(unlocked, gg.gameMgr.battle.buffCards, this._offer, services.random);
    gg.userMgr.buffCardArr = this._offer.map(({ buffid }) => buffid);
    gg.userMgr.isBuffCardRedrawn = isAgain;
  }

  /** One slot for each blessing on offer, side by side. */
  private get _slots(): Node[] {
    const all = [this.$('_slot0')!, this.$('_slot1')!];
    const slots = all.slice(0, this._offer.length);
    for (const slot of all) slot.active = slots.includes(slot);
    for (const [i, slot] of slots.entries()) slot.x = (i - (slots.length - 1) / 2) * (CARD_SIZE[0] + GAP);
    return slots;
  }

  /** A present falls down, shakes, and springs open. */
  private _unwrap(slot: Node, i: number): void {
    const { card, present, sparks } = parts(slot);
    showBlessing(card, this._offer[i]!);
    card.scale = 0;
    present.y = SKY;
    const shake = tween(present).to(0.05, { angle: 9 }).to(0.1, { angle: -9 }).to(0.05, { angle: 0 });
    tween(present)
      .delay(0.2 + 0.15 * i)
      .to(0.3, { y: 0 }, 'quadIn')
      .to(0.07, { scaleX: 1.2, scaleY: 0.75 })
      .to(0.12, { scaleX: 1, scaleY: 1 }, 'backOut')
      .repeat(2, shake)
      .call(() => {
        sparks.restart();
        tween(card)
          .to(0.35, { scale: 1 }, 'backOut')
          .call(() => this._opened(card))
          .start();
      })
      .to(0.15, { scale: 1.6, opacity: 0 }, 'quadOut')
      .start();
  }

  private _opened(card: Node): void {
    card.needComponent(Button).interactable = true;
    const hasOthers = Blessings.Inst.getUnlockBuffCard().length > this._offer.length;
    this.$('_btRefresh')!.active = hasOthers && !this._isChosen && !gg.userMgr.isBuffCardRedrawn;
  }

  /** Offers two other blessings; works only once, also for players who come back to the run. */
  _onBtRefresh(): void {
    if (this._isChosen) return;
    this.$('_btRefresh')!.active = false;
    this._draw(true);
    gg.audioMgr?.playEffect('main/buffCardRefresh');
    report(ReportDef.P2113, JSON.stringify(gg.userMgr.buffCardArr));
    for (const [i, slot] of this._slots.entries()) this._turn(slot, this._offer[i]!);
  }

  private _turn(slot: Node, row: BuffRow): void {
    tween(slot)
      .to(0.14, { scaleX: 0 }, 'sineIn')
      .call(() => showBlessing(parts(slot).card, row))
      .to(0.22, { scaleX: 1 }, 'backOut')
      .start();
  }

  _onBtPick(_event: ClickEvent, place: string): void {
    const row = this._offer[Number(place)];
    if (!row || this._isChosen) return;
    this._isChosen = true;
    gg.userMgr.isSelectBuffCard = true;
    gg.gameMgr.battle.buffCards.addBuff(row.buffid);
    gg.userMgr.buffCardArr = [];
    this._tell(row);
    gg.audioMgr?.playEffect('main/buffCardSelect');
    this._take(Number(place), row);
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

  /** Fades the window out, while the chosen blessing flies to the place in the run where it works. */
  private _take(place: number, { buffid, buffname }: BuffRow): void {
    const slots = this._slots;
    const slot = slots[place]!;
    for (const node of [this.node.need('bg'), this.node.need('light'), this.$('_head')!, this.$('_btRefresh')!])
      tween(node).to(0.3, { opacity: 0 }).start();
    for (const other of slots)
      if (other !== slot) tween(other).to(0.35, { y: -SKY, angle: 12, opacity: 0 }, 'sineIn').start();
    parts(slot).sparks.restart();
    const target = gg.gameMgr.getGamePlayCom()?.blessingPlace(buffid);
    const goal = target?.isValid ? convertPoint(target, slot.parent!) : slot.position;
    tween(slot)
      .to(0.22, { x: 0, y: 20, scale: 1.15 }, 'backOut')
      .delay(0.45)
      .to(0.4, { ...goal, scale: 0.2 }, 'sineIn')
      .to(0.12, { scale: 0 })
      .call(() => {
        gg.tzUtils.showToast(`已获得${buffname}`);
        this.closeWindow();
      })
      .start();
  }
}

const parts = (slot: Node): { card: Node; present: Node; sparks: Particles } => ({
  card: slot.children.find(({ name }) => name.startsWith('_btPick'))!,
  present: slot.need('present'),
  sparks: slot.need('sparks').needComponent(Particles),
});
