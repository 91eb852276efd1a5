import { VirtualList } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { CompetitionRank } from '#src/network/messages/requests/multiplayerCompetition';
import { askLater } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { fillList, setText } from '#src/ui/kit/fill';
import { MultiPlayerCompetitionMgr } from './MultiPlayerCompetitionMgr';

/** Who takes part in the competition, and what each has done. */
export class MultiPlayerCompetitionContent extends PopupPanel {
  static override readonly className: string = 'MultiPlayerCompetitionContent';
  protected override readonly panel = PanelConfigs.multiPlayerCompetitionContent;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'fade';

  private _endTime = 0;

  protected override async fill(): Promise<void> {
    this._drawRanks([]);
    const data = await MultiPlayerCompetitionMgr.Inst.getCompetitionData();
    if (!this.isValid) return;
    if (!data) {
      askLater(this.fill, this);
      return;
    }
    this._drawRanks(data.rank ?? []);
    this._endTime = data.endTime ?? 0;
    this._countDown();
    this.schedule(this._countDown, 1);
  }

  private _drawRanks(ranks: readonly CompetitionRank[]): void {
    fillList(this.$('_ranks', VirtualList), ranks, (cell, { avatar, mvpPlantId, mvpRatio, nickName, score }, i) => {
      setText(cell.$('_place'), `第${i + 1}名`);
      setText(cell.$('_name'), nickName);
      setText(cell.$('_score'), score);
      setText(cell.$('_ratio'), mvpRatio);
      void cell.$('_head', HeadIcon)!.setData(avatar, null);
      loadIconSprite(cell.$('_plant')!, getPlantPicPath2(mvpPlantId, EIconPic.plant_head) ?? '');
    });
  }

  private _countDown(): void {
    const left = TimeUtils.getTimeHHMMSS0(Math.max(0, this._endTime - vq_common.servertime.now));
    for (const label of ['competitionTime', 'buffTime']) setText(this.node.descendant(label), left);
  }

  _onBtGo(): void {
    ViewMgr.Inst.goAdventure();
  }

  protected override leave(): void {
    ViewMgr.Inst.showNextGUide();
    super.leave();
  }
}
