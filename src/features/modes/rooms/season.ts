import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { divisionOf } from '#src/network/messages/ranks';
import { type PVP_Division, UNPROTECTED } from '#src/network/messages/rooms';
import { askRoom } from '#src/network/requests/askRoom';
import { PVPMallRequest } from '#src/network/requests/pvp';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { did } from '#src/upper/deeds';
import type { RankedRoomFacts } from '#src/upper/ReportFacts';
import { giftOf } from '../seasons/pass/giftOf';
import { TalentMgr } from './TalentMgr';
import { topic } from './topic';

/** Score, division, and what a season lends and gives. */
export const season = topic(['pvpPlayerData', 'pvpScoreConfig'], {
  get facts(): RankedRoomFacts {
    const { pvpGamePassPayState, pvpScore, pvpSeasonMatchNum, seasonId, sectionId, userPvpRank } =
      this.pvpPlayerData ?? {};
    return {
      season: seasonId,
      section: sectionId,
      score: pvpScore,
      matches: pvpSeasonMatchNum,
      rank: userPvpRank,
      passState: pvpGamePassPayState,
    };
  },

  get maps(): readonly number[] {
    return this.pvpPlayerData?.pvpMapList ?? [];
  },

  /** Fetches the scores of the divisions, once. False when the request fails. */
  async getPvpConfig(attempts = 1): Promise<boolean> {
    if (this.pvpScoreConfig.length === 0) {
      const { reply } = await askRoom('config/getPvpConfigV1', {}, attempts);
      this.pvpScoreConfig = reply?.segmentConfig ?? [];
    }
    return this.pvpScoreConfig.length > 0;
  },

  /** Fetches the player's season. False when the request fails; the season that is known stays. */
  async requestPVPHomePage(attempts = 1): Promise<boolean> {
    const { reply } = await askRoom('pvp/homePageV1', {}, attempts);
    if (!reply) return false;
    this.pvpPlayerData = { ...reply, emojiSet: [...reply.emojiSet], pvpMapList: reply.pvpMapList ?? this.maps };
    TalentMgr.Inst.takeHome(reply);
    // The rooms played since the shop was asked may have opened a box of the season there.
    const shop = PVPMallRequest.getInstance().pvpShopHomeData;
    if (shop) shop.pvpChooseGiftProgress = reply.pvpSeasonMatchNum;
    const { userMgr } = gg;
    userMgr.setPvpCompleteNum(1, reply.pvpDailyCompletionNum);
    userMgr.setPvpCompleteNum(2, reply.pvpWeeklyCompletionNum);
    userMgr.setPvpCompleteNum(3, reply.pvpTotalCompletionNum);
    userMgr.setPvpCompleteNum(4, reply.pvpTotalTopThreeNum);
    userMgr.setPvpCompleteNum(5, reply.pvpHighestSectionId);
    did('divisionReached');
    this._checkTrialTeam();
    return true;
  },

  async lookAtSeason(): Promise<{ score: number; division: number; isWaiting: boolean } | null> {
    if (!isOpen(ProStuck.PVP)) return null;
    const [hasHome, hasConfig] = await Promise.all([this.requestPVPHomePage(), this.getPvpConfig()]);
    // New plants join the player's other teams when they are gained, but the season's trial team only here.
    if (hasHome) gg.userMgr.checkTeamConfigNumChange();
    if (!hasHome || !hasConfig) return null;
    const { pvpScore: score, sectionId: division } = this.pvpPlayerData!;
    return { score, division, isWaiting: this.isWaiting };
  },

  /** Whether rewards of the pass or of the score road wait to be claimed. */
  get isWaiting(): boolean {
    const { pvpGamePassRewardsNotReceived: isPassWaiting } = gg.userMgr.getServerData();
    return isOpen(ProStuck.PVP) && (isPassWaiting || this.canPvpLevelReward());
  },

  getDivisionByScore(score: number): PVP_Division {
    return divisionOf(score, this.pvpScoreConfig);
  },

  /** True from the diamond division on, where no video undoes a defeat. */
  divisionDiamondOrMater(score: number): boolean {
    return this.getDivisionByScore(score) >= UNPROTECTED;
  },

  isEmojiUnlock(id: number): boolean {
    return this.pvpPlayerData?.emojiSet.includes(String(id)) ?? false;
  },

  /** Whether rewards of the score road wait to be claimed. */
  canPvpLevelReward(): boolean {
    const open = this.pvpPlayerData?.pvpScoreGetList ?? [];
    return gg.gameMgr.allConfigData.pvpScoreConfigMap.some(({ level }) => open.includes(level));
  },

  // Plants that everybody may use this season

  editor_isTryPlant(plantId: number, own: PlantRecord | null): boolean {
    const { pvpCardTrialEndTime: end = 0, pvpCardTrialType: school = 0 } = this.pvpPlayerData ?? {};
    // 0 is the number of the neutral school. Without an end it means that nothing is lent.
    if ((school === 0 && end === 0) || plantId <= 0) return false;
    const isLent = gg.gameMgr.allConfigData.cardConfig.some(({ id, type }) => id === plantId && type === school);
    return isLent && (!own || own.level - 1 < this.editor_getTryUseStarLevel());
  },
  editor_getTryUseStarLevel(): number {
    return gg.gameMgr.getGlobalConfg(GlobalSetting.lentStars)?.globalNum ?? 0;
  },

  /** Drops the team of lent plants when the season lends those of another school. */
  _checkTrialTeam(): void {
    const { tzUtils, userMgr } = gg;
    const school = this.pvpPlayerData!.pvpCardTrialType;
    const before = userMgr.currTryUseType;
    if (before === school) return;
    userMgr.currTryUseType = school;
    if (before != null) {
      userMgr.teamTryUseData = [];
      userMgr.setCurrTeamIndex(GAMEMODE.pvp, 1);
      tzUtils.showToast('已重置试用队伍!');
      gg.eventManager.emit('onTeamChange');
    }
    userMgr.saveData(2);
  },

  getPvpPassPlant(): ServerReward | null {
    const { monthlyCardState, seasonId } = gg.userMgr.getServerData();
    return giftOf(monthlyCardState?.luxuryGoldPassShopId?.[seasonId - 1]);
  },
});
