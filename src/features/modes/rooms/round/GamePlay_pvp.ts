import type { ClickEvent, Label, Node, Touch } from '#engine';
import { GamePlay_Server } from '#src/battle/prepare/GamePlay_Server';
import type { Held } from '#src/battle/prepare/PrepareState';
import { giveTalent } from '#src/battle/talents/matchTalents';
import type { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import { roomTalent, talentSaveOf } from '#src/battle/talents/roomSaves';
import type { Plant } from '#src/battle/units/Plant';
import { type FoodType, SkillTime } from '#src/enums/skill';
import { TalentType } from '#src/enums/talents';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeatState } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PVPMgr } from '../PVPMgr';
import type { PVPData } from '../PvpState';
import type { PlayerList } from './PlayerList';
import type { RoomGuide } from './RoomGuide';
import type { TalentButton } from './TalentButton';

/** The preparation ends so many seconds before the room's patience does. */
const AHEAD = 3;
const ROUND_X = 290;
/** The last seconds are counted aloud. */
const LAST = 5;
/** Between two signs of life, and two looks at a room in which others still fight. */
const BEAT = 3;
/** After the last skill of a deed. */
const SETTLE = 0.5;
/** Counted from 0. */
const reachedRounds: Readonly<Record<number, number>> = {
  2: ReportDef.PvpRoud1OK,
  3: ReportDef.PvpRoud2OK,
  6: ReportDef.PvpRoud3OK,
};

interface Places {
  s_index?: number;
  t_index?: number;
  plantId?: number;
  fromShop?: boolean;
  sellIndex?: number;
  index_eat?: number;
  index_self?: number;
}

/** The preparation in a ranked room. The room decides when it ends, and what comes of its fights. */
export class GamePlay_pvp extends GamePlay_Server {
  static override readonly className: string = 'GamePlay_pvp';
  static override readonly settings: readonly string[] = ['playList', 'talent', 'countDown', 'guide'];

  playList!: PlayerList;
  talent!: TalentButton;
  countDown!: Label;
  guide!: RoomGuide;

  override needCheckWindowOb: Record<string, boolean>[] = [{ unLockPlant: true }];
  private _beats = 0;
  private _isNoRoom = false;
  private _isAnnounced = true;
  /** The talent waits for the unit that it is to work on. */
  private _isPicking = false;
  private _mgr = PVPMgr.Inst;

  override onLoad(): void {
    super.onLoad();
    this.talent.onUse = (talent) => this._useTalent(talent);
    for (const name of ['leftBtn', 'watchPreNode', 'buffCards']) this.mainNode.need(name).active = false;
    // The players stand in its place.
    this.mainNode.need('top/roundNum').x = ROUND_X;
  }

  override addEvn(): void {
    super.addEvn();
    const { eventManager } = gg;
    eventManager.on('PVP_CloseGameView_pvp', this.onResultClose, this);
    eventManager.on('PVP_SKILLTIMEOVER', this.onSkillOver, this);
  }

  override getGameFightUrl(): string {
    return prefabs.game_pvp;
  }
  override getTalentNode(): Node {
    return this.talent.node;
  }

  // The board

  protected override takeRound(): void {
    const { myPVPData: own, memory, userRoundInfo } = this._mgr;
    const { gameMgr } = gg;
    if (!own) return;
    gameMgr.subLifeNum(gameMgr.getLifeNum() - own.remainHp);
    this.takeKept({ row: userRoundInfo, sunshine: own.sunshine, bonuses: memory });
    this._bringTalent(own);
    this.drawRound();
  }

