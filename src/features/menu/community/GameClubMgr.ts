import { GlobalSetting } from '#src/enums/GlobalSetting';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Fields, OncePath, Told } from '#src/network/messages/requests/index';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { reasonOf } from '#src/platform/adapters/reasonOf';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { GameClub } from '#src/upper/GameClub';

export enum ClubPage {
  welfare = 0,
  novice = 1,
  sign = 2,
  task = 3,
}

type ClubData = Omit<Told<'gameCircle/homePageV1'>, 'error' | 'msg'>;

/** Likes that bring the newcomer's reward. */
export const TotalLinkNum = 2;
/** What the club tasks ask for, by their place in the table. */
export const TaskCount = [2, 1, 5] as const;

const [DATA_FROM, PAGES_FROM] = ['2.25.4', '2.25.1'];
/** What the platform counts: joined, days, likes, shares and shared films. */
const DATA_TYPES = [1, 4, 5, 6, 7];
const ENTERED = 'gameGroup_redpot';
const opened = (page: ClubPage): string => `GAMECLUBOPEN${page}`;

/** Reads a setting such as "1;2;100|3;1;20", entry by entry. */
const entriesOf = (setting: GlobalSetting): number[][] =>
  (serverTables.getGlobalConfg(setting)?.globalLock ?? '')
    .split('|')
    .filter(Boolean)
    .map((entry) => entry.split(';').map(Number));

/** What newcomers to the club get. */
export const welcomeGifts = (): { item: number; count: number }[] =>
  entriesOf(GlobalSetting.clubWelcome).map(([item = 0, count = 0]) => ({ item, count }));

/** The days of signing in that bring something. */
export const milestones = (): { day: number; item: number; count: number }[] =>
  entriesOf(GlobalSetting.clubDays).map(([day = 0, item = 0, count = 0]) => ({ day, item, count }));

const isRecent = (version: string): boolean =>
  mpsdk.utils.compareVersion(vq_common.platform.getSystemInfoSync()?.SDKVersion ?? '0', version) >= 0;

/** The game's page on WeChat, and what taking part in it brings. */
export class GameClubMgr extends GameClub {
  static get inst(): GameClubMgr {
    return single(GameClubMgr);
  }

  gameClubData: ClubData = {
    newReward: false,
    signInDay: 0,
    signInReward: [],
    taskRewardState: {},
    likeNum: 0,
    shareNum: 0,
    shareVideoNum: 0,
    totalLikeNum: 0,
  };

  constructor() {
    super();
    gg.eventManager.on('SevenDaysVideoAwards_Update', () => void this.getHomePageData(), this);
  }

  /** Loads what the player has done in the club, which only WeChat counts. Settles in any case. */
  async getHomePageData(): Promise<void> {
    if (!vq_adapter.inst.onWx()) return;
    const body = await this._askPlatform().catch((error) => {
      console.log('GameClubMgr', reasonOf(error));
      return null;
    });
    const data = body && (await lookUp('gameCircle/homePageV1', body));
    if (data) this.gameClubData = data;
    this._checkRedPot();
  }

  private async _askPlatform(): Promise<Fields<'gameCircle/homePageV1'>> {
    if (!isRecent(DATA_FROM)) throw new Error('微信版本低，无法获取数据');
    const sessionKey = await vq_common.platform.getCurrentSessionKey();
    return { sessionKey, ...(await vq_common.platform.getGameClubData(DATA_TYPES)) };
  }

  getNoviceReward(): Promise<void> {
    return this._claim('gameCircle/getNewRewardV1', {}, () => ({ newReward: true }));
  }
  getSignInReward(day: number): Promise<void> {
    return this._claim('gameCircle/getSignInRewardV1', { day }, ({ signInReward }) => ({
      signInReward: [...signInReward, String(day)],
    }));
  }
  getTaskReward(id: number): Promise<void> {
    return this._claim('gameCircle/getTaskRewardV1', { id }, ({ taskRewardState }) => ({
      taskRewardState: { ...taskRewardState, [id]: 2 },
    }));
  }

  private async _claim<P extends OncePath & `gameCircle/${string}`>(
    path: P,
    fields: Fields<P>,
    taken: (data: ClubData) => Partial<ClubData>,
  ): Promise<void> {
    const reply = await claim(path, fields);
    if (!reply) return;
    this.gameClubData = { ...this.gameClubData, ...taken(this.gameClubData) };
    this._checkRedPot();
    ViewMgr.Inst.getRewardWin((reply as Told<'gameCircle/getNewRewardV1'>).rewards, '游戏圈');
  }

  // The club's pages

  openGameClub(slot = 0): void {
    this.openGameClubWithUrl(vq_common.config.getGamecircle(slot));
  }

  override openGameClubWithUrl(link: string): void {
    if (!vq_adapter.inst.onWx()) gg.tzUtils.showToast('敬请期待');
    else if (!isRecent(PAGES_FROM)) gg.tzUtils.showToast('请升级微信版本');
    else vq_common.platform.openPage(link);
  }

  /** Notes that the player has visited the club, or seen its groups, at least once. */
  noteEntered(): void {
    gg.storage.setItem(ENTERED, '1');
    gg.eventManager.emit('GameClubStatusUpdate');
  }

  // Red points

  openPage(page: ClubPage): void {
    gg.storage.setItem(opened(page), '1');
    this._checkRedPot();
  }

  isCanSignIn(day: number): boolean {
    const { signInDay, signInReward } = this.gameClubData;
    return signInDay >= day && !signInReward.includes(String(day));
  }

  getTaskProgress(id: number): number {
    const { likeNum, shareNum, shareVideoNum } = this.gameClubData;
    return { 1: shareNum, 2: shareVideoNum, 3: likeNum }[id] ?? 0;
  }

  isRed(page: ClubPage): boolean {
    if (page === ClubPage.welfare) return gg.storage.getItem(ENTERED) !== '1';
    const { newReward, taskRewardState, totalLikeNum } = this.gameClubData;
    const waits = {
      [ClubPage.novice]: () => totalLikeNum >= TotalLinkNum && !newReward,
      [ClubPage.sign]: () => milestones().some(({ day }) => this.isCanSignIn(day)),
      [ClubPage.task]: () => Object.values(taskRewardState).some((state) => Number(state) === 1),
    };
    return !gg.storage.getItem(opened(page)) || waits[page]();
  }

  private _checkRedPot(): void {
    const pages = [ClubPage.welfare, ClubPage.novice, ClubPage.sign, ClubPage.task];
    gg.eventManager.emit('OnUpdateRedPot', { gameClub: pages.some((page) => this.isRed(page)) });
  }
}
