import { VirtualList } from '#engine';
import { IRewadItemType } from '#src/enums/rewards';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { SeasonRewardRow } from '#src/tables/rows/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { fillList, setText } from '#src/ui/kit/fill';
import { placesText } from '#src/ui/kit/placesText';
import { CustomList } from '#src/ui/widgets/CustomList';

const MEDALS = 3;
const BESIDE_MEDAL = 22;

/** What the places of the ladder bring at the end of a season. */
export abstract class SeasonAward extends PopupPanel {
  static override readonly className: string = 'SeasonAward';

  protected abstract readonly rows: readonly SeasonRewardRow[];

  protected override fill(): void {
    const rows = this.rows.filter(({ Highest }) => Highest === 1);
    fillList(this.$('_list', VirtualList), rows, (cell, { ID, SeasonRank, SeasonReward }) => {
      const place = cell.$('_place')!;
      place.getComponent(BoxSwitch)!.index = Math.min(ID, MEDALS + 1) - 1;
      setText(place, `${placesText(SeasonRank)}：`);
      const medal = place.need('medal');
      medal.active = ID <= MEDALS;
      place.need('label').x = medal.active ? BESIDE_MEDAL : 0;
      if (medal.active) loadIconSprite(medal, `resComm/textures/symbol/medal${ID}`);
      const rewards = SeasonReward.split('|').map((reward) => reward.split(';').map(Number));
      cell
        .$('_rewards', CustomList)!
        .setList(rewards, (_cell, [rewardID = 0, num = 0], _i, row) =>
          row.needComponent(MallAwardItem).init({ type: IRewadItemType.prop, rewardID, num }),
        );
    });
  }
}
