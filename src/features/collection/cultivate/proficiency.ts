import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE, isReplayMode } from '#src/enums/run';
import { higherCounts, longerLists, readIdLists } from '#src/framework/data/collections';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { claim } from '#src/network/requests/claim';
import type { Counts } from '#src/player/record/ServerRecord';
import { type ProficientRow, serverTables } from '#src/tables/server/index';
import { topic } from './topic';

const steps = (): readonly ProficientRow[] => serverTables.allConfigData?.proficientConfig ?? [];

/** What plants gain by winning, and the rewards for it. */
export const proficiency = topic(['_points', '_taken'], {
  /** Points by plant. */
  get cardProficientMap(): Counts {
    return this._points;
  },

  /** Steps whose rewards were taken, by plant. */
  get cardProficientRewardStateMap(): Readonly<Record<string, readonly number[]>> {
    return this._taken;
  },

  initCardProficientData(taken: Readonly<Record<string, unknown>> | null, points: Counts | null): void {
    this._taken = { ...this._taken, ...readIdLists(taken) };
    this._points = points ?? {};
    gg.eventManager.emit('UpdatePlantProficiency');
  },

  /** The player has won a fight: all plants of the row that belong to the player gain a point. Lent ones don't. */
  addCardProficient(): void {
    const mode = gg.gameMgr.getGameMode();
    if (mode === GAMEMODE.test || isReplayMode(mode)) return;
    const ids = gg.gameMgr.battle.getAllPlants().flatMap((unit) => {
      if (!unit) return [];
      const own = unit.isClone() ? [] : [unit.getActionPlant()];
      return unit.parasiticTimes > 0 ? [...own, ActionPlant.parasiticgrass] : own;
    });
    const cardIds = [...new Set(ids)].filter((id) => id > 0 && gg.userMgr.getOwnPlant(id));
    if (cardIds.length === 0) return;
    const requests = CommonRequest.getInstance();
    const told = ({ cardProficientMap = {} }: Told<'card/addCardProficientV1'>): void => {
      this._points = higherCounts(this._points, cardProficientMap);
      gg.eventManager.emit('UpdatePlantProficiency');
    };
    requests.unasked(() => requests.toRequest('card/addCardProficientV1', { cardIds }, told, undefined, false));
  },

  /** Returns how many steps the plant has reached, and its points beyond the last of them. */
  getCardProficient(plantId: number): { index: number; proficient: number } {
    let left = Number(this._points[plantId] ?? 0);
    let index = 0;
    for (const { proficientNum } of steps()) {
      if (proficientNum > left) break;
      left -= proficientNum;
      index++;
    }
    return { index, proficient: left };
  },

  proficientCanReceive(plantId: number): boolean {
    const reached = steps().slice(0, this.getCardProficient(plantId).index);
    return reached.some(({ id }) => !this._taken[plantId]?.includes(id));
  },

  /** Takes the reward of a step; null when the server refuses. */
  async receiveProficientReward(plantId: number, stepId: number): Promise<readonly ServerReward[] | null> {
    const reply = await claim('card/getCardProficientRewardV1', { cardId: plantId, id: stepId });
    if (!reply) return null;
    const taken = longerLists(this._taken, { [plantId]: [stepId] });
    this._taken = longerLists(taken, readIdLists(reply.cardProficientRewardStateMap));
    this._points = higherCounts(this._points, reply.cardProficientMap ?? {});
    gg.eventManager.emit('UpdatePlantProficiency', plantId);
    return reply.rewardInfoBeans ?? [];
  },
});