  private _bringTalent({ arenaTalentIds, currentRoundId, lastRoundUserId }: PVPData): void {
    const [id = 0] = arenaTalentIds;
    const { memory } = this._mgr;
    const opponent = this._mgr.getPvpDataByID(lastRoundUserId);
    const copies = opponent?.lastBattleRoundList.flatMap((unit) => unit?.id ?? []) ?? [];
    const known = {
      ...(id === TalentType.fuZhiZhe && { facts: copies }),
      ...(id === TalentType.feiLiaoZhiZaoShang && { facts: memory?.lastDeadPlantId ?? [] }),
      ...(id === TalentType.zhiWuDaJiSi && { count: memory?.plantHighPriestSwitch ?? 0 }),
    };
    giveTalent(gg.gameMgr.battle, true, roomTalent(id, currentRoundId, memory?.clientOtherData, known));
    this.talent.draw();
  }

  override refreshRoundUI(): void {
    super.refreshRoundUI();
    this.playList.draw(false);
  }
  override refreshMainTop(change = 0): void {
    super.refreshMainTop(change);
    this.playList.draw(false);
  }

  // Round by round

  override onFristEnterShow(): void {
    gg.gameMgr.setOpenAniOver(true);
    this.schedule(this._tick, 1, { ignoreSpeed: true });
    this._mgr.reportRoom(ReportDef.ReportPvp101);
    this._goOn();
  }

  /** With whatever the room is at. */
  private _goOn(): void {
    const { isGameOver, myPVPData } = this._mgr;
    this._tick();
    if (isGameOver) void this._mgr.showGameOverWindow();
    else if (myPVPData?.currentState === SeatState.fighting) void this._toFight(false);
    else this._openRound();
  }

  private _openRound(): void {
    this.playList.draw();
    this._isAnnounced = false;
    const isNew = this.openRound(() => {
      this._tellStanding();
      this._tellTalent();
    });
    if (!isNew) this._isAnnounced = true;
    const id = reachedRounds[gg.gameMgr.getRound()];
    if (isNew && id) vq_common.mpsdk.reportEvent(id);
  }

  /** Nothing more is told of the new round. Also when a window has closed later. */
  override onCheckWindowOver(): void {
    if (this._isAnnounced) return;
    this._isAnnounced = true;
    const begin = (): void => {
      if (!this._isClickStart && this.talent.talent?.id === TalentType.juJiZhiWang) this._chooseTarget();
    };
    if (gg.userMgr.isPvpGuideShow()) {
      begin();
      return;
    }
    gg.userMgr.showPvpGuide();
    this.guide.begin(this.mainNode.need('_btRule'), begin);
  }
  guideClick(): void {
    this.guide.turn();
  }

  /** Once a second, also during fights. */
  private _tick(): void {
    const { isGameOver, pvpFinishPrepareTime: end } = this._mgr;
    const isWaiting = end === null && !this._isClickStart && !isGameOver;
    this._beats = (this._beats + 1) % BEAT;
    if (this._beats === 0) {
      if (isWaiting) void this._look();
      else this._mgr.beat();
    }
    const left = end === null ? 0 : Math.floor((end - vq_common.servertime.now) / 1000) - AHEAD;
    const isCounting = end !== null && !this._isClickStart && !isGameOver;
    this.countDown.text = isCounting ? `${Math.max(0, left)}秒后进入战斗` : isWaiting ? '其他玩家正在战斗' : '';
    this.getStartBtn().active = isCounting && this._mgr.isAlone;
    if (!isCounting) return;
    if (left > 0 && left <= LAST) gg.audioMgr?.playEffect('pvp/pvp_daojishi');
    if (left <= 0) this._endPreparation();
  }

  /** Are the others back from their fights? */
  private async _look(): Promise<void> {
    const { isGameOver } = this._mgr;
    if (!(await this._mgr.look()) || !this.isValid || this._isClickStart) return;
    this.playList.draw();
    if (this._mgr.pvpFinishPrepareTime !== null) this.playList.callPair();
    if (this._mgr.isGameOver && !isGameOver) void this._mgr.showGameOverWindow();
  }

  override onBtStart(): void {
    if (gg.gameMgr.battle.isActionBegin()) gg.tzUtils.showToast('技能进行中，请稍后再试');
    else this._endPreparation();
  }

