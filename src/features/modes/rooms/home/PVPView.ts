import { ClipPlayer } from '#engine';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { RoomCode, SeriesState } from '#src/network/messages/rooms';
import { askLater } from '#src/network/requests/askServer';
import { askRanks } from '#src/network/requests/ranks';
import { vq_common } from '#src/platform/vq_common';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';
import { open, ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { untilKnown } from '#src/ui/base/untilKnown';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { goShop } from '#src/ui/popups/ways/jumps';
import { BookType, ShopType } from '#src/ui/popups/ways/menus';
import { drawGift, drawSeason, drawTop } from '../../seasons/home/drawHome';
import { SegmentUiCom } from '../../seasons/SegmentUiCom';
import { PVPMgr } from '../PVPMgr';
import { TalentMgr } from '../TalentMgr';

interface HomeData {
  /** The player's score before the match that has just ended. */
  oldScore: number;
  fromMainUI: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpView: HomeData;
  }
}

const SPIRITS = 5;
const LADDER_SECONDS = 30;
/** Seconds in which only the sound of the division is heard. */
const MUSIC_AFTER = 2.5;
const TRIAL_TEAM = 1;

/** The home of the ranked rooms. */
export class PVPView extends BaseClass<HomeData> {
  static override readonly className: string = 'PVPView';

  private _mgr = PVPMgr.Inst;

  override show({ data, onShowed }: ShowRequest<HomeData>): void {
    onShowed();
    if (!this.isValid) return;
    const { eventManager } = gg;
    eventManager.on('onTeamChange', this.onTeamChange, this);
    eventManager.on('pvpGamePassRewardsNotReceived', this._drawRed, this);
    eventManager.on('pvpRewardsNotReceived', this._drawRed, this);
    eventManager.on('TransskyUpdate', this._renew, this);
    for (const name of ['_btMall', '_btPass']) this.$(name)!.active = vq_common.config.getUms_PayOpen();
    this._drawSeason(data);
    this.onTeamChange();
    this._drawRed();
    drawGift(this, this._mgr.getPvpPassPlant());
    void this._drawLadder();
    gg.audioMgr?.stopBgm();
    this.scheduleOnce(() => gg.audioMgr?.playBgm('pvp/pvpViewBgm'), MUSIC_AFTER, { ignoreSpeed: true });
    this._mgr.report(ReportDef.ReportPvp2);
  }

  private async _renew(): Promise<void> {
    if (!(await untilKnown(this, () => this._mgr.requestPVPHomePage()))) return;
    this._drawSeason();
    this._drawRed();
    void this._drawLadder();
  }

  private _drawSeason(data?: HomeData): void {
    const season = this._mgr.pvpPlayerData;
    if (!season) return;
    drawSeason(this, { ...season, coins: season.pvpDailyRemainderArenaCoinNum });
    const { pvpScore: score, pvpState: series, specialCompetitionState: results } = season;
    const climb = { score, series, results, bands: this._mgr.pvpScoreConfig };
    this.$('_btSeries')!.active = series !== SeriesState.none;
    this.$('_segment', SegmentUiCom)!.show(climb, data?.fromMainUI ? null : data?.oldScore);
  }

  private _drawRed(): void {
    this.$('_btPass')!.need('red').active = gg.userMgr.getServerData().pvpGamePassRewardsNotReceived;
    this.$('_btLevelAward')!.need('red').active = this._mgr.canPvpLevelReward();
  }

  private async _drawLadder(): Promise<void> {
    const ranks = await askRanks(RankType.TIANTI);
    if (!this.isValid) return;
    if (ranks) drawTop(this, ranks.rows);
    else askLater(this._drawLadder, this);
    // The pause begins after the answer, which may take as long as the server is unreachable.
    this.scheduleOnce(this._drawLadder, LADDER_SECONDS, { ignoreSpeed: true });
  }

  // The team

