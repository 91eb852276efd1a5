import { type Node, once, type Touch } from '#engine';
import type { Held } from '#src/battle/prepare/PrepareState';
import type { Leap } from '#src/battle/prepare/sunshineAnis';
import { drawArrow } from '#src/battle/prepare/tips';
import type { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import { talentSaveOf } from '#src/battle/talents/roomSaves';
import type { Plant } from '#src/battle/units/Plant';
import { TalentType } from '#src/enums/talents';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PVPMgr } from '../PVPMgr';
import { GamePlay_Room } from './GamePlay_Room';
import type { PlayerList } from './PlayerList';
import type { TalentButton } from './TalentButton';

/** Seconds until a unit surely has the strength that a talent gives for its purchase. */
const GIFT = 2;

const FROM_LIVES: Leap = { out: { x: 0, y: -200 }, drift: { x: 0, y: 50 }, flight: 0.81 };

/** A preparation in which the player's talent is used: at once, on a unit, or after a choice. */
export abstract class GamePlay_Talent extends GamePlay_Room {
  static override readonly className: string = 'GamePlay_Talent';
  static override readonly settings: readonly string[] = ['playList', 'talent'];

  playList!: PlayerList;
  talent!: TalentButton;
  protected readonly _mgr = PVPMgr.Inst;
  /** Carries out the use of the talent of which the room is just being told; null without one. */
  protected _asked: (() => void) | null = null;

  override onLoad(): void {
    super.onLoad();
    this.talent.onUse = (talent) => this._useTalent(talent);
  }

  override addEvn(): void {
    super.addEvn();
    vq_common.event.on('EVT_PLATFORM_ONHIDE', this, this._onHidden);
  }

  override getTalentNode(): Node {
    return this.talent.node;
  }
  override onSkillOver(skill: { time: number; data: unknown }): void {
    super.onSkillOver(skill);
    this.talent.draw();
    const { talent } = this.talent;
    if (talent?.countsOn && !talent.isActive) this.scheduleOnce(this._tellAll, GIFT);
  }
  /**
   * Tells the row as it stands, and what the talent has counted: a reloaded page goes on with what the room knows. Talents
   * with a button are told before each use instead.
   */
  protected _tellAll(): void {
    const { talent } = this.talent;
    if (this._isClickStart) return;
    this._tellStanding();
    if (talent && !talent.isActive) void this._mgr.tellTalent(talentSaveOf(talent), true);
  }
  /** The page may be closing, or the room go on without it: what is still on its way to the row comes at once. */
  private _onHidden(): void {
    const { gameMgr } = gg;
    const { talent } = this.talent;
    // The room may know of the use already: a player who came back would have paid for nothing.
    this._asked?.();
    gameMgr.finishPreparation(this._isClickStart);
    if (this._isClickStart) {
      if (!gameMgr.battle.getIsOnFight()) this._mgr.endLast(talent ? talentSaveOf(talent) : undefined);
      return;
    }
    // Before the preparation has begun, the room has the row as it is, and a page that still loads has none.
    if (gameMgr.isPreparationDue || !gameMgr.battle.getIsOnBeiZhan()) return;
    this._mgr.tellLast(talent && talentSaveOf(talent));
    // If the page stays, an earlier report may still be on its way, and arrive after that.
    this._tellAll();
  }

  /** Sunshine that is paid for with lives comes from the player's own head, as a single drop. */
  override playTalentSonAni(leaps: readonly Leap[], from: Node): void {
    const { ownLives } = this.playList;
    if (this.talent.talent?.id !== TalentType.xiShengZhe || !ownLives) {
      super.playTalentSonAni(leaps, from);
      return;
    }
    this.screen.sparkle(ownLives, 'bloodedEff', 0.6);
    super.playTalentSonAni([FROM_LIVES], ownLives);
  }

