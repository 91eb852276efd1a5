import { type AscendTask, reportedAscendTasks } from '#src/enums/activityTasks';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { GAMEMODE } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { HeroDrawRow, HeroRewardRow, HeroTaskRow } from '#src/network/messages/requests/activityOfUpStar';
import type { RequestReply } from '#src/network/messages/requests/index';
import { TaskReports, tellServer } from '#src/network/requests/TaskReports';
import type { GiftPackRow } from '#src/tables/server/index';
import { serverTables } from '#src/tables/server/index';
import type { PlantAscend } from '#src/upper/PlantAscend';
import { LimitedMgr } from '../LimitedMgr';
import { TimeLimitActivityMgr } from '../TimeLimitActivityMgr';

const { alreadyGet, canGet, unmet } = ERewardState;

/** The player chooses a plant; its stars and deeds bring rewards, and crystals for a board of prizes. */
export class PlantAscendHelpMgr extends LimitedMgr<'activityOfUpStar/heroesRoadHomePageV1'> implements PlantAscend {
  static get Inst(): PlantAscendHelpMgr {
    return single(PlantAscendHelpMgr);
  }

  protected override readonly homePath = 'activityOfUpStar/heroesRoadHomePageV1';
  protected override readonly id = ActivityLimitId.RoadGrowth;

  private readonly _reports = new TaskReports<AscendTask>((typeId, num, answered) =>
    tellServer(
      'activityOfUpStar/addHeroesRoadProgressV1',
      { typeId, num },
      // The server books a room before its last fight is seen here, so what the reply tells of other tasks may be counted
      // again.
      ({ heroesRoadTaskProgressMap: told }) =>
        this.change(({ heroesRoadTaskProgressMap: done }) => ({
          heroesRoadTaskProgressMap: { ...done, [typeId]: told[typeId] ?? 0 },
        })),
      answered,
    ),
  );

  /** Loads the tables and the home record; false if any of them is missing. */
  override async loadAll(): Promise<boolean> {
    const tables = new Promise<void>((done) => {
      if (serverTables.dwActivityConfig) done();
      else serverTables.getDuanWuAllConfig(done);
    });
    const [isThere] = await Promise.all([TimeLimitActivityMgr.Inst.withTables(this.load()), tables]);
    return !!serverTables.dwActivityConfig && isThere;
  }

  /** When a page's part of the activity ends. */
  getActivityEndTime(page: 'path' | 'tasks' | 'blessing'): number {
    const { heroesRoadLuckDrawEndTime: draws = 0, heroesRoadRechargeEndTime: others = 0 } = this.home ?? {};
    return page === 'blessing' ? draws : others;
  }

  // The plant

  getActivityChoosePlant(): number {
    return this.home?.heroesRoadChooseCardId ?? 0;
  }

  private get _limit() {
    const rows = TimeLimitActivityMgr.Inst.limitActivityConfig?.activityTimeConfig;
    return rows?.find(({ id }) => id === ActivityLimitId.RoadGrowth);
  }

  get activityCardIdArray(): readonly number[] {
    return this._limit?.cardIdArray?.[this.home?.xsHeroesRoadChooseIndex ?? 0] ?? [];
  }

  getActivityPlantInfo(plant = this.getActivityChoosePlant()): string {
    const words = this._limit?.message?.split('|')[this.home?.xsHeroesRoadChooseIndex ?? 0]?.split(',');
    return words?.[this.activityCardIdArray.indexOf(plant)]?.replace('*', '\n') ?? '';
  }

  heroesRoadChooseCard(cardId: number) {
    return this.take('activityOfUpStar/heroesRoadChooseCardV1', { cardId }, (reply) => ({
      heroesRoadChooseCardId: cardId,
      heroesRoadFreeRewardMap: reply.heroesRoadFreeRewardMap,
      heroesRoadChooseCardInitLevel: reply.heroesRoadChooseCardInitLevel,
    }));
  }

  private get _level(): number {
    return gg.userMgr.getOwnPlant(this.getActivityChoosePlant())?.level ?? 0;
  }

  // Its stars

  getHeroPathConfig(): readonly HeroRewardRow[] {
    return this._rewards.filter(({ needStar }) => needStar >= 0);
  }

  /** The row that brings the plant itself. */
  get unlockRow(): HeroRewardRow | undefined {
    return this._rewards.find(({ needStar }) => needStar < 0);
  }

  get unlockPack(): GiftPackRow | undefined {
    return this.unlockRow && this.getGiftPack(this.unlockRow.packageId);
  }

  private get _rewards(): readonly HeroRewardRow[] {
    return serverTables.dwActivityConfig?.dwActivityRewardConfig ?? [];
  }

  /** Whether the plant had reached the star before the player chose it for the activity. */
  isOldStar({ needStar }: HeroRewardRow): boolean {
    return (this.home?.heroesRoadChooseCardInitLevel ?? 0) > needStar;
  }

  isReached({ needStar }: HeroRewardRow): boolean {
    return needStar >= 0 && this._level > needStar;
  }

  getHeroPathRewardState(track: 'free' | 'paid', row: HeroRewardRow): ERewardState {
    if (!this.home || !this.isReached(row)) return unmet;
    const { num, rewardId } = row;
    const { heroesRoadFreeRewardMap: free, heroesRoadPayRewardMap: paid } = this.home;
    const isTaken = track === 'free' ? (free[rewardId] ?? 0) > 0 : (paid[rewardId] ?? 0) >= num;
    return isTaken ? alreadyGet : canGet;
  }

  getGiftPack(id: number): GiftPackRow | undefined {
    return serverTables.allConfigData.giftPackConfig.find((pack) => pack.id === id);
  }

