import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { managers, REROLLS, type TalentType } from '#src/enums/talents';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { PassState } from '#src/network/messages/passes';
import type { RequestReply } from '#src/network/messages/requests/index';
import { askOnce, askRoom } from '#src/network/requests/askRoom';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { Talent_Config } from '#src/tables/configs';
import type { TalentRow } from '#src/tables/rows/index';
import { Talents } from '#src/upper/Talents';

/** How a talent is obtained: column `source` of the talent's table row. */
export enum TalentUlockType {
  free = 1,
  pass,
  goldPass,
  supremeGoldPass,
}

const ENOUGH = 10;

/** The talents of the ranked rooms: which the player has, and which can be brought into the next room. */
export class TalentMgr extends Talents {
  static get Inst(): TalentMgr {
    return single(TalentMgr);
  }

  /** With a pass, the player chooses among four in place of two. */
  pvpGamePassPayState = PassState.none;
  /** The talents to choose from for the next room. */
  offer: readonly number[] = [];
  private _rerolls = 0;
  private readonly _owned = new Set<number>();

  takeHome(home: RequestReply<'pvp/homePageV1'>): void {
    this.pvpGamePassPayState = home.pvpGamePassPayState;
    this._owned.clear();
    for (const id of home.pvpTalentIds) this._owned.add(Number(id));
    this._takeOffer(home);
  }

  private _takeOffer(offer: RequestReply<'room/refreshArenaTalentV1'>): void {
    this.offer = offer.arenaTalentList;
    this._rerolls = offer.arenaTalentRefreshCount;
  }

  override addUnlockTalent(id: number): void {
    this._owned.add(id);
  }
  talentIsUlock(id: number): boolean {
    return this._owned.has(id) || this.getTalentUnlockCondition(id).condition === TalentUlockType.free;
  }
  /** Returns how a talent is obtained. `level` is the pass's level that brings it; 0 if none does. */
  getTalentUnlockCondition(id: number): { condition: TalentUlockType; level: number } {
    const steps = gg.gameMgr.allConfigData.pvpGamePassConfig.rewardsConfig;
    const step = steps.find(({ freeRewardInfo, payRewardInfo }) =>
      [freeRewardInfo, payRewardInfo].some(
        (reward) => reward?.rewardType === ERewardTypes.talent && reward.detailRewardType === id,
      ),
    );
    return { condition: Number(Talent_Config.getDataByKey(id)?.source ?? 0), level: step?.level ?? 0 };
  }

  /** For reports: how each talent is unlocked, and whether it is. */
  get unlocks() {
    const describe = (id: number) => ({ ...this.getTalentUnlockCondition(id), unlock: this.talentIsUlock(id) });
    return Object.fromEntries(Talent_Config.GetDataList().map(({ id }) => [id, describe(id)]));
  }

  /** The talents for which the player's team has too few plants. */
  private get _unfit(): TalentType[] {
    return [...managers.keys()].filter((id) => this._lacksPlantsFor(id));
  }
  /** There is an offer, and the player's team has enough plants for all of its talents. */
  get hasOffer(): boolean {
    const { _unfit: unfit, offer } = this;
    return offer.length > 0 && !offer.some((id) => unfit.includes(id));
  }

  get canReroll(): boolean {
    return this._rerolls < REROLLS;
  }

  /** Requests a new offer; when that is refused, the old one stays. Resolves to the error code, or 0. */
  refreshTalent(videoState: boolean): Promise<number> {
    return new Promise((resolve) =>
      CommonRequest.getInstance().toRequest(
        'room/refreshArenaTalentV1',
        { videoState, unfit: this._unfit },
        (offer) => {
          this._takeOffer(offer);
          resolve(0);
        },
        ({ error }) => resolve(error),
        false,
      ),
    );
  }

  /** Chooses the talent for the next room. False when the server doesn't accept it. */
  async chooseArenaTalent(id: number): Promise<boolean> {
    const { error } = await askOnce('room/chooseArenaTalentV1', { talentIds: [id] }, true);
    return error === 0;
  }

  private _lacksPlantsFor(id: TalentType): boolean {
    const school = managers.get(id);
    if (school === undefined) return false;
    const team = gg.userMgr.getCurrTeam(GAMEMODE.pvp) ?? [];
    const schools = [school, PlantCategories.Almighty];
    const { cardConfig } = gg.gameMgr.allConfigData;
    return cardConfig.filter(({ id: plant, type }) => team.includes(plant) && schools.includes(type)).length < ENOUGH;
  }
  /** Tells the player what the team lacks for a talent; false when it lacks nothing. */
  checkGenreTalent(id: number): boolean {
    if (!this._lacksPlantsFor(id)) return false;
    gg.tzUtils.showToast(`使用该天赋编队中至少需要${ENOUGH}个${PlantCategoriesName[managers.get(id)!]}精灵`);
    return true;
  }

  // The twelve talents that may be offered

  async getChooseHomeData(): Promise<{ formation: number[]; owned: number[] } | null> {
    const { reply } = await askRoom('pvp/talentHomePageV1', {});
    if (!reply) return null;
    const owned = reply.pvpTalentIds.map(Number);
    for (const id of owned) this._owned.add(id);
    return { formation: reply.pvpTalentChooseInfo.map(Number), owned };
  }
  async updateChooseTalent(chooseTalentIds: readonly number[]): Promise<boolean> {
    const { error } = await askRoom('pvp/updateUserChooseTalentV1', { chooseTalentIds: [...chooseTalentIds] }, 2);
    // The next offer is drawn from the new twelve.
    if (error === 0) this.offer = [];
    return error === 0;
  }
}

export const talentRow = (id: number): TalentRow | null => Talent_Config.getDataByKey(id) ?? null;
