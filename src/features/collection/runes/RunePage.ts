import { type ClickEvent, RichText, VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { succeeds } from '#src/network/requests/succeeds';
import { RuneMgr, RuneOperateSelectType } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isFree, type OwnedRune, runeSlots } from '#src/tables/rows/runes';
import type { CardConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList, setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { fillRune } from './runeCell';
import { nameOf, runesFor, strengthOf, wordsOf } from './runeFacts';

/** The runes of one plant: its three slots, and what the player has for them. */
export class RunePage extends BaseClass {
  static override readonly className: string = 'RunePage';

  private _plant: CardConfigRow | null = null;
  private _slot = 1;
  /** The rune that is looked at. */
  private _chosen: number | null = null;

  override onEnable(): void {
    gg.eventManager.on('runeRedPoint', this._draw, this);
    this._draw();
  }
  override onDisable(): void {
    gg.eventManager.offTarget(this);
  }

  /** Opens the first empty slot that the player has a rune for. */
  setPlant(plant: CardConfigRow): void {
    if (plant.id !== this._plant?.id) {
      this._plant = plant;
      const free = runeSlots.find((slot) => !this._wornIn(slot) && this._fitting(slot).length > 0);
      this._openSlot(free ?? 1);
    } else this._draw();
  }

  private _wornIn(slot: number): OwnedRune | null {
    return RuneMgr.INST.wornBy(this._plant?.id ?? 0, slot)[0] ?? null;
  }

  private _fitting(slot: number): OwnedRune[] {
    const own = this._plant && gg.userMgr.getOwnPlant(this._plant.id);
    return own ? runesFor(this._plant!, own.level, slot) : [];
  }

  private _openSlot(slot: number): void {
    this._slot = slot;
    this._chosen = this._wornIn(slot)?.incrementId ?? this._fitting(slot)[0]?.incrementId ?? null;
    this._draw();
  }

  private _draw(): void {
    if (!this._plant || !this.node.activeInTree) return;
    for (const slot of runeSlots) {
      const cell = this.$(`_btSlot#${slot}`)!.needComponent(BaseClass);
      fillRune(cell, this._wornIn(slot), slot === this._slot);
      this.node.need(`slot${slot}/red`).active = RuneMgr.INST.checkRedPoint(this._plant.id, slot);
    }
    const fitting = this._fitting(this._slot);
    fillList(this.$('_runes', VirtualList), fitting, (cell, rune) =>
      fillRune(cell, rune, rune.incrementId === this._chosen),
    );
    const isOwned = !!gg.userMgr.getOwnPlant(this._plant.id);
    setText(this.$('_note'), fitting.length > 0 ? '' : isOwned ? '没有可佩戴的符文' : '获得精灵后才能佩戴符文');
    this._drawChosen();
  }

  private _drawChosen(): void {
    const rune = this._chosen === null ? null : RuneMgr.INST.getRuneByIncrementId(this._chosen);
    this.$('_facts')!.active = !!rune;
    if (!rune) return;
    const { att, hp } = strengthOf(rune.id, rune.level);
    setText(this.$('_name'), `${nameOf(rune)} Lv${rune.level}`);
    setText(this.$('_strength'), `攻击+${att}  生命+${hp}`);
    this.$('_words', RichText)!.text = wordsOf(rune.id, rune.level);
    setText(this.$('_btWear'), isFree(rune) ? '佩戴' : '卸下');
    this.$('_btUpgrade')!.need('red').active =
      !isFree(rune) && RuneMgr.INST.checkLevelUpByCardID(this._plant!.id, this._slot);
  }

  _onBtSlot(_event: ClickEvent, slot: string): void {
    this._openSlot(Number(slot));
  }

  _onBtRune({ target }: ClickEvent): void {
    this._chosen = this.getJs(target, 0)?.getData<OwnedRune>()?.incrementId ?? null;
    this._draw();
  }

  /** Puts the chosen rune into the slot. One that sits there is taken off first. */
  async _onBtWear(): Promise<void> {
    const rune = this._chosen === null ? null : RuneMgr.INST.getRuneByIncrementId(this._chosen);
    const worn = this._wornIn(this._slot);
    if (!rune || !this._plant) return;
    const { id } = this._plant;
    const slot = this._slot;
    const isOff =
      !worn || (await succeeds((done, fail) => RuneMgr.INST.requestUnload(id, worn.incrementId, done, fail)));
    if (isOff && rune !== worn)
      await succeeds((done, fail) => RuneMgr.INST.requestMosaic(id, rune.incrementId, slot, done, fail));
    if (this.isValid) this._draw();
  }

  _onBtUpgrade(): void {
    RuneMgr.INST.jumpToRuneOperate(RuneOperateSelectType.levelup, this._chosen ?? undefined);
  }
  _onBtBreak(): void {
    RuneMgr.INST.jumpToRuneOperate(RuneOperateSelectType.consume);
  }
  _onBtRuneRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.rune });
  }
}
