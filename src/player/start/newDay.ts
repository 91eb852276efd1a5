import { dayOf, TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { StrogeDef } from '#src/framework/storage/StrogeDef';
import type { DayFacts } from '#src/network/messages/requests/userInfo';
import { lookUp } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { topic } from '../topic';

/** A new day begins when the server says so; weeks and seasons begin with one, too. */
export const newDay = topic(['_day', '_isAskingDay'], {
  /**
   * Resets the daily values when `time` isn't of today. Used at the start, and with servers that don't say when their
   * day began.
   */
  checkDailyData(time: number | null | undefined): void {
    if (TimeUtils.IsSameDay(time, vq_common.servertime.now)) return;
    if (this.isLoggedIn) this.getServerData().userDailyVideoNum = 0;
    this._resetDailyData();
  },

  /**
   * The server tells every few seconds when its day began. On a new one, the game first asks what the server has reset,
   * and only then announces the day.
   */
  async hearDay(day: number | undefined): Promise<void> {
    const { loginTime } = vq_common.servertime;
    if (!this.isLoggedIn || loginTime === null || this._isAskingDay) return;
    if (!day) {
      this.checkDailyData(this.data.dailyUpdateTime || this.getServerData().lastLoginTime);
      return;
    }
    this._day ??= dayOf(loginTime);
    if (day === this._day) return;
    // by a clock that still shows yesterday, nothing would be renewed
    vq_common.servertime.reach(day);
    this._isAskingDay = true;
    const reply = await lookUp('userInfo/getDayFactsV1', {});
    this._isAskingDay = false;
    // without an answer, this is tried again when the server next tells its day
    if (!reply) return;
    this._day = day;
    this._takeFacts(reply.data);
    this._resetDailyData();
  },

  _takeFacts({ cards, refunded = 0, seasonEndTime, staminaBought, ...facts }: DayFacts): void {
    const record = this.getServerData();
    const { meleeBookLevel, meleeBookMagicCrystal, userCupNum } = record;
    // within a season these grow, and what a run has brought may still be on its way
    const growing = facts.seasonId === record.seasonId ? { meleeBookLevel, meleeBookMagicCrystal, userCupNum } : {};
    Object.assign(record, facts, growing);
    Object.assign(record.monthlyCardState, cards);
    upper.market.hearRefunds(refunded);
    this.getTLServerData().physicalStrengthBuyDailyNum = { ...staminaBought };
    const tables = serverTables.allConfigData;
    serverTables.allConfigData = {
      ...tables,
      pvpGamePassConfig: { ...tables.pvpGamePassConfig, seasonEndTime },
      soloGamePassConfig: { ...tables.soloGamePassConfig, seasonEndTime },
    };
  },

  _resetDailyData(): void {
    gg.storage.setItem(StrogeDef.dayPopTeamData, '{}');
    const { data } = this;
    data.noVideoShareCount = 0;
    data.worldBoss_DailyChallengeTimes = 0;
    data.dailyUseAdCard = 0;
    data.dailyUpdateTime = vq_common.servertime.now;
    this.saveData(2);
    gg.eventManager.emit('SevenDaysVideoAwards_Update');
    gg.eventManager.emit('TransskyUpdate');
    if (!this.isLoggedIn) return;
    gg.eventManager.emit('OnUpdateRedPot', {
      mall: this.hasCardGift(),
      online: true,
      task: true,
    });
    gg.eventManager.emit('updatePveDailyRewardData');
  },
});
