import { services } from '#engine';
import { upper } from '#src/upper/index';
import type { PassBookFacts } from '#src/upper/ReportFacts';
import { reportIds } from './reportIds';

const qualities = [1, 2, 3];

class Reports {
  /** Time in milliseconds at which the lobby was last entered, or the loading began; 0 until the login sets it. */
  P10006T = 0;
  /** Time in milliseconds at which the loading began. */
  P_NewLogin = 0;
  homepageData: PassBookFacts | null = null;

  getUserLevelPlantDes(): string {
    return [upper.reportFacts.level, ...this.plants()].join('_');
  }

  reportData1(): string {
    return [upper.reportFacts.level || 1, upper.reportFacts.cups, ...this.plants()].join('_');
  }

  reportPvpData1(): string {
    const { season, section, score = 0, matches = 0, rank = 0, passState = 0 } = upper.reportFacts.rankedRoom;
    const passes = [passState >= 1 ? 1 : 0, passState >= 2 ? 1 : 0];
    return [season || -1, section || -1, score, matches, rank, ...passes].join('_');
  }

  getUserLevelDes(): string {
    return String(upper.reportFacts.level);
  }

  getUserTLDes(): string {
    return String(upper.reportFacts.stamina);
  }

  getJBDes(): string {
    return String(upper.reportFacts.gold);
  }

  getDiamondDes(): string {
    return String(upper.reportFacts.diamonds);
  }

  getSkinCoinDes(): string {
    return String(upper.reportFacts.skinCoins);
  }

  getDiamondsJBCoinDes(): string {
    return [upper.reportFacts.diamonds, upper.reportFacts.gold, upper.reportFacts.skinCoins].join('_');
  }

  getMallDiamondRechargeDes(): string {
    return `${upper.reportFacts.diamonds}_`;
  }

  get userRoundAndCurrency(): string {
    return [
      upper.reportFacts.runs,
      upper.reportFacts.gold,
      upper.reportFacts.diamonds,
      upper.reportFacts.skinCoins,
    ].join('_');
  }

  get trophyRewardParam(): string {
    return [upper.reportFacts.cups, this.userRoundAndCurrency].join('_');
  }

  getMCStateDes(): string {
    return [upper.reportFacts.goldenMonthCard, upper.reportFacts.normalMonthCard].join('_');
  }

  getLuanDouBookDes(): string {
    return [this.getLuanDouBookBuyDes(), this.getMCStateDes()].join('_');
  }

  getLuanDouBookLevelDes(): string {
    return `${this.homepageData?.level ?? ''}_`;
  }

  getLuanDouBookBuyDes(): string {
    return String(!!this.homepageData?.payState);
  }

  // Fields that the reports keep, but leave empty.
  getLuanDouBookBuyCountDes(): string {
    return '';
  }

  getBuyGoldenMCCount(): string {
    return '';
  }

  getBuyNormalMCCount(): string {
    return '';
  }

  getChallengePropListDes(): string {
    return '';
  }

  getPayPropListDes(): string {
    return JSON.stringify(upper.reportFacts.ownFightItems);
  }

  getRewardsStr(rewards: readonly { detailRewardType: number; rewardNum: number }[]): string {
    return rewards.map((reward) => `${reward.detailRewardType}_${reward.rewardNum};`).join('');
  }

  /** Returns the run's numbers of rounds, victories, defeats and draws, and its lives. */
  getChallengeRoundDataDes(): string {
    return [this.getChallengeRoundDataDes4(), this.roundsOf(1), upper.reportFacts.run.lives].join('_');
  }

  /** Returns the run's number of rounds, the last one's result, the numbers of victories and defeats, and the lives. */
  getChallengeRoundDataDes2(): string {
    const { rounds, lives } = upper.reportFacts.run;
    return [rounds.length, rounds.at(-1), this.roundsOf(2), this.roundsOf(0), lives].join('_');
  }

  getChallengeRoundDataDes3(): string {
    return [this.getChallengeRoundDataDes4(), upper.reportFacts.run.lives].join('_');
  }

  getChallengeRoundDataDes4(): string {
    return [upper.reportFacts.run.rounds.length, this.roundsOf(2), this.roundsOf(0)].join('_');
  }

  getChallengeRoundYGDes(): string {
    return [upper.reportFacts.run.rounds.length, upper.reportFacts.run.sunshine].join('_');
  }

  getChallengeYGDes(): string {
    return String(upper.reportFacts.run.sunshine);
  }

  /** Returns the ids of the units on a side; side 1 is the player's. */
  getChallengePlantStuckDes(side: number): string {
    return upper.reportFacts.run.row(side === 1).join('-');
  }

  ReportDeltaT(start: number): number {
    return services.wall.now() - start;
  }

  /** Milliseconds since the last call, or since the loading began; "0" when neither is known. */
  ReportAndUpdate10006T(): string {
    const before = this.P10006T;
    this.P10006T = services.wall.now();
    return before ? String(this.P10006T - before) : '0';
  }

  /** Loads the state of the adventure's pass book, then runs `then`; without a reply there is no report. */
  async getLuanDouBookServerData(then?: () => void): Promise<void> {
    try {
      this.homepageData = await upper.reportFacts.passBook();
    } catch {
      return;
    }
    then?.();
  }

  private plants(): number[] {
    return qualities.flatMap((quality) => [
      upper.reportFacts.plantCount(quality),
      upper.reportFacts.plantLevels(quality),
    ]);
  }

  private roundsOf(result: number): number {
    return upper.reportFacts.run.rounds.filter((round) => round === result).length;
  }
}

/** The analytics reports: their ids, and the texts that many of them share. */
export const ReportDef = Object.assign(new Reports(), reportIds);
