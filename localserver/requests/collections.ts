import { ERewardTypes } from '#src/enums/rewards';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { CardCollectionRow } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { grantRewards } from '../accounts/rewards';
import type { Call } from './Call';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

type Taken = Account['cardCollectionRewardMap'];

const takenOf = (map: Taken, setId: number): number[] => JSON.parse(map[setId] ?? '[]');

/** Notes the step, or refuses when it was taken before or can't be taken yet. */
function take(map: Taken, setId: number, step: number, mayTake: boolean): Taken {
  const taken = takenOf(map, setId);
  if (!mayTake || taken.includes(step)) throw new Refusal(REFUSED, '暂时不能领取');
  map[setId] = JSON.stringify([...taken, step]);
  return { [setId]: map[setId] };
}

function find({ account, tables }: Call, setId: number): { set: CardCollectionRow; own: PlantRecord[] } {
  const set = tables.cardCollectionRewardConfig.find(({ id }) => id === setId);
  if (!set) throw new Refusal(REFUSED, '没有该流派');
  const own = set.cardId.flatMap((id): PlantRecord[] => {
    const text = account.userCardMap[id];
    return text ? [JSON.parse(text)] : [];
  });
  return { set, own };
}

/** The guide's sets of plants. */
export const collections: Requests = {
  'config/getCardCollectionRewardConfigV1': ({ tables }) => ({
    cardCollectionRewardConfig: tables.cardCollectionRewardConfig,
  }),

  'card/getCardCollectionRewardV1': (call, { id, boxId }) => {
    const { account } = call;
    const { set, own } = find(call, id);
    const needed = set.nums[boxId] ?? Number.POSITIVE_INFINITY;
    const cardCollectionRewardMap = take(account.cardCollectionRewardMap, id, boxId, own.length >= needed);
    const [item, rewardNum] = set.reward[boxId]!;
    const rewardInfoBeans = [{ rewardType: ERewardTypes.props, detailRewardType: item, rewardNum }];
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans, cardCollectionRewardMap };
  },

  'card/getCardCollectionStarRewardV1': (call, { id, starId }) => {
    const { account, tables } = call;
    const { set, own } = find(call, id);
    const stars = own.reduce((sum, { level }) => sum + level - 1, 0);
    const step = tables.starRewardConfig.find((row) => row.id === starId);
    const hasPlants = takenOf(account.cardCollectionRewardMap, id).length === set.nums.length;
    const next = set.starReward[takenOf(account.cardCollectionStarRewardMap, id).length];
    const mayTake = !!step && hasPlants && next === starId && stars >= step.star;
    const cardCollectionStarRewardMap = take(account.cardCollectionStarRewardMap, id, starId, mayTake);
    const rewardInfoBeans = step!.rewardInfoBeanList;
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans, cardCollectionStarRewardMap };
  },
};
