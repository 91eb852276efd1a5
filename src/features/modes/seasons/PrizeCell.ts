import { Button, Label, WHITE } from '#engine';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setText } from '#src/ui/kit/fill';

export enum PrizeState {
  /** The player hasn't reached the reward's level yet, or hasn't bought the pass. */
  ahead = 0,
  ready = 1,
  taken = 2,
}

/** What the pages of seasons and books show in different ways. */
export interface PrizeLooks {
  /** A light breathes around the reward. */
  shines?: boolean;
  /** Its picture is larger than usual, unless the player chooses the plant. */
  isLarge?: boolean;
  /** A reward that is still ahead is darkened, all but its lock. */
  isDarkAhead?: boolean;
}

export interface Prize extends PrizeLooks {
  reward: ServerReward;
  state: PrizeState;
  /** The plant that the player has chosen, where the reward leaves the choice; 0 for none. */
  chosen: number;
  /** From 2 on, the reward stands out. */
  ground?: number;
  /** A tap takes the reward once it is ready, in place of describing it. */
  isTakenByTap?: boolean;
}

/** Tints what the player hasn't reached yet. */
export const DARK = 0x787878;

const LARGE = 7 / 6;

/** Rewards that are shown with their names. */
const named: readonly number[] = [ERewardTypes.card, ERewardTypes.skin];
/** Captions of rewards whose pictures don't tell what they are. */
const kinds: Readonly<Record<number, string>> = { [ERewardTypes.emote]: '表情', [ERewardTypes.talent]: '天赋' };

/** A reward on the way of a season: `prizeCell` is its look. */
export class PrizeCell extends BaseClass {
  static override readonly className: string = 'PrizeCell';

  draw({ chosen, ground = 1, reward, state, ...looks }: Prize): void {
    const { isDarkAhead = false, isLarge = false, isTakenByTap = false, shines = false } = looks;
    this.$('_shine')!.active = shines;
    this.$('_ground')!.active = ground > 1;
    this.$('_ground', BoxSwitch)!.index = ground > 2 ? 1 : 0;
    const isOpen = leavesChoice(reward);
    const plant = { type: IRewadItemType.plant, rewardID: chosen, num: reward.rewardNum };
    const item = this.$('_item', MallAwardItem)!;
    item.init(chosen ? plant : awardOf(reward));
    for (const picture of ['_spIconItem', '_spIconPlant']) item.$(picture)!.scale = isLarge && !isOpen ? LARGE : 1;
    if (isOpen || reward.rewardType === ERewardTypes.battleProps) item.count();
    const isNamed = named.includes(reward.rewardType);
    setText(this.$('_name'), isNamed ? item.$('_labName', Label)!.text : (kinds[reward.rewardType] ?? ''));
    item.write('_labName', '');
    if (isNamed && reward.rewardNum === 1) item.write('_labNum', '');
    this.$('_spLing')!.active = state === PrizeState.ready;
    this.$('_spGetOver')!.active = state === PrizeState.taken;
    this.$('_spLock')!.active = state === PrizeState.ahead;
    // The panel handles taps on these rewards: it offers the choice, claims, or describes a plant.
    const isTakenNow = isTakenByTap && state === PrizeState.ready;
    const isCovered = isOpen || isTakenNow || reward.rewardType === ERewardTypes.card;
    this.$('_btCell')!.active = isCovered;
    this.$('_btAwardItem', Button)!.enabled = !isCovered;
    const choose = this.node.child('_btChoose');
    if (choose) {
      choose.active = isOpen && state !== PrizeState.taken;
      setText(choose, chosen ? '更换' : '选择');
    }
    const color = isDarkAhead && state === PrizeState.ahead ? DARK : WHITE;
    for (const part of this.node.children)
      if (part.name !== '_spLock') for (const node of part.walk()) node.tint = color;
  }
}