  private _endPreparation(): void {
    this._letGo();
    for (const panel of [PanelConfigs.pvpRightPreview, PanelConfigs.ruleWindow, PanelConfigs.JuJiZhiWangChoose])
      if (gg.panelRouter.isShow({ panel })) gg.panelRouter.hide({ panel });
    this.onStartClick(false);
    this.guide.end();
  }

  /** All that the row does before its fight is done. */
  override readyEnterGame(): void {
    void this._toFight(true);
  }

  private async _toFight(isPrepared: boolean): Promise<void> {
    this._isClickStart = true;
    this.unschedule(this._tellStanding);
    gg.tzUtils.hideBlock();
    this.wait(true);
    if (isPrepared) await this._mgr.endPreparation(this._talentSave);
    const fight = await this._mgr.fetchFight();
    if (!this.isValid || !this._mgr.roomInfo) return;
    this.wait(false);
    if (fight) this.enterGame();
    else await this._return();
  }

  override showReusltPanel(): void {
    void this._return();
  }

  private async _return(): Promise<void> {
    await this._mgr.leaveFight();
    if (!this.isValid || !this._mgr.roomInfo) return;
    this.showCommonWoterAni(false, () => {
      if (this.isValid) this.plantToMain();
      this.showCommonWoterAni(true, () => {
        if (this.isValid) this._goOn();
      });
    });
  }

  override plantToMain(done?: () => void): void {
    super.plantToMain();
    gg.audioMgr?.playBgm('pvp/pvp_beiZhanBgm');
    done?.();
  }

  // What the room is told

  /** The skills that something has set off are over. */
  onSkillOver({ data, time }: { time: number; data: unknown }): void {
    if (this._isClickStart || !gg.gameMgr.battle.getIsOnBeiZhan()) return;
    const {
      fromShop,
      index_eat,
      index_self,
      plantId = 0,
      s_index = 0,
      sellIndex = 0,
      t_index = 0,
    } = (data ?? {}) as Places;
    const { reports } = this._mgr;
    if (time === SkillTime.Buy || (time === SkillTime.SelfHeCheng && fromShop))
      reports?.tell('room/buyPlant', { plantIndex: t_index, shopIndex: s_index, buyPlantId: plantId });
    else if (time === SkillTime.Sell) reports?.tell('room/sellOutPlant', { plantIndex: sellIndex });
    else if (time === SkillTime.SelfHeChengToDisappear)
      reports?.tell('room/compound', { fromPlantIndex: index_eat ?? 0, toPlantIndex: index_self ?? 0 });
    // Other units may answer.
    else this.scheduleOnce(this._tellStanding, SETTLE, { ignoreSpeed: true });
    this.talent.draw();
  }
  private _tellStanding(): void {
    if (!this._isClickStart) this._mgr.reports?.tell('room/refreshShop', {});
  }

  override changePlantPos(from: number, to: number): boolean {
    const isDone = super.changePlantPos(from, to);
    if (isDone) this._mgr.reports?.tell('room/changePosition', { fromPlantIndex: from, toPlantIndex: to });
    return isDone;
  }
  override onEatFoodOver(_shopPlace: number, plantIndex: number, _isFree: boolean, itemId: FoodType): void {
    this._mgr.reports?.tell('room/useItem', { plantIndex, itemId });
  }
  override plantEatGT(canPlace: number, plantIndex: number): boolean {
    const itemId = gg.gameMgr.battle.left.getGT(canPlace)?.getFoodType();
    const isDone = super.plantEatGT(canPlace, plantIndex);
    if (isDone && itemId) this._mgr.reports?.tell('room/useItem', { plantIndex, itemId });
    return isDone;
  }
  override clickRefresh(): void {
    this.scheduleOnce(this._tellStanding, SETTLE, { ignoreSpeed: true });
  }
  override onSellClick(): boolean {
    const before = gg.gameMgr.getJBNum();
    const isDone = super.onSellClick();
    if (isDone) gg.tzUtils.showToast(`卖出获得${gg.gameMgr.getJBNum() - before}点阳光`);
    return isDone;
  }

