import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { PassState } from '#src/network/messages/passes';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { PassStep } from '#src/tables/server/index';
import { choiceOf, isOwned, plantsToChoose } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { PrizeState } from '../PrizeCell';
import { isOver } from '../timeUntil';
import type { PassHome, PassSource, PassTrack } from './PassMode';

/** A reward on its track. */
export interface StepReward {
  step: PassStep;
  isPaid: boolean;
  reward: ServerReward;
  /** The plant that the player has chosen; 0 for none. */
  chosen: number;
  /** Number of the reward's background; 1 is plain. */
  ground: number;
}

const [PLAIN, GOLDEN] = [1, 2];
/** Rewards whose id is the rarity of the plants that the player chooses from. */
const plantKinds: readonly ERewardTypes[] = [ERewardTypes.optionalCard, ERewardTypes.optionalHaveCard];

/** False for a choice among the player's own plants while they have none of that kind. */
function canChoose(reward: ServerReward): boolean {
  const goods = toGoods(reward);
  return !choiceOf(goods).isOwnOnly || plantsToChoose(goods).some(({ id }) => isOwned(id));
}

/** Tables also write a step that brings nothing on a track as a reward of nothing. */
const orNone = (reward: ServerReward | null): ServerReward | null =>
  reward && (reward.detailRewardType || reward.rewardNum) ? reward : null;

/** The steps of a pass, and how far the player has come on them. */
export class Pass {
  readonly steps: readonly PassStep[];
  /** When its season ends; 0 for never. */
  private readonly _end: number;

  constructor(
    { plant, table }: PassSource,
    readonly home: PassHome,
  ) {
    const steps = table.rewardsConfig
      .toSorted((a, b) => a.level - b.level)
      .map((step) => ({
        ...step,
        freeRewardInfo: orNone(step.freeRewardInfo),
        payRewardInfo: orNone(step.payRewardInfo),
      }));
    this._end = Number(table.seasonEndTime);
    this.steps = plant ? [{ id: 0, level: 0, freeRewardInfo: null, payRewardInfo: plant }, ...steps] : steps;
  }

  /** Whether its season is over. Players who buy the pass then get that of the next season. */
  get isOver(): boolean {
    return isOver(this._end);
  }

  private _track(isPaid: boolean): PassTrack {
    return isPaid ? this.home.paid : this.home.free;
  }

  rewardOf(step: PassStep, isPaid: boolean): StepReward | null {
    const reward = isPaid ? step.payRewardInfo : step.freeRewardInfo;
    if (!reward) return null;
    const ground = (isPaid ? step.payBgType : step.freeBgType) ?? (this._standsOut(step, reward) ? GOLDEN : PLAIN);
    return { step, isPaid, reward, ground, chosen: Number(this._track(isPaid).chosen[step.id] ?? 0) };
  }

  /** Where the table doesn't say it, super rare plants to choose from stand out, until their step is taken from. */
  private _standsOut({ id }: PassStep, { detailRewardType, rewardType }: ServerReward): boolean {
    const isTaken = [false, true].some((isPaid) => Number(this._track(isPaid).claimed[id]) === 1);
    return plantKinds.includes(rewardType) && detailRewardType === PlantRareType.superRare && !isTaken;
  }

  stateOf({ id, level }: PassStep, isPaid: boolean): PrizeState {
    if (isPaid && this.home.state === PassState.none) return PrizeState.ahead;
    if (Number(this._track(isPaid).claimed[id]) === 1) return PrizeState.taken;
    return this.home.level >= level ? PrizeState.ready : PrizeState.ahead;
  }

  /** Returns why a plant can't be chosen yet; empty if it can. */
  refusalOf({ isPaid, step }: StepReward): string {
    // Step 0 is the plant that comes with the pass itself: it can be chosen even before the pass is bought.
    if (!isPaid || step.id === 0 || this.stateOf(step, true) !== PrizeState.ahead) return '';
    return this.home.state === PassState.none ? '未开通黄金版' : '未解锁';
  }

  get ready(): StepReward[] {
    return [false, true].flatMap((isPaid) =>
      this.steps.flatMap(
        (step) => (this.stateOf(step, isPaid) === PrizeState.ready && this.rewardOf(step, isPaid)) || [],
      ),
    );
  }

  private get _open(): StepReward[] {
    return this.ready.filter(({ chosen, reward }) => leavesChoice(reward) && !chosen);
  }

  /** The first reward that still waits for a plant which the player can choose. */
  get firstOpen(): StepReward | undefined {
    const open = this._open.filter(({ reward }) => canChoose(reward));
    return open.toSorted((a, b) => a.step.level - b.step.level)[0];
  }

  /** A reward whose plant has to be chosen before the rest can be taken. */
  get unchosen(): StepReward | undefined {
    const { _open: open, ready } = this;
    const urgent = open.find(({ isPaid, reward }) => isPaid && reward.rewardType === ERewardTypes.optionalCard);
    return urgent ?? (open.length === ready.length ? open[0] : undefined);
  }

  /** Number of levels that the player still needs to reach the last step. */
  get levelsLeft(): number {
    return this.steps.at(-1)!.level - this.home.level;
  }

  /** Index of the next step to reach; the last one when all are passed. */
  get next(): number {
    const next = this.steps.findIndex(({ level }) => level > this.home.level);
    return next < 0 ? this.steps.length - 1 : next;
  }

  /** How far the player has come from the first step, counted in steps. */
  get walked(): number {
    const { next, steps } = this;
    const [from, to] = [steps[next - 1], steps[next]];
    if (!from || !to) return 0;
    return next - 1 + Math.min(1, (this.home.level - from.level) / (to.level - from.level));
  }
}
