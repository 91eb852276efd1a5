import { VirtualList } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { TrialEntry } from '#src/network/messages/requests/peakBattlefield';
import { askLater } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, sayWhyEmpty, setText } from '#src/ui/kit/fill';
import { showRow } from '../../results/unitSlots';
import { PeakBattleMgr } from '../PeakBattleMgr';
import { shortName } from '../shortName';

/** The players who take part in the preliminary. */
export class PeakBattleList extends PopupPanel {
  static override readonly className: string = 'PeakBattleList';
  protected override readonly panel = PanelConfigs.peakBattleList;

  protected override async fill(): Promise<void> {
    const entries = await PeakBattleMgr.Inst.getAllPreliminaryLineup();
    if (!this.isValid) return;
    if (!entries) askLater(this.fill, this);
    const all = this._ownFirst(entries ?? []);
    sayWhyEmpty(this.$('_note'), all.length > 0 ? '' : entries ? '还没有人参赛' : '网络错误');
    fillList(this.$('_list', VirtualList), all, (cell, { avatar, lineup, name, self }) => {
      cell.$('_place', BoxSwitch)!.index = self ? 1 : 0;
      void cell.$('_head', HeadIcon)!.setData(avatar, 0);
      setText(cell.$('_name'), shortName(name));
      showRow(cell, lineup);
    });
  }

  /** The player's own row comes first, and as it is known here: the server's list may be older. */
  private _ownFirst(entries: readonly TrialEntry[]): readonly TrialEntry[] {
    const { battleLineupList: lineup } = PeakBattleMgr.Inst;
    if (lineup.length === 0) return entries;
    const { avatarUrl: avatar = '', nickName: name = '' } = vq_common.mpsdk.userinfo ?? {};
    return [{ name, avatar, lineup, self: true }, ...entries.filter(({ self }) => !self)];
  }
}
