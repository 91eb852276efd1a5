import { type ClickEvent, clamp, VirtualList } from '#engine';
import { ProStuck } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { type TEAMTYPE, TeamName } from '#src/enums/team';
import { fillSpirit, showOwned } from '#src/features/collection/teams/spiritCell';
import { rewardCell } from '#src/framework/data/rewards';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import type { CardCollectionRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, paintButton, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { GbaMgr } from './GbaMgr';
import { filledSteps, isReached, TrackKind, type TrackStep } from './rewardTrack';

interface GuideData {
  genreId?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gba: GuideData | undefined;
  }
}

/** The distance between two steps of the track. */
export const STEP = 186;

/** The first step stands half as far from the beginning as from the next one. */
const filledWidth = (steps: number): number => STEP * Math.max(steps / 2, steps - 0.5);

/** Good teams by style: who belongs to them, what collecting them brings, and where to try them out. */
export class Gba extends PagePanel<GuideData | undefined> {
  static override readonly className: string = 'Gba';
  protected override readonly panel = PanelConfigs.gba;

  private _currId = 0;

  protected override fill(data?: GuideData): void {
    gg.eventManager.on('OnUpdateRedPot', this._updateToggleRedPoint, this);
    gg.eventManager.emit('hideWXRankBtn');
    gg.audioMgr?.playEffect('main/main_fanye');
    this.$('_btGroup')!.active = vq_adapter.inst.onWx();
    // In the middle of a run a team can't be tried out.
    this.$('_btTest')!.active = !gg.gameMgr.getGamePlayCom()?.isValid;
    paintButton(this.$('_btTest')!, isOpen(ProStuck.TestGame) ? 'green' : 'gray');
    GbaMgr.Inst.requestConfig(() => {
      if (!this.isValid) return;
      const { configArr } = GbaMgr.Inst;
      const first = configArr.toSorted((a, b) => a.teamType - b.teamType)[0];
      const set = GbaMgr.Inst.getConfigByID(data?.genreId ?? 0) ?? first;
      if (set) this._updateView(set.id);
      ViewMgr.Inst.showNextGUide();
    });
  }

  override hide({ onHided }: HideRequest): void {
    gg.eventManager.emit('showWXRankBtn');
    onHided();
    gg.eventManager.emit('OnGbaHide');
  }

  private get _set(): CardCollectionRow | null {
    return GbaMgr.Inst.getConfigByID(this._currId);
  }

  _updateView(setId: number): void {
    const isNew = setId !== this._currId;
    this._currId = setId;
    const set = this._set;
    if (!set) return;
    this._drawStyles(set.teamType);
    const sets = GbaMgr.Inst.getGenreConfig(setId);
    this.$('_sets', CustomList)!.setList(sets, (cell, one) => {
      cell!.getComponent(BoxSwitch)!.index = one.id === setId ? 1 : 0;
      setText(cell!.$('_label'), one.name);
      cell!.$('_red')!.active = GbaMgr.Inst.checkAwardRedPoint(one);
    });
    setText(this.$('_title'), TeamName[set.teamType as TEAMTYPE] ?? set.name);
    this._setPlantList(set);
    this.$('_award', CustomSprite)!.index = GbaMgr.Inst._collectAwardIsOver(setId) ? 1 : 0;
    this._initShowReward(set);
    if (isNew) this._showNextStep(set);
  }

  private _drawStyles(shown: TEAMTYPE): void {
    for (const part of ['_ground', '_titleHead']) this.$(part, BoxSwitch)!.index = GbaMgr.Inst.styles.indexOf(shown);
    this.$('_styles', CustomList)!.setList(GbaMgr.Inst.styles, (cell, type) => {
      cell!.getComponent(BoxSwitch)!.index = type === shown ? 1 : 0;
      loadIconSprite(cell!.$('_icon')!, `resComm/textures/genre/${type}`);
      setText(cell!.$('_label'), TeamName[type as TEAMTYPE] ?? '');
      cell!.$('_red')!.active = GbaMgr.Inst.checkGenreRedPoint(type);
    });
  }

  private _setPlantList({ cardId }: CardCollectionRow): void {
    const rows = gg.gameMgr.allConfigData.cardConfig;
    const plants = rows
      .filter(({ id }) => cardId.includes(id))
      .toSorted((a, b) => a.rank - b.rank || a.quality - b.quality);
    this.$('_plants', CustomList)!.setList(plants, (cell, { id, name }) => {
      const spirit = cell!.node.need('spirit').needComponent(BaseClass);
      spirit.saveData(id);
      fillSpirit(spirit, id, false, gg.userMgr.getOwnPlant(id));
      const isOwn = !GbaMgr.Inst.isLock(id);
      showOwned(spirit, isOwn);
      spirit.$('_icon')!.opacity = isOwn ? 255 : 130;
      setText(spirit.$('_name'), name);
    });
  }

