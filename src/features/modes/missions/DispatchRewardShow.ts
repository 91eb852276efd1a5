import { VirtualList } from '#engine';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MissionLayer } from '#src/network/messages/requests/dispatchNew';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { DispatchMgr } from './DispatchMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    dispatchRewardShow: {
      /** The mission's type: the school of its plants. */
      type: number;
    };
  }
}

interface Chance {
  reward: ServerReward;
  /** In percent; 0 for what always comes. */
  chance: number;
}

/** Returns the number of an item's frame: the higher, the rarer the item. Undefined for other rewards. */
const frameOf = ({ detailRewardType }: ServerReward): number | undefined =>
  gg.gameMgr.allConfigData.itemConfig.find(({ itemId }) => itemId === detailRewardType)?.background;

function rarestFirst(a: Chance, b: Chance): number {
  const [frameA, frameB] = [frameOf(a.reward), frameOf(b.reward)];
  return frameA !== undefined && frameB !== undefined ? frameB - frameA : b.chance - a.chance;
}

export function rewardsOf({ reward, reward1, reward2 }: MissionLayer): Chance[] {
  const possible = reward1.map((each, i) => ({ reward: each, chance: reward2[i] ?? 0 }));
  const certain = reward.toSorted((a, b) => a.detailRewardType - b.detailRewardType);
  return [...possible.sort(rarestFirst), ...certain.map((each) => ({ reward: each, chance: 0 }))];
}

/** What a mission brings, layer by layer. */
export class DispatchRewardShow extends PopupPanel<{ type: number }> {
  static override readonly className: string = 'DispatchRewardShow';
  protected override readonly panel = PanelConfigs.dispatchRewardShow;

  protected override fill(data?: { type: number }): void {
    const layers = data ? DispatchMgr.Inst.getDispatchTypeListData(data.type) : [];
    fillList(this.$('_list', VirtualList), layers, (cell, layer, i) => {
      setText(cell.$('_title'), `${i + 1}层挂机奖励（24小时）`);
      cell.$('_rewards', CustomList)!.setList(rewardsOf(layer), (_cell, { chance, reward }, _i, row) => {
        gg.gameMgr.initRewadItem(rewardCell(reward), row.need('rewardItemNew'));
        row.need('chance').active = chance > 0;
        setText(row.need('chance'), `${chance}%概率`);
      });
    });
  }
}
