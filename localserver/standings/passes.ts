import { settingOf } from '#content/globalConfig';
import { arenaPassSteps } from '#content/modes/arena';
import { rankedPassSteps } from '#content/modes/rankedRooms';
import { towerPassConfig } from '#content/modes/tower/pass';
import { bossBook } from '#content/shop/bossBook';
import { meleeBookConfig } from '#content/shop/meleeBook';
import { shopConfig } from '#content/shop/shop';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { PassState } from '#src/network/messages/passes';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { PassStep } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { choosePlant } from '../accounts/choosing';
import { withoutDoubles } from '../accounts/doubles';
import { grantRewards } from '../accounts/rewards';
import { type Span, seasonAt, weekAt } from '../calendar';
import type { Call } from '../requests/Call';
import { impossible, notNow, Refusal } from '../requests/Refusal';

/** A pass: levels that play and purchases bring, and two tracks of rewards. */
export interface Pass {
  season: number;
  level: number;
  /** Points toward the next level, in passes whose levels are earned bit by bit. */
  points: number;
  /** Levels, or points, that play has brought today. */
  today: number;
  paid: PassState;
  free: Track;
  pay: Track;
}

export interface Track {
  /** Ids of the steps whose reward was taken; 0 stands for the plant that comes with the pass itself. */
  claimed: number[];
  /** The plants that the player has chosen, by step. */
  chosen: Record<string, number>;
}

export interface PassRules {
  steps: readonly PassStep[];
  /** The setting that limits the levels that play brings in a day; there is no limit without it. */
  dayLimit?: GlobalSetting;
  /** Goods ids of the gold pass, the luxury pass, and the upgrade from gold to luxury. */
  goods: readonly [gold: number, luxury?: number, upgrade?: number];
  /** The goods id of the cheaper gold pass, and the coupon that it takes. */
  cheap?: { goods: number; coupon: 'demonTowerPassCoupon' | 'pvePassCoupon' };
  /** Returns the span for which the pass lasts, if that isn't a season. */
  span?: (time: number) => Pick<Span, 'number'>;
}

/** All passes. A new one gets its entry here. */
export const passes = {
  rooms: { steps: rankedPassSteps, dayLimit: GlobalSetting.passLevels, goods: [301, 302, 303] },
  arena: { steps: arenaPassSteps, dayLimit: GlobalSetting.passLevels, goods: [304, 305, 306] },
  adventure: {
    steps: meleeBookConfig.rewardsConfig,
    goods: [GoodsId.adventureBook],
    cheap: { goods: GoodsId.cheapAdventureBook, coupon: 'pvePassCoupon' },
  },
  bosses: {
    steps: bossBook.map(({ id, level, rewards1, rewards2 }) => ({
      id,
      level,
      freeRewardInfo: rewards1,
      payRewardInfo: rewards2,
    })),
    goods: [GoodsId.bossBook],
    span: () => ({ number: 1 }),
  },
  tower: {
    steps: towerPassConfig.map(({ hAward, id, level, nAward }) => ({
      id,
      level,
      freeRewardInfo: nAward,
      payRewardInfo: hAward,
    })),
    goods: [GoodsId.towerBook],
    cheap: { goods: GoodsId.cheapTowerBook, coupon: 'demonTowerPassCoupon' },
    span: weekAt,
  },
} satisfies Record<string, PassRules>;

export type PassName = keyof typeof passes;

/** The passes that begin anew with each season. */
export const seasonPasses = (Object.keys(passes) as PassName[]).filter((name) => !('span' in passes[name]));

export const newPass = (season: number): Pass => ({
  season,
  level: 0,
  points: 0,
  today: 0,
  paid: PassState.none,
  free: { claimed: [], chosen: {} },
  pay: { claimed: [], chosen: {} },
});

export const asTexts = (values: Record<string, number>) =>
  Object.fromEntries(Object.entries(values).map(([id, value]) => [id, String(value)]));

/** The claimed steps of a track, in the form that replies use. */
export const claimedOn = ({ claimed }: Track) => Object.fromEntries(claimed.map((id) => [id, '1']));
export const chosenOn = ({ chosen }: Track) => asTexts(chosen);

export const passOf = ({ secrets }: Account, name: PassName): Pass => secrets.passes[name]!;

export const spanOf = (name: PassName, time: number): Pick<Span, 'number'> => {
  const { span = seasonAt }: PassRules = passes[name];
  return span(time);
};

/** Adds the levels that a match brings to a pass, up to the limit of the day. */
export function earnLevels({ account }: Call, name: PassName, levels: number): void {
  const pass = passOf(account, name);
  const { dayLimit }: PassRules = passes[name];
  const earned = dayLimit ? Math.min(levels, settingOf(dayLimit).globalNum! - pass.today) : levels;
  if (earned <= 0) return;
  pass.today += earned;
  pass.level += earned;
}

interface Open {
  track: Track;
  id: number;
  reward: ServerReward;
}

/** All rewards of a pass that the player could take now. */
export function openSteps(pass: Pass, { steps }: PassRules): Open[] {
  const reached = steps.filter(({ level }) => level <= pass.level);
  const of = (track: Track, key: 'freeRewardInfo' | 'payRewardInfo'): Open[] =>
    reached.flatMap(({ id, [key]: reward }) => (reward && !track.claimed.includes(id) ? [{ track, id, reward }] : []));
  return [...of(pass.free, 'freeRewardInfo'), ...(pass.paid > 0 ? of(pass.pay, 'payRewardInfo') : [])];
}

export const hasPassReward = (account: Account, name: PassName): boolean =>
  openSteps(passOf(account, name), passes[name]).length > 0;

/** Takes all rewards that are open, except those for which the player still has to choose a plant. */
export function claimPass(account: Account, name: PassName): ServerReward[] {
  const ready = openSteps(passOf(account, name), passes[name]).filter(
    ({ id, reward, track }) => !leavesChoice(reward) || track.chosen[id],
  );
  if (ready.length === 0) notNow();
  const chosen = ready.map(({ id, reward, track }) => choosePlant(account, reward, track.chosen[id]));
  const rewards = summed(withoutDoubles(account, chosen));
  for (const { id, track } of ready) track.claimed.push(id);
  grantRewards(account, rewards);
  return rewards;
}

/** The rewards that the player hasn't taken when the pass ends, with the plants chosen so far. */
export const leftInPass = (account: Account, name: PassName): ServerReward[] =>
  openSteps(passOf(account, name), passes[name]).map(({ id, reward, track }) => {
    const plant = track.chosen[id];
    return plant ? { ...reward, rewardType: ERewardTypes.card, detailRewardType: plant } : reward;
  });

/** Notes which plant the player wants from a step. The plant of step 0 comes with the purchase of the pass. */
export function chooseForPass(account: Account, name: PassName, isPaid: boolean, step: number, plant: number): void {
  const pass = passOf(account, name);
  const track = isPaid ? pass.pay : pass.free;
  const found = passes[name].steps.find(({ id }) => id === step);
  const reward = isPaid ? found?.payRewardInfo : found?.freeRewardInfo;
  if (track.claimed.includes(step)) notNow();
  if (step === 0 && isPaid) choosePlant(account, passPlant(name), plant);
  else if (reward && leavesChoice(reward)) choosePlant(account, reward, plant);
  else impossible();
  track.chosen[step] = plant;
}

function passPlant(name: PassName): ServerReward {
  const reward = shopConfig.find(({ goodsId }) => goodsId === passes[name].goods[0])?.reward[0];
  if (!reward) throw new Refusal(ResCode.SHOP_ITEM_NOT_EXIST_ERROR);
  return toServerReward(reward);
}
