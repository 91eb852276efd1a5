import type { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { layBoards } from '#src/battle/core/record/boards';
import { outcomeOf } from '#src/battle/core/record/FightRecord';
import { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { ShownPlayback } from '#src/battle/fight/ShownPlayback';
import type { Lineup } from '#src/battle/units/records';
import { RoundResult } from '#src/enums/RoundResult';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { clone } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type SkippedFight, SkipState } from '#src/network/messages/requests/pve';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { did } from '#src/upper/deeds';
import { PVE_ForeverMgr } from './PVE_ForeverMgr';
import { TreasureBox } from './TreasureBox';

const SPEED = 4;
/** Seconds between a result and the next floor. */
const READING = 2;
const POLL_SECONDS = 2;
const ENDLESS_MAP = 6;

export interface ForeverData {
  /** The row with which the adventure has ended. */
  plants: Lineup;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GameFight_Forever: ForeverData;
  }
}

/** An endless run: the same row fights floor after floor until it fails to win, and begins each of them unchanged. */
export class GameFighting_Forever extends GameFighting_Level {
  static override readonly className: string = 'GameFighting_Forever';

  private _row: Lineup = [];
  /** The computed fight that is being shown. */
  private _skipped: SkippedFight | null = null;
  private _isEnding = false;

  override show({ data, onShowed }: ShowRequest<ForeverData>): void {
    const { gameMgr } = gg;
    this._row = clone(data?.plants ?? []);
    gameMgr.beginEndless(this._row);
    gameMgr.setMatchRightInfo(-1);
    gameMgr.resetGameViewCom(this, gameMgr.getGamePlayCom());
    this.setTempQuickNum(SPEED);
    onShowed();
    if (this.isValid) this._nextFloor();
  }

  /** Starts the next floor, while the curtain is closed. */
  private _nextFloor(): void {
    const { gameMgr } = gg;
    const { battle } = gameMgr;
    const { Inst: skips } = PVE_ForeverMgr;
    const { fightServerData: fight } = skips;
    // The server's fight came late: the player has passed that floor meanwhile.
    if (fight && fight.roundsIndex < this.getCurrntPveEndLessRoundNum()) skips.fightServerData = null;
    // A fight that comes later waits for the next floor.
    this._skipped = skips.fightServerData;
    this._treasure.close();
    this.screen.detach();
    gameMgr.clearTempPlant();
    battle.left.clearAllPlant();
    battle.setRow(clone(this._row), true);
    PVE_ForeverMgr.Inst.createMyPlants();
    this.fightingStart(null);
  }

  override initGameMap(): void {
    this.initBossGameMap(ENDLESS_MAP);
  }

  override playFightBgm(): void {
    gg.audioMgr?.playBgm('pvp/pvp_fightBgm');
  }

  /** Returns the number of the current floor, from 1. */
  getCurrntPveEndLessRoundNum(): number {
    return gg.gameMgr.getPveEndLessRoundNum() + 1;
  }

