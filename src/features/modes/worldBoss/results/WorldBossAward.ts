import { VirtualList } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { placesOf, sharedRewards } from './bossRewards';

const MEDALS = 3;

/** The rewards for each place, and those for the fall of the boss. */
export class WorldBossAward extends PopupPanel {
  static override readonly className: string = 'WorldBossAward';
  protected override readonly panel = PanelConfigs.worldBossAward;

  protected override fill(): void {
    const rows = serverTables.allConfigData?.worldBossRankConfig ?? [];
    fillList(this.$('_list', VirtualList), rows, (cell, row, i) => {
      const medal = cell.$('_medal')!;
      medal.active = i < MEDALS;
      if (medal.active) loadIconSprite(medal, `resComm/textures/symbol/medal${i + 1}`);
      setText(cell.$('_places'), i < MEDALS ? '' : `${placesOf(row)}:`);
      fillRewards(cell.$('_rewards', CustomList), row.rewardInfoBeans);
    });
    fillRewards(this.$('_shared', CustomList), sharedRewards());
  }
}