  onTeamChange(): void {
    const { userMgr } = gg;
    const index = userMgr.getCurrTeamIndex(GAMEMODE.pvp) ?? 1;
    const name = index === EditorTeamNum.TeamTryUse ? '试用编队' : (userMgr.getTeamName(index) ?? '');
    setText(this.$('_btTeam'), name);
    setText(this.$('_btModify'), index === EditorTeamNum.TeamTryUse ? '我的编队' : name);
    this.$('_teams')!.active = false;
    const level = (id: number): number => userMgr.getMyPlant(id)?.level ?? 0;
    const best = (userMgr.getCurrTeam(GAMEMODE.pvp) ?? []).toSorted((a, b) => level(b) - level(a));
    for (let i = 0; i < SPIRITS; i++) {
      const holder = this.$(`_spirit${i}`)!;
      const cardId = best[i];
      holder.active = cardId !== undefined;
      if (cardId === undefined) continue;
      showLiving({ cardId, skinId: userMgr.getCurrPlantSkin(cardId) }, holder);
    }
  }
  _onBtTeam(): void {
    this.$('_teams')!.active = !this.$('_teams')!.active;
  }
  _onBtModify(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.pvp);
    this._mgr.report(ReportDef.ReportPvp509);
  }
  _onBtModifyTryUse(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.pvp, TRIAL_TEAM);
  }

  // Searching for a room

  /** Opens the search for a room. Resolves when it shows: until then, another tap does nothing. */
  async _onBtMatch(): Promise<void> {
    const button = this.$('_btMatch', ClipPlayer)!;
    button.play('point', {}, () => button.play('idle'));
    const { costTl } = gg.gameMgr.checkProUnlock(ProStuck.PVP);
    if (gg.userMgr.TL < costTl) {
      ViewMgr.Inst.commonCheckTlCost(costTl);
      return;
    }
    this._mgr.report(ReportDef.ReportPvp3);
    const known = await gg.tzUtils.blockForAnswer(() => this._mgr.getArenaTalent());
    if (!this.isValid) return;
    if (known === null) {
      gg.tzUtils.showToast('网络连接失败!');
      return;
    }
    // A player whose team no longer fits the talent chooses again.
    const chosen = known && TalentMgr.Inst.checkGenreTalent(known) ? 0 : known;
    const refusal = chosen || TalentMgr.Inst.hasOffer ? 0 : await TalentMgr.Inst.refreshTalent(false);
    if (!this.isValid) return;
    if (refusal === RoomCode.missed) this._askForFormation();
    else if (!refusal)
      await new Promise<void>((shown) => open(PanelConfigs.pvpMatch, () => shown(), { talentId: chosen }));
  }
  private _askForFormation(): void {
    const text = { content: '当前天赋编队未完成，请加入更多天赋到编队中', leftStr: '前往', rightStr: '取消' };
    open(PanelConfigs.nomalTipWIndow, null, { text, fn: () => this._onBtTalent() });
  }

  // Buttons that open other pages

  _onBtTalent(): void {
    open(PanelConfigs.talentMap);
    this._mgr.report(ReportDef.ReportPvp504, JSON.stringify(TalentMgr.Inst.unlocks));
  }
  _onBtPass(): void {
    open(PanelConfigs.ValuableBookEntrance, null, BookType.GatePass);
  }
  _onBtMall(): void {
    goShop({ entranceType: ShopType.ShopPvp });
  }
  _onBtRank(): void {
    open(PanelConfigs.soloRank);
    this._mgr.report(ReportDef.ReportPvp503);
  }
  _onBtHistory(): void {
    open(PanelConfigs.pvpMyRank);
  }
  _onBtLevelAward(): void {
    open(PanelConfigs.pvpLevelAward);
  }
  _onBtAward(): void {
    open(PanelConfigs.pvpAward);
  }
  _onBtRule(): void {
    open(PanelConfigs.commonRuleTips, null, { tipId: ETipID.pvpJJ });
    this._mgr.report(ReportDef.ReportPvp501);
  }
  _onBtSeries(): void {
    open(PanelConfigs.ruleWindow2, null, this._mgr.pvpPlayerData?.pvpState);
  }
  _onBtCoinRule(): void {
    open(PanelConfigs.commonRuleTips, null, { tipId: ETipID.PvpCoinRule });
  }
  _onBtEmoji(): void {
    open(PanelConfigs.emoji);
    this._mgr.report(ReportDef.ReportPvp507, JSON.stringify(this._mgr.pvpPlayerData?.emojiSet ?? []));
  }
  _onBtMap(): void {
    open(PanelConfigs.mapChoose);
  }

  _onBtClose(): void {
    gg.audioMgr?.playBgm('main/BJBGMMAIN');
    void fadeAway(PanelConfigs.pvpView);
  }
}
