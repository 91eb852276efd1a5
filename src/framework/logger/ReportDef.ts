import { services } from '#engine';
import { reportIds } from './reportIds';

/** What the report texts tell about the player and the run. Read anew for every report. */
export interface ReportFacts {
  readonly level?: number;
  readonly cups: number;
  /** Ever played. */
  readonly runs: number;
  readonly gold: number;
  readonly diamonds: number;
  readonly skinCoins: number;
  readonly stamina: number;
  readonly goldenMonthCard: boolean;
  readonly normalMonthCard: boolean;
  readonly ownFightItems: readonly number[];
  /** Owned plants of a quality from 1 to 3. */
  plantCount(quality: number): number;
  /** The sum of their levels. */
  plantLevels(quality: number): number;
  readonly rankedRoom: {
    readonly season?: number;
    readonly section?: number;
    readonly score?: number;
    readonly matches?: number;
    readonly rank?: number;
    /** 0 none, 1 the first pass, 2 both. */
    readonly passState?: number;
  };
  readonly run: {
    /** Per round: 2 won, 1 drawn, 0 lost. */
    readonly rounds: readonly number[];
    readonly lives: number;
    /** Gained in the whole run. */
    readonly sunshine: number;
    /** Unit ids in board order, without the empty cells. */
    row(isLeft: boolean): readonly number[];
  };
  /** Asks the game server for this player; rejects without a toast and without trying again. */
  post(path: string): Promise<string>;
}

interface MeleeBookPage {
  level?: number;
  payState?: number;
}

const qualities = [1, 2, 3];

class Reports {
  /** Bound when player and run exist; no report is sent before. */
  facts!: ReportFacts;
  /** When the lobby was last entered, or the loading began; 0 until the login sets it. */
  P10006T = 0;
  /** When the loading began. */
  P_NewLogin = 0;
  homepageData: MeleeBookPage | null = null;

  getUserLevelPlantDes(): string {
    return [this.facts.level, ...this.plants()].join('_');
  }

  reportData1(): string {
    return [this.facts.level || 1, this.facts.cups, ...this.plants()].join('_');
  }

  reportPvpData1(): string {
    const { season, section, score = 0, matches = 0, rank = 0, passState = 0 } = this.facts.rankedRoom;
    const passes = [passState >= 1 ? 1 : 0, passState >= 2 ? 1 : 0];
    return [season || -1, section || -1, score, matches, rank, ...passes].join('_');
  }

  getUserLevelDes(): string {
    return String(this.facts.level);
  }

  getUserTLDes(): string {
    return String(this.facts.stamina);
  }

  getJBDes(): string {
    return String(this.facts.gold);
  }

  getDiamondDes(): string {
    return String(this.facts.diamonds);
  }

  getSkinCoinDes(): string {
    return String(this.facts.skinCoins);
  }

  getDiamondsJBCoinDes(): string {
    return [this.facts.diamonds, this.facts.gold, this.facts.skinCoins].join('_');
  }

  getMallDiamondRechargeDes(): string {
    return `${this.facts.diamonds}_`;
  }

  get userRoundAndCurrency(): string {
    return [this.facts.runs, this.facts.gold, this.facts.diamonds, this.facts.skinCoins].join('_');
  }

  get trophyRewardParam(): string {
    return [this.facts.cups, this.userRoundAndCurrency].join('_');
  }

  getMCStateDes(): string {
    return [this.facts.goldenMonthCard, this.facts.normalMonthCard].join('_');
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
    return JSON.stringify(this.facts.ownFightItems);
  }

  getRewardsStr(rewards: readonly { detailRewardType: number; rewardNum: number }[]): string {
    return rewards.map((reward) => `${reward.detailRewardType}_${reward.rewardNum};`).join('');
  }

  /** Rounds, won, lost, drawn, lives. */
  getChallengeRoundDataDes(): string {
    return [this.getChallengeRoundDataDes4(), this.roundsOf(1), this.facts.run.lives].join('_');
  }

  /** Rounds, the last one, won, lost, lives. */
  getChallengeRoundDataDes2(): string {
    const { rounds, lives } = this.facts.run;
    return [rounds.length, rounds.at(-1), this.roundsOf(2), this.roundsOf(0), lives].join('_');
  }

  getChallengeRoundDataDes3(): string {
    return [this.getChallengeRoundDataDes4(), this.facts.run.lives].join('_');
  }

  getChallengeRoundDataDes4(): string {
    return [this.facts.run.rounds.length, this.roundsOf(2), this.roundsOf(0)].join('_');
  }

  getChallengeRoundYGDes(): string {
    return [this.facts.run.rounds.length, this.facts.run.sunshine].join('_');
  }

  getChallengeYGDes(): string {
    return String(this.facts.run.sunshine);
  }

  /** Side 1 is the player's. */
  getChallengePlantStuckDes(side: number): string {
    return this.facts.run.row(side === 1).join('-');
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

  /** `then` runs once the melee book's state is known; when the server doesn't tell it, there is no report. */
  async getLuanDouBookServerData(then?: () => void): Promise<void> {
    try {
      this.homepageData = JSON.parse(await this.facts.post('meleeBook/homepageV1'));
    } catch {
      return;
    }
    then?.();
  }

  private plants(): number[] {
    return qualities.flatMap((quality) => [this.facts.plantCount(quality), this.facts.plantLevels(quality)]);
  }

  private roundsOf(result: number): number {
    return this.facts.run.rounds.filter((round) => round === result).length;
  }
}

/** The analytics reports: their ids, and the texts that many of them share. */
export const ReportDef = Object.assign(new Reports(), reportIds);
