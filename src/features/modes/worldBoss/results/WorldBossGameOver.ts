import type { Plant } from '#src/battle/units/Plant';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { formatSeconds } from '#src/framework/text/numbers';
import { askLater } from '#src/network/requests/askServer';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { type PlantLook, showLiving } from '#src/ui/cells/livingPlants';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { setText, showMark } from '#src/ui/kit/fill';
import { board, placeText } from '../places';
import { WorldBossMgr } from '../WorldBossMgr';

/** What the player has done to the boss, and the way into another challenge. */
export class WorldBossGameOver extends BaseClass {
  static override readonly className: string = 'WorldBossGameOver';

  private _mgr = WorldBossMgr.Inst;

  override async show({ onShowed }: ShowRequest): Promise<void> {
    onShowed();
    if (!this.isValid) return;
    gg.audioMgr?.playEffect('over/overEff');
    gg.eventManager.on('UpdateWorldBossCountDown', this._tick, this);
    const row = this._takeRow();
    this._drawRow(row.map((unit) => unit && { cardId: unit.getActionPlant(), skinId: unit.getPlatData().plantSkin }));
    setText(this.$('_harm'), this._mgr.worldBossInfo.myHarm);
    const facts = {
      challenge_seq_num: gg.userMgr.worldBossChallengeTimes,
      num_rounds: this._mgr.TotalRound - gg.gameMgr.getLifeNum(),
      final_formation_info: gg.userMgr.getTDReportPlantData(row),
    };
    gg.userMgr.clearGameData(GAMEMODE.worldBoss);
    if (gg.gameMgr.getGameMode() === GAMEMODE.worldBoss) ViewMgr.Inst.hideGameView(true);

    const ask = async (): Promise<void> => {
      const [state, isRanked] = await Promise.all([this._mgr.initData(), this._mgr.requestRank()]);
      const isTold = state !== null && isRanked;
      const { myRank, worldBossInfo } = this._mgr;
      if (isTold) {
        const result = { world_boss_id: worldBossInfo.bossType, total_damage: myRank?.score ?? 0 };
        vq_common.mpsdk.tdReport('world_boss_challenge', { ...facts, ...result });
      }
      if (!this.isValid) return;
      if (!isTold) askLater(ask, this);
      if (state !== null) this._drawWays();
      if (!isRanked) return;
      this._drawPlaces();
      // The window may have ended while the player looked at the boss's page.
      const last = myRank?.row.map((plant) => plant && { cardId: plant.id, skinId: plant.plantSkin }) ?? [];
      if (!row.some(Boolean)) this._drawRow(last);
    };
    await this._mgr.reported();
    await ask();
  }

  /** The row that has fought, by places. */
  private _takeRow(): (Plant | null)[] {
    const { gameMgr } = gg;
    if (!gameMgr.hasBattles() || gameMgr.getGameMode() !== GAMEMODE.worldBoss) return [];
    return gameMgr.battle.getAllPlants().map((unit) => (unit?.isClone() ? null : unit));
  }

  private _drawRow(looks: readonly (PlantLook | null)[]): void {
    for (const [i, holder] of this.$('_row')!.children.entries()) {
      const look = looks[i];
      holder.active = !!look;
      if (look) showLiving(look, holder, 'win');
    }
  }

  /** Offers another challenge, unless the window is over, the boss has fallen or no challenge is left. */
  private _drawWays(): void {
    const { isPlaying, left, needsVideo, worldBossInfo } = this._mgr;
    const isOver = !isPlaying || worldBossInfo.bossHP <= 0;
    if (isOver) this._mgr.clearData();
    const go = this.$('_btContinue')!;
    go.active = !isOver && left > 0;
    showMark(go, needsVideo);
    this.$('_clock')!.active = !isOver;
  }

  private _drawPlaces(): void {
    const { myRank, worldBossInfo, worldBossRank } = this._mgr;
    setText(this.$('_place'), placeText(myRank));
    // The ranking may still lack the last fight.
    setText(this.$('_harm'), Math.max(myRank?.score ?? 0, worldBossInfo.myHarm));
    this.$('_podium', RankPodium)!.init(worldBossRank.slice(0, 3), board);
    this.$('_btRank')!.active = worldBossRank.length > 0;
  }

  private _tick(): void {
    const { endTimes, startTimes } = this._mgr.worldBossInfo;
    const { now } = vq_common.servertime;
    const isOpen = startTimes < now && now < endTimes;
    if (!isOpen) this.$('_clock')!.active = false;
    else setText(this.$('_clock'), `活动结束倒计时: ${formatSeconds(Math.ceil((endTimes - now) / 1000))}`);
  }

  _onBtRank(): void {
    this._mgr.openRankView();
  }
  _onBtAward(): void {
    this._mgr.openAwardView();
  }

  /** Starts another challenge, after asking the server: the window may have ended, and the video would be in vain. */
  async _onBtContinue(): Promise<void> {
    const { tzUtils } = gg;
    // Blocked, so that the player can't leave meanwhile: the video would then open in the lobby.
    const state = await tzUtils.blockForAnswer(() => this._mgr.initData());
    if (!this.isValid) return;
    if (state !== null) this._drawWays();
    const { isPlaying, left, worldBossInfo } = this._mgr;
    if (!isPlaying) tzUtils.showToast('活动未开启');
    else if (worldBossInfo.bossHP <= 0) tzUtils.showToast('Boss已被击败');
    else if (left === 0) tzUtils.showToast('挑战次数已用完');
    else await this._mgr.challenge(() => gg.panelRouter.hide({ panel: PanelConfigs.worldBossGameOver }));
  }

  _onBtClose(): Promise<void> {
    const { panelRouter, tzUtils } = gg;
    vq_common.platform.hideBannerAd({ code: platform.bannerId });
    const leave = (opened: () => void): void => {
      panelRouter.hide({ panel: PanelConfigs.worldBossGameOver });
      ViewMgr.Inst.backMain(() => tzUtils.showCommonAni(true, opened), { isGameOver: true });
    };
    return tzUtils.blockWhile(() => new Promise((resolve) => tzUtils.showCommonAni(false, () => leave(resolve))));
  }
}
