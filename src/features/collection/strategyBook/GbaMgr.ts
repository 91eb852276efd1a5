import { PackKind } from '#src/enums/PackKind';
import { ERewardState } from '#src/enums/states';
import type { TEAMTYPE } from '#src/enums/team';
import { longerLists, readIdLists } from '#src/framework/data/collections';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Told } from '#src/network/messages/requests/index';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { packsOf } from '#src/player/purchases/GiftPacks';
import { type CardCollectionRow, type GiftPackRow, serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { rewardTrack, type Taken, type TrackStep } from './rewardTrack';

/** The guide to good teams: sets of plants for each style, and the rewards for collecting them. */
export class GbaMgr {
  static get Inst(): GbaMgr {
    return single(GbaMgr);
  }

  private _plantsTaken: Taken = {};
  private _starsTaken: Taken = {};

  get configArr(): readonly CardCollectionRow[] {
    return serverTables.allConfigData?.cardCollectionRewardConfig ?? [];
  }

  /** Asks for the sets when the login has brought none. Fights and the training ground need them, too. */
  requestConfig(done: () => void): void {
    if (this.configArr.length) {
      done();
      return;
    }
    const keep = ({ cardCollectionRewardConfig }: Told<'config/getCardCollectionRewardConfigV1'>): void => {
      serverTables.allConfigData = { ...serverTables.allConfigData, cardCollectionRewardConfig };
      done();
    };
    CommonRequest.getInstance().toRequest('config/getCardCollectionRewardConfigV1', {}, keep, done);
  }

  getConfigByID(setId: number | string): CardCollectionRow | null {
    return this.configArr.find(({ id }) => id === Number(setId)) ?? null;
  }

  /** Returns the style to which a set belongs; 0 for a set that doesn't exist. */
  getGenreType(setId: number | string): TEAMTYPE {
    return this.getConfigByID(setId)?.teamType ?? 0;
  }

  /** Styles that have sets. */
  get styles(): TEAMTYPE[] {
    return [...new Set(this.configArr.map(({ teamType }) => teamType))].sort((a, b) => a - b);
  }

  getGenreTypeConfigList(genre: TEAMTYPE): CardCollectionRow[] {
    return this.configArr.filter(({ teamType }) => teamType === genre);
  }

  /** All sets of the style to which this one belongs. */
  getGenreConfig(setId: number | string): CardCollectionRow[] {
    return this.getGenreTypeConfigList(this.getGenreType(setId));
  }

  isLock(cardId: number): boolean {
    return !gg.userMgr.getOwnPlant(cardId);
  }

  /** Sets of which the player has every plant. */
  getCollectGenre(): number {
    return this.configArr.filter(({ cardId }) => !cardId.some((id) => this.isLock(id))).length;
  }

  // Rewards

  updateAwardRecordData(taken: unknown): void {
    this._plantsTaken = longerLists(this._plantsTaken, readIdLists(taken));
  }

  updateStarAwardRecordData(taken: unknown): void {
    this._starsTaken = longerLists(this._starsTaken, readIdLists(taken));
  }

  /** All steps of a set, with what can be taken now. */
  getRewardTrack(set: CardCollectionRow): TrackStep[] {
    return rewardTrack(set, this._plantsTaken, this._starsTaken);
  }

  /** Whether the first reward of the set was taken. */
  _collectAwardIsOver(setId: number): boolean {
    return !!this._plantsTaken[setId]?.includes(0);
  }

  /** Whether any reward of the set can be taken now. */
  checkAwardRedPoint(set: CardCollectionRow): boolean {
    return this.getRewardTrack(set).some(({ status }) => status === ERewardState.canGet);
  }

  checkGenreRedPoint(genre: TEAMTYPE): boolean {
    return this.getGenreTypeConfigList(genre).some((set) => this.checkAwardRedPoint(set));
  }

  checkRedPoint(): boolean {
    return this.configArr.some((set) => this.checkAwardRedPoint(set));
  }

  /** Takes the reward for plants; null when the server refuses. */
  async requestAward(setId: number, boxId: number): Promise<readonly ServerReward[] | null> {
    const reply = await claim('card/getCardCollectionRewardV1', { id: setId, boxId });
    if (reply) this.updateAwardRecordData(reply.cardCollectionRewardMap);
    return reply && told(reply.rewardInfoBeans);
  }

  /** Takes the reward for stars; null when the server refuses. */
  async requestStarAward(setId: number, starId: number): Promise<readonly ServerReward[] | null> {
    const reply = await claim('card/getCardCollectionStarRewardV1', { id: setId, starId });
    if (reply) this.updateStarAwardRecordData(reply.cardCollectionStarRewardMap);
    return reply && told(reply.rewardInfoBeans);
  }

  // Packs and articles

  getGenrePacksWithTeamType(genre: TEAMTYPE): GiftPackRow[] {
    return packsOf(PackKind.genre).filter(({ page1 }) => page1 === genre);
  }

  /** The pack of the set, or else the usual one of its style. */
  getGenrePack(setId: number): GiftPackRow | null {
    const own = packsOf(PackKind.genre).find(({ page3 }) => page3 === setId);
    const ofStyle = this.getGenrePacksWithTeamType(this.getGenreType(setId));
    return own ?? ofStyle.find(({ page2 }) => page2 === 1) ?? null;
  }

  /** Opens the game club's article about the set. */
  goTeamTeach(setId: number): void {
    const link = vq_common.config.getTeamTechGrupUrl(setId);
    if (link) upper.gameClub.openGameClubWithUrl(link);
    else gg.tzUtils.showToast('暂无攻略信息');
  }
}

function told(rewards: readonly ServerReward[]): readonly ServerReward[] {
  gg.eventManager.emit('OnUpdateRedPot', { gba: true });
  return rewards;
}