  override refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `第${this.getCurrntPveEndLessRoundNum()}层`);
  }

  /** The units of a skipped fight stand there before the curtain opens. */
  override async _bring(clip: string | null): Promise<void> {
    const fight = this._skipped;
    if (fight && this.isValid) layBoards(gg.gameMgr.battle, fight.action_list[0], this._sitsLeft(fight));
    await super._bring(clip);
  }

  /** Floors follow each other quickly, so none of them has a start animation. */
  override playBeginSkeAni(): number {
    return 0;
  }

  override showOpenAniOver(): void {
    if (this._skipped) {
      const { roundsIndex } = this._skipped;
      const passed = roundsIndex - this.getCurrntPveEndLessRoundNum();
      if (passed !== 0) gg.gameMgr.reachFloor(roundsIndex - 1);
      if (passed > 0) did('floorWon', passed);
      this.refreshFightRoundUI();
      gg.tzUtils.showToast('已跳至最后一场战斗!');
      PVE_ForeverMgr.Inst.isPlayingServerFight = true;
      this.setTempQuickNum(SPEED);
    }
    this._showButtons(!this._skipped);
    super.showOpenAniOver();
  }

  private _showButtons(areShown: boolean): void {
    // On the last floor there is nothing left to skip.
    const next = this.getCurrntPveEndLessRoundNum() + 1;
    const hasNext = gg.gameMgr.getPveEndlessRobotList()?.some(({ roundsIndex }) => roundsIndex === next) ?? false;
    this._button('passBtn').active = areShown && hasNext && !PVE_ForeverMgr.Inst.fightServerData;
    if (areShown) this.refreshTopBtn();
    else for (const name of ['pauseBtn', 'autoBtn']) this._button(name).active = false;
    this.getQucikBtn().active = areShown;
  }

  override makeFight(battle: Battle): Fight {
    if (!this._skipped) return super.makeFight(battle);
    return new ShownPlayback(battle, this._skipped.action_list, { isViewerLeft: this._sitsLeft(this._skipped) }, this);
  }

  private _sitsLeft({ leftPlayer }: SkippedFight): boolean {
    return leftPlayer === vq_common.mpsdk.openid;
  }

  override clearTempData(type: RoundResult): void {
    // Whatever the rows show, the server has decided.
    super.clearTempData(this._skipped ? outcomeOf(this._skipped, this._sitsLeft(this._skipped)).type : type);
  }

  override playResultSkeAni(type: RoundResult): boolean {
    this.playSuperResult(type, 0);
    this.endAutoNext(type);
    return false;
  }

  /** On to the next floor, or to the end of the run. */
  endAutoNext(type: RoundResult): void {
    const { gameMgr, userMgr } = gg;
    const isLast = this._skipped !== null || type !== RoundResult.won;
    userMgr.reportRound();
    if (type === RoundResult.won) did('floorWon', 1);
    this.scheduleOnce(() => {
      if (type !== RoundResult.won) {
        this._endRun();
        return;
      }
      this._treasure.shine(() => {
        if (isLast || !gameMgr.getForeverRightInfo()) this._endRun();
        else this._climb();
      });
    }, READING);
  }

  private _climb(): void {
    const { tzUtils } = gg;
    this._button('passBtn').active = false;
    void tzUtils.showBlock();
    this.showCommonWoterAni(false, () => {
      if (this.isValid) this._nextFloor();
      else this.showCommonWoterAni(true, () => tzUtils.hideBlock());
    });
  }

  private _endRun(): void {
    if (this._isEnding) return;
    this._isEnding = true;
    void gg.gameMgr.nomalGameShowOver(() => gg.panelRouter.hide({ panel: PanelConfigs.GameFight_Forever }));
  }

  /**
   * Called when a resumed run has no opponent on its next floor. The curtain opens first, since the end of the run may
   * ask the player something.
   */
  override onNobodyThere(): void {
    this.showCommonWoterAni(true, () => this._endRun());
  }

  override onBtnBack(): void {
    if (this.isGameOver || !this.isCanCLick || (!this._skipped && this.refusesToLeave())) return;
    const leave = (): void => {
      if (this.isGameOver) return;
      this._isOver = true;
      // The first floor may still be opening.
      this.callOff();
      this.fight?.stop();
      this.setSpeed(1);
      this._endRun();
    };
    this.askMeanwhile('退出则将判定本场比赛失败，是否退出？', leave, 'left');
  }

  _onClickPass(): void {
    if (this.isGameOver) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    const pass = this._button('passBtn');
    this.askMeanwhile('本局结束时将跳至最后一场比赛，是否跳过？', () =>
      PVE_ForeverMgr.Inst.requestPVE_Forever_Pass(() => {
        if (!this.isValid) return;
        pass.active = false;
        this._poll();
      }),
    );
  }

  private _poll(): void {
    void PVE_ForeverMgr.Inst.requestPVE_Forever_Pass_Result((state) => {
      if (!this.isValid) return;
      if (state === SkipState.underWay) this.scheduleOnce(() => this._poll(), POLL_SECONDS);
      else if (state === SkipState.none && !this._skipped) this._showButtons(true);
      else this._button('passBtn').active = false;
    });
  }

  clickSecretAreaBox(): void {
    gg.audioMgr?.playEffect(SoundConfig.btn);
    this._treasure.turn(this.getCurrntPveEndLessRoundNum());
  }

  private get _treasure(): TreasureBox {
    return this.node.need('mijingbaoxiang').needComponent(TreasureBox);
  }
}
