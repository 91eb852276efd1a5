import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, RichText } from '#engine';
import { ERewardState } from '#src/enums/states';
import type { ServerReward } from '#src/framework/data/rewards';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { richText } from '#src/ui/kit/basic';
import { fitText, setProgress, setText } from '#src/ui/kit/fill';
import { row, rows } from '#src/ui/kit/lists';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { CustomList } from '#src/ui/widgets/CustomList';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';

/** Something to reach, and what it brings. */
export interface Step {
  text: string;
  done: number;
  of: number;
  rewards: readonly ServerReward[];
  state: ERewardState;
}

/** What the button of a step offers, by the step's state. */
export const stepOffers: Readonly<Record<ERewardState, Offer>> = {
  [ERewardState.unmet]: { locked: '未达成' },
  [ERewardState.canGet]: 'claim',
  [ERewardState.alreadyGet]: 'taken',
};

const TEXT_HEIGHT = 46;

/** The row of a list of steps. A tap on its button calls `_onBtGet`. */
export const stepRow = (width: number): NodeSpec =>
  row({ size: [width, 96] }, [
    richText('_text', '', { font: 22, at: [24 - width / 2, 20], width: Math.min(width * 0.46, width - 380) }),
    progress('_bar', { size: [width * 0.36, 26], at: [24 - width / 2 + width * 0.18, -22], text: '' }),
    rows('_rewards', { row: rewardItemNew, align: 'end', gap: 12, at: [width / 2 - 190, 0], scale: 0.6 }),
    priceButton('_btGet$', { size: [150, 58], font: 24, at: [width / 2 - 92, 0] }),
  ]);

export function fillStep(cell: BaseClass, step: Step): void {
  setText(cell.$('_text'), step.text);
  fitText(cell.$('_text', RichText)!, TEXT_HEIGHT);
  setProgress(cell.$('_bar'), Math.min(step.done, step.of), step.of);
  fillRewards(cell.$('_rewards', CustomList), step.rewards);
  cell.$('_btGet', PriceButton)!.offer = stepOffers[step.state];
}
