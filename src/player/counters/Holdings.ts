import { gg } from '#src/framework/gg';
import { topic } from '../topic';

/** The welfare page of the ten-win rewards, which give the draw tickets. */
const TEN_WIN_PAGE = 1;

/** What the server counts for the player: trophies, tickets, coins. */
export const holdings = topic({
  addCup(trophies: number): void {
    const record = this.getServerData();
    record.userCupNum += trophies;
    record.userMaxCupNum = Math.max(record.userMaxCupNum, record.userCupNum);
    gg.eventManager.emit('OnUserCoinChange');
    gg.eventManager.emit('OnUpdateRedPot', { trophy: true });
  },

  getCup(): number {
    return this.getServerData().userCupNum;
  },

  /** Returns the most trophies that the player ever had. */
  getMaxCup(): number {
    return this.getServerData().userMaxCupNum;
  },

  /** Sets how many trophy boxes the player has bought today. */
  setCupDailyBox(bought: number): void {
    this.getServerData().cupDailyBoxDailyBuyNum = bought;
  },

  addDiamondOneDrawTicket(tickets: number): void {
    this.getServerData().diamondsOneDrawTicket += tickets;
    drawTicketsChanged();
  },

  getDiamondOneDrawTicket(): number {
    return this.getServerData().diamondsOneDrawTicket;
  },

  addDiamondTenDrawTicket(tickets: number): void {
    this.getServerData().diamondsTenDrawTicket += tickets;
    drawTicketsChanged();
  },

  getDiamondTenDrawTicket(): number {
    return this.getServerData().diamondsTenDrawTicket;
  },

  addLotteryNum(tickets: number): void {
    this.getServerData().luckyScroll += tickets;
    gg.eventManager.emit('LotteryChange');
  },

  getLotteryNum(): number {
    return this.getServerData().luckyScroll;
  },

  addRuneLotteryNum(tickets: number): void {
    this.getServerData().runeLuckyScroll += tickets;
    gg.eventManager.emit('LotteryChange');
  },

  getRuneLotteryNum(): number {
    return this.getServerData().runeLuckyScroll;
  },

  setRunePeriods(period: number): void {
    this.getServerData().periods = period;
  },

  getRunePeriods(): number {
    return this.getServerData().periods;
  },

  addArenaCoin(coins: number): void {
    this.getServerData().arenaCoin += coins;
  },

  getArenaCoin(): number {
    return this.getServerData().arenaCoin;
  },

  /** Counts draws from a pool. The server keeps these counts as texts. */
  addDrawCardTime(poolId: number, draws: number): void {
    const drawn = this.getServerData().userDrawCardMap;
    drawn[poolId] = String(Number(drawn[poolId] ?? 0) + draws);
  },

  getAllDrawCardInfo(): { total_diamond_draws: number; total_seeds_draws: number; total_season_draws: number } {
    const drawn = this.getServerData().userDrawCardMap;
    return {
      total_diamond_draws: Number(drawn[1] ?? 0),
      total_seeds_draws: Number(drawn[2] ?? 0),
      total_season_draws: Number(drawn[10] ?? 0),
    };
  },
});

function drawTicketsChanged(): void {
  gg.eventManager.emit('DiamondDrawTicket');
  gg.eventManager.emit('WelfareCenterActivityUpdateData', TEN_WIN_PAGE);
}
