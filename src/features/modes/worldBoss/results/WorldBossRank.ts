import { VirtualList } from '#engine';
import { slideUp } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ownRank } from '#src/network/requests/ranks';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { type Board, LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { fillList, setText } from '#src/ui/kit/fill';
import { board } from '../places';
import { WorldBossMgr } from '../WorldBossMgr';

const all: Board = { ...board, score: ({ score }) => `伤害:${score}` };
const own: Board = { ...board, score: ({ score }) => `当前伤害:${score}` };

/** The players by the damage that they have done to the boss, with their rows. */
export class WorldBossRank extends BaseClass {
  static override readonly className: string = 'WorldBossRank';

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    if (!this.isValid) return;
    gg.audioMgr?.playEffect('main/main_fanye');
    const { myRank, worldBossRank } = WorldBossMgr.Inst;
    const list = this.$('_list', VirtualList)!;
    fillList(list, worldBossRank, (cell, rank) => (cell as LeaderboardItem).init(rank, all));
    slideUp(list);
    setText(this.$('_note'), worldBossRank.length > 0 ? '' : '虚位以待');
    this.$('_own')!.active = !!myRank;
    if (myRank) this.$('_own', LeaderboardItem)!.init(ownRank(myRank), own, { isOwn: true });
  }

  _onBtClose(): void {
    gg.audioMgr?.playEffect('main/main_fanye');
    void fadeAway(PanelConfigs.worldBossRank);
  }
}
