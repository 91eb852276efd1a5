import { VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';

/** Row of the global settings: what everybody gets who has struck a boss that falls. */
const SHARED = 14;
const MEDALS = 3;

/** What places bring, and the fall of the boss. */
export class WorldBossAward extends PopupPanel {
  static override readonly className: string = 'WorldBossAward';
  protected override readonly panel = PanelConfigs.worldBossAward;

  protected override fill(): void {
    const left = () => this.closeWindow();
    const rows = serverTables.allConfigData?.worldBossRankConfig ?? [];
    fillList(this.$('_list', VirtualList), rows, (cell, { maxRank, minRank, rewardInfoBeans }, i) => {
      const medal = cell.$('_medal')!;
      medal.active = i < MEDALS;
      if (medal.active) loadIconSprite(medal, `resComm/textures/symbol/medal${i + 1}`);
      const places = minRank === maxRank ? minRank : `${minRank}-${maxRank}`;
      setText(cell.$('_places'), i < MEDALS ? '' : `第${places}名:`);
      fillRewards(cell.$('_rewards', CustomList), rewardInfoBeans, undefined, left);
    });
    const shared = gg.gameMgr.getGlobalConfg(SHARED)?.globalLock?.split('|') ?? [];
    const rewards = shared.map((pair) => {
      const [detailRewardType = 0, rewardNum = 0] = pair.split(';').map(Number);
      return { rewardType: ERewardTypes.props, detailRewardType, rewardNum };
    });
    fillRewards(this.$('_shared', CustomList), rewards, undefined, left);
  }
}