  // The talent

  private get _talentSave() {
    const { talent } = this.talent;
    return talent ? talentSaveOf(talent) : undefined;
  }
  private _tellTalent(): void {
    const clientOtherData = this._talentSave;
    if (clientOtherData)
      this._mgr.reports?.tell('room/useArenaTalentV1', { talentIds: [clientOtherData.id ?? 0], clientOtherData });
  }

  private _useTalent(talent: RoomTalent): void {
    if (this._isClickStart) return;
    if (talent.id === TalentType.juJiZhiWang) {
      this._chooseTarget();
      return;
    }
    const choices = talent.choices();
    if (!choices) {
      this._work();
      return;
    }
    const refusal = talent.refusal();
    this.hideAll();
    if (refusal !== null) gg.tzUtils.showToast(refusal);
    else {
      this._isPicking = true;
      this.showSelfBuyFlag((place) => choices.some((unit) => unit.place === place));
    }
  }

  private _work(unit?: Plant): void {
    const id = this.talent.talent?.id;
    const refusal = this.talent.use(unit, () => {
      if (!this.isValid) return;
      this.screen.drawRow();
      this._tellTalent();
      this.talent.draw();
    });
    if (refusal !== null) return;
    const { left } = gg.gameMgr.battle;
    // What it has ordered comes with a new shop.
    if (id === TalentType.fuZhiZhe) this._exchange(left.renewShop(false));
    if (id === TalentType.zhiWuDaJiSi) void this._mgr.setTalentOtherData(id, this.talent.talent?.state.count ?? 0);
    this.playList.draw(false);
  }

  /** Of the sniper. */
  private _chooseTarget(): void {
    const { talent } = this.talent;
    if (talent && gg.panelRouter.has(PanelConfigs.JuJiZhiWangChoose))
      ViewMgr.Inst.showResViewWindow(PanelConfigs.JuJiZhiWangChoose, null, { talent }, false);
  }

  private _pick(place: number): boolean {
    const unit = gg.gameMgr.battle.left.getBuyedItemData(place);
    const isTaken = !!unit && (this.talent.talent?.choices()?.includes(unit) ?? false);
    this.hideAll();
    if (isTaken) this._work(unit);
    return isTaken;
  }
  override onSelfItemTap(place: number): void {
    if (this._isPicking) this._pick(place);
    else super.onSelfItemTap(place);
  }
  /** A unit that is put on the button is chosen, too. */
  override onSelfItemTouchEnd(held: Held, at: number, isTap: boolean, touch: Touch): void {
    if (!isTap && this.talent.isBelow(touch)) this._pick(held.place);
    super.onSelfItemTouchEnd(held, at, isTap, touch);
  }
  override hideAll(): void {
    this._isPicking = false;
    this.talent.hideInfo();
    super.hideAll();
  }

  // The others, the rules, and the way out

  _onBtHead({ target }: ClickEvent): void {
    const player = target.data as PVPData | undefined;
    if (!player || player === this._mgr.myPVPData || !gg.panelRouter.has(PanelConfigs.pvpRightPreview)) return;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpRightPreview, null, { player });
  }
  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.ruleWindow);
  }

  override onBtnBack(): void {
    if (!this.isCanCLick) return;
    if (this._mgr.isGameOver) void this._mgr.showGameOverWindow();
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpTips);
  }

  /** The player has read his result, or there is no room any more. */
  onResultClose(isNoRoom = false): void {
    if (!this.isCanCLick) return;
    this.isCanCLick = false;
    this._isNoRoom = isNoRoom;
    this.unscheduleAll();
    this.gameFightCom?.resumGame();
    this._mgr.reports?.drop();
    gg.tzUtils.showCommonAni(false, () => this.aniOverBackMain(null, { muteEmitBackMain: true }));
  }
  override backMainContinue(): void {
    void PVPMgr.Inst.enterPVP(false, this._isNoRoom).finally(() => super.backMainContinue());
  }
}
