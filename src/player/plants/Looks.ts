import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { readMap } from '#src/framework/storage/storedMap';
import type { Told } from '#src/network/messages/requests/index';
import { lookUp } from '#src/network/requests/askServer';
import { topic } from '../topic';

const TOLD_FRAMES = 'AvatarFrame';

/** Plant skins, battle maps, avatar frames. */
export const looks = topic(['playerAvatarFrame'], {
  addPlantSkin(skinId: number | string): void {
    if (this.IsHavePlantSkin(skinId)) return;
    this.getServerData().skinIds.push(String(skinId));
    gg.eventManager.emit('GetPlantSkin');
  },

  IsHavePlantSkin(skinId: number | string): 0 | 1 {
    return this.getServerData().skinIds.some((id) => String(id) === String(skinId)) ? 1 : 0;
  },

  setCurrPlantSkin(plantId: number, skinId: number): void {
    this.data.currPlantSkin[plantId] = skinId;
    this.saveData();
  },

  /** Returns the skin that a plant wears; 0 is the plain look. */
  getCurrPlantSkin(plantId: number): number {
    return this.data.currPlantSkin[plantId] ?? 0;
  },

  getSkinCoinNum(): number {
    return this.getServerData().skinCoin;
  },

  getPlayerMap(): number[] {
    return this.getServerData().userMapSkin.map(Number);
  },

  addPlayerMap(mapId: number): void {
    this.getServerData().userMapSkin.push(mapId);
  },

  /** Adds the battle maps among the rewards, which the rewards' popup doesn't list. */
  addGrounds(rewards: readonly ServerReward[]): void {
    for (const { detailRewardType, rewardType } of rewards) {
      const isNew = rewardType === ERewardTypes.mapSkin && !this.getPlayerMap().includes(detailRewardType);
      if (isNew) this.addPlayerMap(detailRewardType);
    }
  },

  getCurrUsedMap(): number {
    return this.data.currUsedMap;
  },

  setCurrUsedMap(mapId: number): void {
    this.data.currUsedMap = mapId;
  },

  getPvpCurrUsedMap(): number {
    return this.data.currPvpUsedMap;
  },

  setPvpCurrUsedMap(mapId: number): void {
    this.data.currPvpUsedMap = mapId;
  },

  /** Asks for the player's avatar frames; null when no answer comes. */
  async getAvatarFrameData(): Promise<Told<'headBox/homePageV1'> | null> {
    const reply = await lookUp('headBox/homePageV1', {});
    if (reply) this.playerAvatarFrame = reply.userHeadBoxSet;
    return reply;
  },

  /** Is there a frame among them that the player hasn't been told about? Answers true once for each. */
  isPlayerGetNewAvatarFrame(frameIds: readonly string[]): boolean {
    const isFirst = gg.storage.getItem(TOLD_FRAMES) === null;
    const told = readMap<string>(TOLD_FRAMES);
    const fresh = frameIds.filter((id) => !(id in told));
    if (!isFirst) this.playerAvatarFrame = frameIds;
    if (!isFirst && fresh.length === 0) return false;
    for (const id of fresh) told[id] = '1';
    gg.storage.setItem(TOLD_FRAMES, JSON.stringify(told));
    return true;
  },

  get userWearHeadBoxId(): number {
    return this.getServerData().userWearHeadBoxId;
  },

  set userWearHeadBoxId(id: number) {
    this.getServerData().userWearHeadBoxId = id;
    gg.eventManager.emit('updateAvatarFrame');
  },
});