  getHeroesRoadFreeReward({ rewardId }: HeroRewardRow, cardId = this.getActivityChoosePlant()) {
    const fields = { id: rewardId, cardId };
    return this.take('activityOfUpStar/getHeroesRoadFreeRewardV1', fields, ({ heroesRoadFreeRewardMap }) => ({
      heroesRoadFreeRewardMap,
    }));
  }

  addHeroesRoadPayReward({ rewardId }: HeroRewardRow): void {
    this.noteBought(({ heroesRoadPayRewardMap: paid }) => ({
      heroesRoadPayRewardMap: { ...paid, [rewardId]: (paid[rewardId] ?? 0) + 1 },
    }));
  }

  // Its tasks

  /** Returns the current task of each group, or its last one when all are done. */
  getDwActivityTaskConfig(): HeroTaskRow[] {
    const all = serverTables.dwActivityConfig?.dwActivityTaskConfig ?? [];
    const state = this.home?.xsHeroesRoadPlayerState ?? 0;
    const groups = [...new Set(all.map(({ groupId }) => groupId))];
    return groups.flatMap((id) => {
      const rows = all.filter(({ groupId }) => groupId === id).toSorted((a, b) => a.groupOrder - b.groupOrder);
      const row = rows[Math.min(this._claimed(rows[0]!.type), rows.length - 1)]!;
      return row.newTask >= state ? [row] : [];
    });
  }

  private _claimed(type: AscendTask): number {
    return this.home?.heroesRoadTaskRewardStateMap[type] ?? 0;
  }

  getDwActivityProg(type: AscendTask): number {
    return this.home?.heroesRoadTaskProgressMap[type] ?? 0;
  }

  getHeroTaskRewardState({ condition, groupOrder, type }: HeroTaskRow): ERewardState {
    if (groupOrder <= this._claimed(type)) return alreadyGet;
    return this.getDwActivityProg(type) >= condition ? canGet : unmet;
  }

  getHeroesRoadTaskReward({ id }: HeroTaskRow) {
    return this.take('activityOfUpStar/getHeroesRoadTaskRewardV1', { id }, (reply, home) => ({
      heroesRoadTaskProgressMap: reply.heroesRoadTaskProgressMap ?? home.heroesRoadTaskProgressMap,
      heroesRoadTaskRewardStateMap: reply.heroesRoadTaskRewardStateMap,
    }));
  }

  /**
   * Counts progress for the current task of this type. What is done between a task's end and its claim doesn't count.
   */
  completeTask(type: AscendTask, amount = 1): void {
    if (!this.getActivityChoosePlant() || gg.gameMgr.getGameMode() === GAMEMODE.test) return;
    const row = this.getDwActivityTaskConfig().find((task) => task.type === type);
    if (!row || this.getHeroTaskRewardState(row) !== unmet) return;
    if (reportedAscendTasks.includes(type)) this._reports.add(type, amount);
    // What the server counts is only shown here at once.
    else
      this.change(({ heroesRoadTaskProgressMap: done }) => ({
        heroesRoadTaskProgressMap: { ...done, [type]: (done[type] ?? 0) + amount },
      }));
  }

  // The board

  get prizes(): readonly HeroDrawRow[] {
    return serverTables.dwActivityConfig?.dwActivityRechargeConfig ?? [];
  }

  get drawn(): readonly number[] {
    return this.home?.heroesRoadDrawGetIdSet ?? [];
  }

  getIntegral(): number {
    return this.home?.ancientCrystallization ?? 0;
  }

  addIntegral(_crystals: number): void {
    this.loadAnew();
  }

  /** What the next draw costs, what all that are left cost together, and how many are left. */
  getCurrentCost(): { one: number; all: number; count: number } {
    const costs = serverTables.getGlobalConfg(GlobalSetting.heroDrawCosts)?.globalLock?.split('|').map(Number) ?? [];
    const left = costs.slice(this.drawn.length);
    return { one: left[0] ?? costs.at(-1) ?? 0, all: left.reduce((sum, cost) => sum + cost, 0), count: left.length };
  }

  selectHeroesRoadDrawPlant(id: number, plantId: number) {
    return this.take('activityOfUpStar/selectHeroesRoadDrawPlantV1', { id, plantId }, (_reply, home) => ({
      heroesRoadDrawSelectPlantMap: { ...home.heroesRoadDrawSelectPlantMap, [id]: plantId },
    }));
  }

  heroesRoadDraw(drawCount: number): Promise<RequestReply<'activityOfUpStar/heroesRoadDrawV1'> | null> {
    const { all, one } = this.getCurrentCost();
    const cost = drawCount === 1 ? one : all;
    return this.take('activityOfUpStar/heroesRoadDrawV1', { drawCount }, ({ rewardIds }, home) => {
      const drawn = [...home.heroesRoadDrawGetIdSet, ...rewardIds];
      return {
        ancientCrystallization: home.ancientCrystallization - cost,
        heroesRoadDrawGetIdSet: drawn.length >= this.prizes.length ? [] : drawn,
      };
    });
  }

  // Red points

  getRedPoint(page: 'path' | 'tasks' | 'blessing'): boolean {
    if (!this.getActivityChoosePlant()) return true;
    if (page === 'blessing') return this.getIntegral() >= this.getCurrentCost().one;
    if (page === 'tasks')
      return this.getDwActivityTaskConfig().some((row) => this.getHeroTaskRewardState(row) === canGet);
    return this.getHeroPathConfig().some(
      (row) => !this.isOldStar(row) && this.getHeroPathRewardState('free', row) === canGet,
    );
  }

  /** Whether any of the pages has a red point; null while nothing is known. */
  getMainRechargeActivityRedPoint(): boolean | null {
    return this.home && (['path', 'tasks', 'blessing'] as const).some((page) => this.getRedPoint(page));
  }
}
