import { VirtualList } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askRoom } from '#src/network/requests/askRoom';
import { askLater } from '#src/network/requests/askServer';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, sayWhyEmpty, setText } from '#src/ui/kit/fill';
import { showRow } from '../../results/unitSlots';

const WINNERS = 3;

/** The player's last rooms, the newest first. */
export class PVPMyRank extends PopupPanel {
  static override readonly className: string = 'PVPMyRank';
  protected override readonly panel = PanelConfigs.pvpMyRank;

  protected override async fill(): Promise<void> {
    const { reply } = await askRoom('room/getUserRoomBattleRecordV1', {});
    if (!this.isValid) return;
    if (!reply) askLater(this.fill, this);
    const records = reply?.records.toSorted((a, b) => b.time - a.time) ?? [];
    sayWhyEmpty(this.$('_note'), records.length > 0 ? '' : reply ? '还没有比赛记录' : '网络错误');
    fillList(this.$('_list', VirtualList), records, (cell, { addScore, battleRoundList, rankId }, i) => {
      cell.$('_latest')!.active = i === 0;
      setText(cell.$('_place'), rankId);
      cell.$('_place', BoxSwitch)!.index = rankId <= WINNERS ? 1 : 0;
      setText(cell.$('_score'), addScore < 0 ? addScore : `+${addScore}`);
      showRow(cell, battleRoundList);
    });
  }
}
