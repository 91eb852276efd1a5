import { ProStuck } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { HOUR, MINUTE } from '#src/framework/data/TimeUtils';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { ServerReply } from '#src/network/messages/http';
import { LAYER_LOST, type MissionLayer } from '#src/network/messages/requests/dispatchNew';
import type { Told } from '#src/network/messages/requests/index';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { isOfToday } from '#src/network/requests/booked';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Dispatch } from '#src/upper/Dispatch';
import { did } from '#src/upper/deeds';
import { FullMessage } from './FullMessage';

/** Number of runs after which the lobby offers missions. */
const RUNS = 5;

type Home = Told<'dispatchNew/homePageV1'>;

/** Missions by their types, which are the schools of their plants. What they earn is up to the server. */
export class DispatchMgr extends Dispatch {
  static get Inst(): DispatchMgr {
    return single(DispatchMgr);
  }

  private _dispatchHomeData: Home | null = null;
  private _dispatchNewConfig: readonly MissionLayer[] | null = null;
  private _currLayersCfg: MissionLayer | null = null;
  /** The plants at work, by mission. Those in the home's record change as soon as the player chooses others. */
  private _crews: Record<string, readonly (number | null)[]> = {};
  /** When the server last told how the missions stand, in ms. */
  private _homeTime = 0;
  /** Counts claims and victories: an answer to an earlier question doesn't know of them. */
  private _changes = 0;

  get dispatchHomeData(): Home | null {
    return this._dispatchHomeData;
  }

  /** Fetches the layers of all missions, once. False when the server doesn't answer. */
  override async getDispathNewConfig(): Promise<boolean> {
    if (this._dispatchNewConfig) return true;
    const reply = await lookUp('dispatchNew/getConfigV1', {});
    if (reply?.dispatchNewConfig.length) this._dispatchNewConfig ??= reply.dispatchNewConfig;
    return this._dispatchNewConfig !== null;
  }

  /** Fetches how all missions stand. False, and nothing changes, when the server doesn't answer. */
  override async gethomePageData(): Promise<boolean> {
    const changes = this._changes;
    const reply = await lookUp('dispatchNew/homePageV1', {});
    if (!reply) return askLater(this.gethomePageData, this);
    if (changes !== this._changes) return this.gethomePageData();
    this._dispatchHomeData = reply;
    this._homeTime = vq_common.servertime.now;
    this._crews = structuredClone(reply.dispatchPlantIdMap);
    this._tellLobby();
    return true;
  }

  private _tellLobby(): void {
    gg.eventManager.emit('OnUpdateRedPot', { dispatch: true });
  }

  /** The plants fight for the next layer; the server decides, and `done` is told whether they have won. */
  passLevel(
    type: number,
    plants: readonly (number | null)[],
    done: (hasWon: boolean) => void,
    fail: (reason: string) => void,
  ): void {
    const plantIds = plants.filter((id) => id !== null);
    const message = new FullMessage(() => this.getStartTime(type) && this.getEndTime(type));
    const passed = ({ hangUpStartTime, layers }: Told<'dispatchNew/passLayersV1'>): void => {
      this._changes++;
      if (this._dispatchHomeData) {
        this._dispatchHomeData.layersMap[type] = layers;
        this._dispatchHomeData.hangUpStartTimeMap[type] = hangUpStartTime;
      }
      this._crews[type] = plantIds;
      EventMgr.Inst.event('DispatchPlant', type);
      this._tellLobby();
      message.passed();
      done(true);
    };
    const refused = ({ error, msg }: ServerReply): void => {
      if (error === LAYER_LOST) done(false);
      else fail(msg ?? '');
    };
    CommonRequest.getInstance().toRequest('dispatchNew/passLayersV1', { plantIds, type }, passed, refused, false);
    message.ask();
  }

  /** `passLevel` as a promise. Null when there was no fight, which the player is told. */
  fight(type: number, plants: readonly (number | null)[]): Promise<boolean | null> {
    return new Promise((resolve) =>
      this.passLevel(type, plants, resolve, (reason) => {
        gg.tzUtils.showToast(reason || '网络连接失败');
        resolve(null);
      }),
    );
  }

  /** Claims what all missions have earned. `done` is told how many of them had something. */
  getDispatchReward(done: (claimed: number) => void, fail: () => void): void {
    const claimed = ({ hangUpStartTime, rewards, typeList }: Told<'dispatchNew/getRewardsV1'>): void => {
      this._changes++;
      ViewMgr.Inst.getRewardWin(rewards, '派遣奖励');
      const { hangUpStartTimeMap, rewardMap } = this._dispatchHomeData ?? {};
      for (const type of typeList) {
        if (hangUpStartTime && hangUpStartTimeMap) hangUpStartTimeMap[type] = hangUpStartTime;
        if (rewardMap) rewardMap[type] = [];
      }
      if (typeList.length > 0) did('missionsClaimed', typeList.length);
      this._tellLobby();
      done(typeList.length);
    };
    CommonRequest.getInstance().toRequest('dispatchNew/getRewardsV1', {}, claimed, fail, false);
  }

