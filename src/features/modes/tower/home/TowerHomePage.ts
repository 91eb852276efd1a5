import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { type ClickEvent, Label, VirtualList } from '#engine';
import { isPaid } from '#src/battle/run/Progress';
import { plantTool } from '#src/battle/run/plantTool';
import { type PlantName, plantNameOf } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { DAY, TimeUtils } from '#src/framework/data/TimeUtils';
import { playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { TowerFloorRow } from '#src/tables/server/index';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setLiving } from '#src/ui/cells/livingPlants';
import { getPlantIconPath } from '#src/ui/cells/picturePaths';
import { fillList, setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { goShop } from '#src/ui/popups/ways/jumps';
import { BookType, ShopType } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { TowerGameMgr } from '../TowerGameMgr';
import { bossStrength } from './bossStrength';
import { Storey } from './storey';

const POPPED = 'MotaBookAutoPopTime';
/** Number of plants that stand before the next boss. */
const WAITING = 4;
/** Where the caption of the start button stands while the button also names its cost. */
const ABOVE_COST = 13;
const WAIT = '数据获取中,请稍候或重新进入此界面';

/** The tower from outside: its bosses, what they bring, and the way in. */
export class TowerHomePage extends PagePanel {
  static override readonly className: string = 'TowerHomePage';
  protected override readonly panel = PanelConfigs.towerHomePage;

  private _mgr = TowerGameMgr.INST;
  /** The big level that is shown, from 1. */
  private _level = 1;

  protected override async fill(): Promise<void> {
    const { audioMgr, eventManager } = gg;
    eventManager.on('onTeamChange', this._teamChanged, this);
    eventManager.on('towerReset', this.exitHomePage, this);
    eventManager.on('OnUpdateRedPot', this._askRedPoints, this);
    eventManager.on('towerPassRewardsNotReceived', this._askRedPoints, this);
    eventManager.on('TransskyUpdate', this._initUI, this);
    audioMgr?.playBgm('tower/towerMain');
    this.$('_btClear')!.active = !platform.isOpenServerSave;
    this._drawTeam();
    this._drawStart();
    this.$('_btBaodian')!.active = vq_common.config.getUms_IOS_PayOpen();
    // Another device may have climbed, and yesterday's gift is gone.
    this._mgr._homeTime = 0;
    const drawn = this._initUI();
    void this._offerPass(drawn);
    await drawn;
  }

  private async _initUI(): Promise<void> {
    void this._askRedPoints();
    const isThere = await this._mgr.requestHomePage();
    if (!this.isValid) return;
    if (!isThere) {
      askLater(this._initUI, this);
      return;
    }
    this._initTower();
    this.$('_clock')!.active = !this._mgr.isCloseTower();
    this.unschedule(this._tick);
    this.schedule(this._tick, 1, { ignoreSpeed: true });
    this._tick();
  }

  // The tower

  private _initTower(): void {
    const tower = this._mgr;
    tower.clearTowerGameData(false);
    tower.initChoosePlantData(tower.getHelpPlantId(), true);
    this._level = tower.ownLevel;
    this._drawStoreys();
    const above = Math.max(0, tower.levelCount - this._level - 1);
    this.$('_tower', VirtualList)!.scrollToRow(above);
    this._drawLevel();
    this._drawHelper();
    this._drawStart();
  }

  /** Names the stamina cost, unless there is a climb to go on with, which is paid for. */
  private _drawStart(): void {
    const { gameMgr } = gg;
    const isFree = isPaid(gameMgr.keptProgress(GAMEMODE.tower)) && !this._mgr.isLeftBehind();
    this.$('_btStart')!.need('label').y = isFree ? 0 : ABOVE_COST;
    setText(this.$('_cost'), isFree ? '' : `体力-${gameMgr.checkProUnlock(ProStuck.Tower).costTl}`);
  }

  /** Draws the big levels, the highest on top. */
  private _drawStoreys(): void {
    const tower = this._mgr;
    const own = tower.ownLevel;
    const isAllOver = tower.towerIsAllOver();
    const levels = Array.from({ length: tower.levelCount }, (_, i) => tower.levelCount - i);
    fillList(this.$('_tower', VirtualList), levels, (cell, level) => {
      const state = isAllOver || level < own ? Storey.won : level === own ? Storey.here : Storey.ahead;
      setText(cell.$('_floor'), level);
      for (const part of ['_wall', '_frame', '_door', '_ledge', '_number']) cell.$(part, BoxSwitch)!.index = state;
      cell.$('_lock')!.active = state === Storey.ahead;
      cell.$('_won')!.active = state === Storey.won;
      for (const part of ['_here', '_team', '_boss']) cell.$(part)!.active = state === Storey.here;
      cell.$('_roof')!.active = level === tower.levelCount;
      cell.$('_chosen')!.active = level === this._level;
      if (state !== Storey.here) return;
      loadIconSprite(cell.$('_boss')!, this._headOf(tower.getNextBossConfig(level)));
      for (const [i, place] of cell.$('_team')!.children.entries()) {
        const plant = this._team[i];
        place.active = plant !== undefined;
        if (plant !== undefined) loadIconSprite(place.need('plant'), getPlantIconPath(plant));
      }
    });
  }

  /** The best plants that the player can bring. */
  private get _team(): number[] {
    const { userMgr } = gg;
    const team = userMgr.getTeamData(userMgr.getCurrTeamIndex(GAMEMODE.tower) ?? 1);
    return team.filter((id) => id > 0).slice(-WAITING);
  }

  private _headOf(row?: TowerFloorRow): string {
    return gg.gameMgr.getPlantPicPath2(Number(row?.team), EIconPic.plant_head) ?? '';
  }

  _onBtStorey({ target }: ClickEvent): void {
    const level = this.getJs(target)?.getData<number>();
    if (!level) return;
    this._level = level;
    this._drawStoreys();
    this._drawLevel();
    playAnimalWindowOpen(this.$('_bossWindow')!);
  }

  /** Shows the boss of the chosen level, and its rewards. */
  private _drawLevel(): void {
    const tower = this._mgr;
    const row = tower.getNextBossConfig(this._level);
    const award = tower.getLevelRewardConfig(this._level);
    setTitle(this.$('_title')!.need('title').needComponent(Label), `${this._level}层`);
    const isFirst = !!award && !tower.towerHomePageData?.getFirstRewardIds.includes(award.id);
    setText(this.$('_rewardCaption'), isFirst ? '首通奖励' : '通关奖励');
    const rewards = award
      ? isFirst
        ? [...award.firstReward, ...award.reward1]
        : [...award.reward, ...award.reward2]
      : [];
    fillRewards(this.$('_rewards', CustomList), rewards);
    if (!row) return;
    const boss = Number(row.team);
    const tool = plantTool();
    const card = tool.getCfg(boss);
    const isWon = this._level < tower.ownLevel || tower.towerIsAllOver();
    this.$('_beaten')!.active = isWon;
    if (!card) return;
    const { att, hp } = bossStrength(boss, row);
    setText(this.$('_bossName'), card.cardName ?? '');
    setText(this.$('_att'), att);
    setText(this.$('_hp'), hp);
    const skills = (tool.getSkillInfoCfg(card)?.Information ?? '').split('|').filter(Boolean);
    this.$('_skills', CustomList)!.setList(skills, (_cell, skill, _i, chip) => setText(chip, skill));
    const holder = this.$('_guard')!;
    loadDragonData(unitSkeleton(plantNameOf(boss) as PlantName), (data) => {
      if (data && holder.isValid && boss === Number(tower.getNextBossConfig(this._level)?.team))
        setLiving(holder, data).play('idle', 0);
    });
  }

  private _teamChanged(): void {
    this._drawTeam();
    this._drawStoreys();
  }
  private _drawTeam(): void {
    const index = gg.userMgr.getCurrTeamIndex(GAMEMODE.tower) ?? 1;
    setText(this.$('_btTeam'), gg.userMgr.getTeamName(index) ?? '');
  }
  private _drawHelper(): void {
    const helper = this._mgr.getTowerHelpPlantCfg(this._mgr.getTowerSavePlantAction() ?? 0);
    const picture = helper && gg.gameMgr.getPlantPicPath2(helper.SkillID, EIconPic.plant_head);
    loadIconSprite(this.$('_btHelper')!.need('icon'), picture ?? 'resComm/textures/symbol/heart');
  }

  private _tick(): void {
    if (this._mgr.isCloseTower()) return;
    const { offTime } = this._mgr.getTowerTimeOut();
    setText(this.$('_countDown'), TimeUtils.getDHM(Math.max(0, offTime)));
    if (offTime > 0) return;
    this.unschedule(this._tick);
    this._mgr.clearTowerGameData(true);
    this.exitHomePage();
  }

  // Red points, and the offer of the pass

  private async _askRedPoints(): Promise<void> {
    const reply = await lookUp('userInfo/getRedPointDataV1', {});
    if (!this.isValid) return;
    if (!reply) {
      askLater(this._askRedPoints, this);
      return;
    }
    const { towerDayFreeNotReceived, towerPassRewardsNotReceived, towerPassTaskRewardsNotReceived } = reply.data;
    this.$('_btBaodian')!.need('red').active = !!towerPassRewardsNotReceived || !!towerPassTaskRewardsNotReceived;
    this.$('_btShop')!.need('red').active = !!towerDayFreeNotReceived;
  }

  /** Offers the pass once a day to a player who hasn't bought it, unless the page closes at once, as in a new week. */
  private async _offerPass(drawn: Promise<void>): Promise<void> {
    const [isThere] = await Promise.all([this._mgr.getTowerPassHomeData(), drawn]);
    const { now } = vq_common.servertime;
    const isDue = now - Number(gg.storage.getItem(POPPED)) >= DAY;
    if (!isThere || !this.isValid || this.isClosing || this._mgr.towerBookIsBuy() || !isDue) return;
    gg.storage.setItem(POPPED, String(now));
    ViewMgr.Inst.showResViewWindow(PanelConfigs.MotaBookTc);
  }

  // Buttons

  _onBtStart(): void {
    const tower = this._mgr;
    const { gameMgr, tzUtils } = gg;
    if (!tower.towerHomePageData || !tower.tables || !tower.motaBookHomeData) tzUtils.showToast(WAIT);
    else if (tower.getTowerTimeOut().isOut && !tower.isCloseTower()) tzUtils.showToast('挑战结束');
    else if (tower.towerIsAllOver()) tzUtils.showToast('已通关');
    else {
      gameMgr.setGameMode(GAMEMODE.tower);
      if (tower.isLeftBehind()) tower.clearTowerGameData(true);
      ViewMgr.Inst.goGame(() => gg.panelRouter.hide({ panel: PanelConfigs.towerHomePage }));
    }
  }

  _onBtTeam(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.tower);
  }
  _onBtHelper(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.AssistInFightingPlants, null, { isShowUp: false });
  }
  _onBtBoss(): void {
    const targetRobotData = this._mgr.getNextBossConfig(this._level);
    const awardConfig = this._mgr.getLevelRewardConfig(this._level);
    if (targetRobotData && awardConfig)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.towerBossMessage, null, { targetRobotData, awardConfig });
  }

  _onBtSweep(): void {
    const tower = this._mgr;
    const { isSweep, sweepLayers = 0 } = tower.towerHomePageData ?? {};
    const { tzUtils } = gg;
    const startAfresh = (): void => {
      if (this.isValid) this._initTower();
    };
    if (!tower.towerHomePageData) tzUtils.showToast(WAIT);
    else if (isSweep) tzUtils.showToast('已扫荡！');
    else if (sweepLayers === 0) tzUtils.showToast('无法扫荡，请查看扫荡规则');
    else if (tower.getTowerFloor(true) >= sweepLayers) tzUtils.showToast('当前已通关最大扫荡层数，无法扫荡');
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.quickWipe, null, { swept: startAfresh }, true, startAfresh);
  }

  _onBtRank(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.leaderboards, null, { rankType: RankType.TOWER });
  }
  _onBtRankReward(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.towerRankTip);
  }
  _onBtMark(): void {
    if (!this._mgr.tables) gg.tzUtils.showToast(WAIT);
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.towerMark);
  }
  /** Lets testers delete their progress in the tower. */
  async _onBtClear(): Promise<void> {
    const isCleared = await lookUp('gm/clearTowerData', {});
    if (isCleared) this._mgr.clearTowerGameData(true);
    gg.tzUtils.showToast(isCleared ? '清理完成 重接此界面' : '清理失败');
  }
  _onBtShop(): void {
    goShop({ entranceType: ShopType.ShopRune });
  }
  _onBtBaodian(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.ValuableBookEntrance, null, BookType.MotaBook);
  }
  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.towerShop });
  }

  /** Leaves the page; only once, however often it is called. */
  exitHomePage(): void {
    if (this.isClosing) return;
    this._mgr.checkTowerIsOver();
    this.closeWhenDone();
  }
  protected override leave(): void {
    this._mgr.clear();
    void fadeAway(this.panel, () => gg.audioMgr?.playBgm('main/challengeBGM'));
  }
}
