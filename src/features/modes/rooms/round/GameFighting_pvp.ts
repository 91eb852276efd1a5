import { Particles, tween } from '#engine';
import type { Steps } from '#src/battle/core/steps';
import { GameFighting_Server, type ServerFight } from '#src/battle/fight/GameFighting_Server';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PassState } from '#src/network/messages/passes';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { EmojiClientRow } from '#src/tables/rows/player';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { showPass } from '../../seasons/pass/passMark';
import type { EmojiBar } from '../emojis/EmojiBar';
import type { EmojiBubble } from '../emojis/EmojiBubble';
import { EmojiMgr, PVP_BATTLE_STATE } from '../emojis/EmojiMgr';
import { throwEmoji } from '../emojis/throwEmoji';
import { PVPMgr } from '../PVPMgr';
import type { FightTalent } from './FightTalent';
import { lifeLevel } from './lifeLevels';

const FIRST_MAP = 101;
/** Id of the emoji that is thrown at the other player. */
const THROWN = 9;
/** Seconds between the result and the lives that it has cost. */
const COST_AFTER = 0.8;

/** The fight of a ranked room's round, as the room has computed it. */
export class GameFighting_pvp extends GameFighting_Server {
  static override readonly className: string = 'GameFighting_pvp';
  static override readonly settings: readonly string[] = ['bubbles', 'emojis', 'talents'];

  /** The player's own first. */
  talents!: readonly [FightTalent, FightTalent];
  bubbles!: readonly [EmojiBubble, EmojiBubble];
  emojis!: EmojiBar;

  override onLoad(): void {
    super.onLoad();
    for (const [i, talent] of this.talents.entries()) this._head(i === 0).on('touchStart', talent.describe, talent);
  }

  /**
   * Emojis that come after the fight are neither seen nor heard. One that is still shown ends here: in the next fight,
   * another opponent would answer it.
   */
  override onDisable(): void {
    if (EmojiMgr.inst.stage === this) EmojiMgr.inst.stage = null;
    for (const bubble of this.bubbles) bubble.clear();
    super.onDisable();
  }

  showEmoji(isLeft: boolean, row: EmojiClientRow): Promise<void> {
    const bubble = this.bubbles[isLeft ? 0 : 1];
    // The bubble finds its place at the screen's edge as it appears, and the emoji is thrown from there.
    const over = bubble.show(row);
    if (row.id === THROWN) throwEmoji(row, bubble.node, this._head(!isLeft));
    return over;
  }

  override fightingStart(clip: string | null): void {
    EmojiMgr.inst.stage = this;
    this.emojis.reset();
    super.fightingStart(clip);
  }
  override beginFight(): void {
    EmojiMgr.inst.resetData();
    PVPMgr.Inst.reportRoom(ReportDef.ReportPvp102);
    super.beginFight();
  }
  override *rollDice(): Steps {
    EmojiMgr.inst.initData();
    EmojiMgr.inst.reach(PVP_BATTLE_STATE.FIGHTSTART);
    yield* super.rollDice();
    EmojiMgr.inst.reach(PVP_BATTLE_STATE.FIGHTING);
  }
  override clearTempData(seen: RoundResult): void {
    super.clearTempData(seen);
    EmojiMgr.inst.reach(PVP_BATTLE_STATE.FIGHTOVER);
    vq_common.mpsdk.reportEvent(ReportDef.ReportPvpResult);
  }
  protected override reportCut(isLate: boolean): void {
    vq_common.mpsdk.reportEvent(isLate ? ReportDef.ReportPvpReusltTimeOut : ReportDef.ReportPvpReusltError);
  }

  protected override get shown(): ServerFight {
    const { battlePVPData: other, fight, myPVPData: own, pvpFightTime, selfOnLeft } = PVPMgr.Inst;
    return {
      record: fight!,
      isViewerLeft: selfOnLeft,
      until: pvpFightTime,
      dice: [own?.firstPriority ?? 1, other?.firstPriority ?? 1],
      lives: [own?.remainHp ?? 0, other?.remainHp ?? 0],
    };
  }

  override get chosenMap(): number {
    return gg.userMgr.getPvpCurrUsedMap() || FIRST_MAP;
  }
  override initGameMap(): void {
    void this._layGround(this.chosenMap, `${BundleConfigs.pvp}/prefabs/pvpMap/map${this.chosenMap}`);
  }

  override showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni5(isOpen, done);
  }
  override playFightBgm(): void {
    gg.audioMgr?.playBgm('pvp/pvp_fightBgm');
  }

  protected override drawLives(...lives: [own: number, other: number]): void {
    super.drawLives(...lives);
    for (const [i, name] of ['ownLives', 'otherLives'].entries())
      this.node.need(name).needComponent(BoxSwitch).index = lifeLevel(lives[i]!);
  }

  override endRound(type: RoundResult): number {
    const { WinSun } = gg.gameMgr.getRoundConfig(gg.gameMgr.getRound());
    const bonus = this.node.need('result/under/bonus');
    bonus.active = type === RoundResult.won && WinSun > 0;
    setText(bonus, `下局额外获得${WinSun}点阳光`);
    this._report(type);
    this.settle(type);
    return super.endRound(type);
  }
  override playResultSkeAni(type: RoundResult, loss: number): boolean {
    const isDone = super.playResultSkeAni(type, loss);
    if (type === RoundResult.won) this.node.need('result/under/ribbons').needComponent(Particles).restart();
    if (loss === 0) return isDone;
    const cost = this.node.descendant('cost')!;
    cost.scale = 0;
    this.scheduleOnce(() => {
      gg.audioMgr?.playEffect('pvp/pvp_endFaild');
      tween(cost).to(0.25, { scale: 1 }, 'backOut').start();
    }, COST_AFTER);
    return isDone;
  }

  private _report(type: RoundResult): void {
    const { battlePVPData: other, fight, myPVPData: own, selfOnLeft } = PVPMgr.Inst;
    const losses = [fight?.leftPlayerDeductBlood ?? 0, fight?.rightPlayerDeductBlood ?? 0];
    if (!selfOnLeft) losses.reverse();
    const lives = [own, other].map((player) => Math.max(0, player?.remainHp ?? 0));
    const rows = [true, false].map((isLeft) =>
      JSON.stringify(gg.gameMgr.battle.getAllPlants(isLeft).flatMap((unit) => unit?.getActionPlant() ?? [])),
    );
    const text = [own?.arenaTalentIds[0] ?? 0, ...lives, ...losses, type, ...rows].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.ReportPvp103, ReportDef.reportData1(), text);
  }

  override initHeadInfo(): void {
    const { avatarUrl, nickName } = vq_common.mpsdk.userinfo ?? {};
    const { battlePVPData: other, myPVPData: own } = PVPMgr.Inst;
    showPass(this.node.need('ownPass'), own?.gamePassPayState ?? PassState.none);
    showPass(this.node.need('otherPass'), other?.gamePassPayState ?? PassState.none);
    this.setPlayerInfo(true, { name: nickName, headIcon: avatarUrl, headBox: gg.userMgr.userWearHeadBoxId });
    this.talents[0].show(own?.arenaTalentIds[0] ?? 0);
    this.talents[1].show(other?.arenaTalentIds[0] ?? 0);
    this.setPlayerInfo(false, { name: other?.userNickName, headIcon: other?.userAvatar, headBox: other?.headBox });
  }

  override hideAllInfoWin(): void {
    super.hideAllInfoWin();
    for (const talent of this.talents) talent.hideInfo();
  }

  override onBtnBack(): void {
    if (!this.isGameOver) ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpTips);
  }
}