  /** What a quick reward would bring now. */
  async getDispatchRewardQuickShow(): Promise<readonly ServerReward[] | null> {
    return (await lookUp('dispatchNew/showFastRewardsV1', {}))?.rewards ?? null;
  }

  /** Claims the quick reward. The server takes the stamina with the same request. */
  getDispatchRewardQuick(done: () => void, fail: () => void): void {
    const taken = (reply: Told<'dispatchNew/getFastRewardsV1'>): void => {
      this._changes++;
      ViewMgr.Inst.getRewardWin(reply.rewards, '快速派遣奖励');
      if (this._dispatchHomeData && isOfToday(reply)) this._dispatchHomeData.fastCount = reply.fastCount;
      done();
    };
    CommonRequest.getInstance().toRequest('dispatchNew/getFastRewardsV1', {}, taken, fail, false);
  }

  /** Returns what a mission has earned. The server is asked again at most once for each minute that it has worked. */
  async getDispatchRewardShowData(type: number): Promise<readonly ServerReward[]> {
    const [start, end] = [this.getStartTime(type), this.getEndTime(type)];
    const minutesAt = (time: number): number => Math.floor((Math.min(time, end) - start) / MINUTE);
    if (minutesAt(vq_common.servertime.now) !== minutesAt(this._homeTime)) await this.gethomePageData();
    return this._dispatchHomeData?.rewardMap[type] ?? [];
  }

  /** Time since which the mission's plants have been earning, in ms; 0 if none were sent. */
  getStartTime(type: number): number {
    return Number(this._dispatchHomeData?.hangUpStartTimeMap[type] ?? 0);
  }

  /** Time at which the mission is full and earns nothing more, in ms. */
  getEndTime(type: number): number {
    return this.getStartTime(type) + HOUR * this.getMaxHangUpHour();
  }

  getMaxHangUpHour(): number {
    return Number(this._dispatchHomeData?.maxHangUpHour ?? 0);
  }

  /** Layers passed so far. */
  getLayersMap(type: number): number {
    return this._dispatchHomeData?.layersMap[type] ?? 0;
  }

  getUlockNum(): number {
    return this._dispatchHomeData?.unlockNum ?? 0;
  }

  isUlockDispatchType(type: number): boolean {
    return this.getUlockNum() >= type;
  }

  crewOf(type: number): readonly number[] {
    return this._crews[type]?.filter((id) => id !== null) ?? [];
  }

  /** The plants last chosen, as a list that may be changed. */
  getBattlePlants(type: number): (number | null)[] {
    return this._dispatchHomeData?.dispatchPlantIdMap[type] ?? [];
  }

  setBattlePlants(type: number, plants: (number | null)[]): void {
    if (this._dispatchHomeData) this._dispatchHomeData.dispatchPlantIdMap[type] = plants;
  }

  getDispatchTypeListData(type: number): readonly MissionLayer[] {
    return this._dispatchNewConfig?.filter((layer) => layer.type === type) ?? [];
  }

  isLayersEnd(type: number): boolean {
    return this.getLayersMap(type) >= this.getDispatchTypeListData(type).length;
  }

  /** Sets the layer that is fought for; `index` counts from 0. */
  setLayersCfg(type: number, index: number): void {
    this._currLayersCfg = this.getDispatchTypeListData(type)[index] ?? null;
  }

  override getLayersCfg(): MissionLayer | null {
    return this._currLayersCfg;
  }

  /** Quick rewards left today. */
  getLeastQuickCs(): number {
    const { fastCount = 0, maxFastCount = 0 } = this._dispatchHomeData ?? {};
    return Math.max(0, maxFastCount - fastCount);
  }

  isUnlock(): boolean {
    return gg.gameMgr.checkProUnlock(ProStuck.Dispatch).unLock && gg.userMgr.getAllRoundNum() >= RUNS;
  }

  /** Has a mission earned all that it can? */
  haveReward(): boolean {
    const types = Object.keys(this._dispatchHomeData?.hangUpStartTimeMap ?? {}).map(Number);
    return types.some((type) => this.getStartTime(type) > 0 && this.getEndTime(type) <= vq_common.servertime.now);
  }

  dispatchTimeOver(type: number): void {
    if (this._dispatchHomeData && vq_common.servertime.now >= this.getEndTime(type)) this._tellLobby();
  }
}
