import { VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askRoom, isRefusal } from '#src/network/requests/askRoom';
import { askLater } from '#src/network/requests/askServer';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, sayWhyEmpty, setText } from '#src/ui/kit/fill';
import { divisionNames, divisionPicture } from '../../seasons/divisions';

/** How far the player has come in past seasons, in the arena and in the ranked rooms. */
export class SeasonTrip extends PopupPanel {
  static override readonly className: string = 'SeasonTrip';
  protected override readonly panel = PanelConfigs.seasonTrip;

  override onLoad(): void {
    gg.eventManager.on('TransskyUpdate', this.fill, this);
  }

  protected override async fill(): Promise<void> {
    const { error, reply } = await askRoom('soloArena/getLastSeasonScoreV1', {});
    if (!this.isValid) return;
    if (isRefusal(error)) gg.tzUtils.showToast(`获取1v1主页信息失败:${error}`);
    if (!reply) askLater(this.fill, this);
    const seasons = Object.entries(reply?.lastSeasonMap ?? {}).toSorted(([a], [b]) => Number(a) - Number(b));
    this.$('_headings')!.active = seasons.length > 0;
    sayWhyEmpty(this.$('_note'), seasons.length > 0 ? '' : reply ? '还没有结束的赛季' : '网络错误');
    fillList(
      this.$('_list', VirtualList),
      seasons,
      (cell, [season, { pvpScore, pvpSection, soloScore, soloSection }]) => {
        setText(cell.$('_season'), `第${season}赛季`);
        for (const [name, section, score] of [
          ['solo', soloSection, soloScore],
          ['rooms', pvpSection, pvpScore],
        ] as const) {
          loadIconSprite(cell.$(`_${name}`)!, divisionPicture(section));
          setText(cell.$(`_${name}Text`), `${divisionNames[section - 1] ?? ''} ${score}`);
        }
      },
    );
  }
}