  private _useTalent(talent: RoomTalent): void {
    if (this._isClickStart || !talent.isActive) return;
    if (talent.id === TalentType.juJiZhiWang) {
      this._chooseTarget();
      return;
    }
    if (talent.id === TalentType.zhiWuDaJiSi) {
      this.talent.use();
      if (talent.state.count > 0) this.talent.lightUp();
      this._tellSwitch(talent.state.count);
      return;
    }
    const choices = talent.choices();
    if (!choices) {
      void this._work(talent);
      return;
    }
    const refusal = talent.refusal();
    this.hideAll();
    if (refusal !== null) gg.tzUtils.showToast(refusal);
    else {
      this.talent.isArmed = true;
      this.talent.lightUp();
      this._pointAt(choices);
    }
  }

  /** Shows an arrow above each of these units, and above no others. */
  private _pointAt(units: readonly Plant[]): void {
    const places = units.map(({ place }) => place);
    for (const [place, cell] of this.buyedNode.children.entries()) drawArrow(cell, places.includes(place));
  }

  /** Uses the talent. The room is told first: the player mustn't pay for a use that the room doesn't know of. */
  private async _work(talent: RoomTalent, unit?: Plant): Promise<void> {
    const save = talentSaveOf(talent);
    const refusal = talent.refusal(unit);
    const tell = () => this._mgr.tellTalent({ ...save, useCount: save.useCount + 1 });
    if (refusal !== null) {
      gg.tzUtils.showToast(refusal);
      return;
    }
    const use = once(() => this._use(talent, unit), this);
    this._asked = use;
    const isHeard = await gg.tzUtils.blockForAnswer(tell);
    this._asked = null;
    if (isHeard) use();
    else gg.tzUtils.showToast('网络异常!');
  }
  private _use(talent: RoomTalent, unit?: Plant): void {
    if (this._isClickStart) return;
    this.talent.use(unit, () => {
      if (!this.isValid) return;
      this.screen.drawRow();
      this._tellStanding();
      this.talent.draw();
    });
    // The plants that this talent orders come with a new shop.
    if (talent.id === TalentType.fuZhiZhe) {
      this.hideAll();
      this._exchange(gg.gameMgr.battle.left.renewShop(false));
    }
    this.playList.draw();
  }

  /** Reports whether the player has switched on the high priest, who doesn't act otherwise. */
  private _tellSwitch(isOn: number): void {
    gg.tzUtils.showToast(isOn ? '已开启' : '已关闭');
    void this._mgr.setTalentOtherData(TalentType.zhiWuDaJiSi, isOn, true);
  }
  /** Lets the player choose the sniper's target. */
  protected _chooseTarget(): void {
    const { talent } = this.talent;
    const chosen = (): void => {
      if (this.isValid) this.talent.draw();
    };
    if (talent) ViewMgr.Inst.showResViewWindow(PanelConfigs.JuJiZhiWangChoose, null, { talent, chosen }, false);
  }

  private _pick(place: number): void {
    const { talent } = this.talent;
    const unit = gg.gameMgr.battle.left.getBuyedItemData(place);
    this.hideAll();
    if (unit && talent?.choices()?.includes(unit)) void this._work(talent, unit);
  }
  override onSelfItemTap(place: number): void {
    if (this.talent.isArmed) this._pick(place);
    else super.onSelfItemTap(place);
  }
  /** A unit that is dragged onto the talent's button is chosen for the talent, too, as long as that has a use left. */
  override onSelfItemTouchEnd(held: Held, at: number, isTap: boolean, touch: Touch): void {
    if (!isTap && this.talent.talent?.isReady && this.talent.isBelow(touch)) this._pick(held.place);
    super.onSelfItemTouchEnd(held, at, isTap, touch);
  }
  override hideAll(): void {
    if (this.talent.isArmed) {
      this.talent.isArmed = false;
      this._pointAt([]);
      this.talent.draw();
    }
    this.talent.hideInfo();
    super.hideAll();
  }
}
