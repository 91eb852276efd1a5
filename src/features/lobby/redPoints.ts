import { ProStuck } from '#src/enums/run';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import { BossBookMgr } from '#src/features/modes/bosses/book/BossBookMgr';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { lookForLimits } from '#src/features/rewards/activities/limitPages';
import { TimeLimitActivityMgr } from '#src/features/rewards/activities/TimeLimitActivityMgr';
import { NewYearActivityMgr } from '#src/features/rewards/newYear/NewYearActivityMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { SevenDayGiftMgr } from '#src/features/rewards/week/SevenDayGiftMgr';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { askServer } from '#src/network/requests/askServer';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { upper } from '#src/upper/index';
import { type ButtonName, names } from './buttons';
import { topic } from './topic';
import { passes, waiting } from './waiting';

const SUMMARY_SECONDS = 60;

/** The lobby's red points, which show where something waits for the player. */
export const redPoints = topic({
  initRedpots(): void {
    this._askSummary();
    this.schedule(this._askSummary, SUMMARY_SECONDS);
    TaskMgr.Inst.getTaskRecode();
    void SevenDayGiftMgr.Inst.look();
    void NewYearActivityMgr.Inst.init();
    void this._updateMail();
    GbaMgr.Inst.requestConfig(() => this._showRedPoints());
  },

  _askSummary(): void {
    void lookForLimits();
    // A round of the recharge activity may have begun, or the server didn't answer at the start.
    upper.recharge.requestRechargeData();
    void this._lookForRecommended();
    // The contest may have opened, or one of its phases ended.
    void MeleeRankActivityMgr.INST.getRisingStarStatus();
    void this._lookForTower();
    this._askRedPoints();
  },

  /** Also called when the player comes back from a panel in which rewards may have been taken. */
  _askRedPoints(): void {
    askServer('userInfo/getRedPointDataV1', {}, (reply) => this.updateRedpotsByTime(reply), true);
  },

  updateRedpotsByTime({ data }: Told<'userInfo/getRedPointDataV1'>): void {
    if (!this.isValid) return;
    this._news.server = data;
    const record = gg.userMgr.getServerData();
    for (const pass of passes) record[pass] = data[pass] ?? record[pass];
    const book = BossBookMgr.Inst;
    // Not all servers tell of this book: what its own page has seen then stays.
    book.bookRewardsNotReceived = data.bossBookRewardsNotReceived ?? book.bookRewardsNotReceived;
    // The home of the ranked rooms may be open and waits for this event; the arena's home asks by itself.
    gg.eventManager.emit('pvpGamePassRewardsNotReceived');
    TimeLimitActivityMgr.Inst.setRedPoints(data);
    SevenDayGiftMgr.Inst.hear(!!data.sevenDayActivityRedPointState);
    this._news.events.trophy = data.cupFreeRewardsNotReceived;
    this._news.events.sign = data.signInRedPointState;
    WelfareCenterMgr.Inst.isSignDue = !!data.signInRedPointState;
    void WelfareCenterMgr.Inst.hearLevels(!!data.levelPackageRewardsNotReceived);
    this._showRedPoints();
  },

  updateRedpotsByEvt(changed: RedPoints): void {
    Object.assign(this._news.events, changed);
    if (changed.online !== undefined) this._checkBtnGetDiamond();
    if (changed.rechargeActivity) this._checkActivities();
    this._redPointsChanged();
  },

  /** Draws the red points anew, once for all events of a frame. */
  _redPointsChanged(): void {
    this.scheduleOnce(this._showRedPoints);
  },

  _showRedPoints(): void {
    const isRed = (name: ButtonName): boolean => this._thereBtns.has(name) && !!waiting[name]?.(this._news);
    for (const name of names) this.at(name).need('red').active = isRed(name);
    this.at('head').need('red').active = !!this._news.events.avatarFrameRed;
    const hasGift = isOpen(ProStuck.Tower) && TowerGameMgr.INST.hasDayGift;
    const isCalled = WorldBossMgr.Inst.isCalling || gg.userMgr.challengeRedHasRed();
    this.at('Cgms').need('red').active = isCalled || hasGift;
    this.updateRightBtnMore();
  },
});
