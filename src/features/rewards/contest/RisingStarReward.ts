import { VirtualList } from '#engine';
import { AskingPage } from '#src/ui/base/AskingPage';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { placesText } from '#src/ui/kit/placesText';
import { CustomList } from '#src/ui/widgets/CustomList';
import { MeleeRankActivityMgr } from '../rankedWeek/MeleeRankActivityMgr';

/** What the places of the contest bring, the first three above the others. */
export class RisingStarReward extends AskingPage {
  static override readonly className: string = 'RisingStarReward';

  protected override async ask(): Promise<(() => void) | null> {
    const rows = (await MeleeRankActivityMgr.INST.getTables())?.ldRankConfig;
    return rows
      ? () => {
          for (const place of [1, 2, 3])
            fillRewards(this.$(`_rewardList${place}`, CustomList), rows[place - 1]?.reward ?? [], undefined, {
              frameIndex: place - 1,
            });
          fillList(this.$('_list', VirtualList), rows.slice(3), (cell, { rank, reward }) => {
            // Unlike the places on the boards above, a range stands without 第.
            setText(cell.$('_place'), placesText(rank).slice(1));
            fillRewards(cell.$('_rewards', CustomList), reward);
          });
        }
      : null;
  }
}