  private _initShowReward(set: CardCollectionRow): void {
    const track = GbaMgr.Inst.getRewardTrack(set);
    const filled = filledWidth(filledSteps(track));
    fillList(this.$('_track', VirtualList), track, (cell, step, i) => {
      const { dataType, endNum, rewards, status } = step;
      const [reward] = rewards;
      const canGet = status === ERewardState.canGet;
      cell.$('_card', BoxSwitch)!.index = canGet ? 1 : 0;
      cell.$('_glow')!.active = canGet;
      cell.$('_btGet')!.active = canGet;
      cell.$('_taken')!.active = status === ERewardState.alreadyGet;
      // The track ends where its last step stands.
      cell.$('_way')!.width = i < track.length - 1 ? STEP : STEP / 2;
      cell.$('_bar')!.width = clamp(filled - i * STEP, 0, STEP);
      cell.$('_point', BoxSwitch)!.index = isReached(step) ? 1 : 0;
      cell.$('_kind', CustomSprite)!.index = dataType;
      setText(cell.$('_goal'), endNum);
      if (!reward) return;
      const look = { ...rewardCell(reward), isPlantShowNum: reward.rewardNum > 1 };
      gg.gameMgr.initRewadItem(look, cell.node.need('reward/rewardItemNew'));
    });
  }

  /** Scrolls to the last rewards that the player has reached. */
  private _showNextStep(set: CardCollectionRow): void {
    const reached = GbaMgr.Inst.getRewardTrack(set).filter(isReached).length;
    this.$('_track', VirtualList)!.scrollToRow(Math.max(0, reached - 3));
  }

  _updateToggleRedPoint(changed: RedPoints): void {
    if ('gba' in changed && this._currId) this._updateView(this._currId);
  }

  // What the player does

  _onBtStyle({ target }: ClickEvent): void {
    const type = this.getJs(target, 0)?.getData<TEAMTYPE>();
    const set = type === undefined ? null : GbaMgr.Inst.getGenreTypeConfigList(type)[0];
    if (!set || set.id === this._currId) return;
    this._updateView(set.id);
    vq_common.mpsdk.reportEvent(ReportDef.P6002, String(set.id));
  }

  onLastGba(): void {
    this._turn(-1);
  }

  onNextGba(): void {
    this._turn(1);
  }

  /** Turns to the next or previous style. Beyond the last style comes the first. */
  private _turn(way: 1 | -1): void {
    const { styles } = GbaMgr.Inst;
    const next = styles.at((styles.indexOf(GbaMgr.Inst.getGenreType(this._currId)) + way) % styles.length);
    if (next === undefined) return;
    gg.audioMgr?.playEffect('main/main_fanye');
    this._updateView(GbaMgr.Inst.getGenreTypeConfigList(next)[0]!.id);
  }

  _onBtAll(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaGroup);
  }

  _onBtSet({ target }: ClickEvent): void {
    const set = this.getJs(target, 0)?.getData<CardCollectionRow>();
    if (set && set.id !== this._currId) this._updateView(set.id);
  }

  onShowPlant({ target }: ClickEvent): void {
    const cardId = this.getJs(target, 0)?.getData<number>();
    if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId });
  }

  async _onBtGet({ target }: ClickEvent): Promise<void> {
    const step = this.getJs(target)?.getData<TrackStep>();
    if (step?.status !== ERewardState.canGet) return;
    const isForPlants = step.dataType === TrackKind.plants;
    const setId = this._currId;
    if (isForPlants) {
      ViewMgr.Inst.showNextGUide();
      vq_common.mpsdk.reportEvent(ReportDef.P6003, String(step.boxId));
    }
    const mgr = GbaMgr.Inst;
    const rewards = await (isForPlants ? mgr.requestAward(setId, step.boxId) : mgr.requestStarAward(setId, step.boxId));
    if (!rewards) return;
    ViewMgr.Inst.getRewardWin(rewards, '流派奖励');
    if (!isForPlants) return;
    vq_common.mpsdk.reportEvent(ReportDef.P6004, String(step.boxId));
    ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port14, step.boxId);
    const first = { 1: ReportDef.newUserReport74, 2: ReportDef.newUserReport75 }[setId];
    if (first) gg.userMgr.newUserReport(first, platform.version);
  }

  _onBtVideo(): void {
    const { inst } = vq_adapter;
    const isMissing = vq_common.config.getTeamVideos().includes(String(this._currId));
    if (isMissing || inst.onTt() || inst.onQQ() || inst.onHuaWei()) gg.tzUtils.showToast('视频暂未上传，敬请期待');
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaVideo, null, { teamid: this._currId });
  }

  _onBtTest(): void {
    const set = this._set;
    if (set) ViewMgr.Inst.toTestGame(set.teamType, set.itemRank - 1);
  }

  _onBtGroup(): void {
    GbaMgr.Inst.goTeamTeach(this._currId);
  }
}
