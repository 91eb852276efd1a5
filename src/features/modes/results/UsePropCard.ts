import { RichText } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint, PaidBy } from '#src/enums/GameConfigs';
import { EIconPic } from '#src/enums/pictures';
import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { delStrFlag, richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { Item_Config } from '#src/tables/configs';
import { setText } from '#src/ui/kit/fill';
import { ItemOffer } from './ItemOffer';
import type { PropData } from './PropData';

const { MEDICAL, PACKET, PERFECTSTART, SUNCARD } = EAwardType;

interface Prop {
  title: string;
  /** The video that replaces the item: in a run, and against the world boss. */
  videos: readonly [eVideoPoint, eVideoPoint];
  /** Report ids: the item is offered, taken, or its video is skipped. */
  reports: readonly [number, number, number];
  /** Report ids: before and after the item's video. */
  videoReports: readonly [number, number];
}

const props: { readonly [K in EAwardType]?: Prop } = {
  [MEDICAL]: {
    title: '血量不足',
    videos: [eVideoPoint.gameNomalGetLife, eVideoPoint.gameNomalGetLife],
    reports: [ReportDef.P2137, ReportDef.P2138, ReportDef.P2139],
    videoReports: [ReportDef.newUserReport505, ReportDef.newUserReport506],
  },
  [PACKET]: {
    title: '血量耗尽',
    videos: [eVideoPoint.gameNomalRelife, eVideoPoint.relifeWorldBoss],
    reports: [ReportDef.P2140, ReportDef.P2141, ReportDef.P2142],
    videoReports: [ReportDef.newUserReport507, ReportDef.newUserReport508],
  },
  [SUNCARD]: {
    title: '阳光不足',
    videos: [eVideoPoint.getSunshineLd, eVideoPoint.getSunshineWorldBoss],
    reports: [ReportDef.P2131, ReportDef.P2132, ReportDef.P2133],
    videoReports: [ReportDef.newUserReport501, ReportDef.newUserReport502],
  },
  [PERFECTSTART]: {
    title: '剩余阳光',
    videos: [eVideoPoint.getSunshineTankLd, eVideoPoint.getSunshineTankWorldBoss],
    reports: [ReportDef.P2134, ReportDef.P2135, ReportDef.P2136],
    videoReports: [ReportDef.newUserReport503, ReportDef.newUserReport504],
  },
};

const BOSS_REVIVAL = '使用#生命药水#后立刻#复活#并恢复#3点#生命值。';

/** Offers an item where the run has no window of its own for it. */
export class UsePropCard extends ItemOffer<PropData> {
  static override readonly className: string = 'UsePropCard';

  protected override readonly panel: PanelRecord<PropData> = PanelConfigs.usePropCard;
  /** Whether a player who has the item may watch a video instead of using it. */
  protected readonly maySave: boolean = false;
  protected _data!: PropData;

  protected override fill(data: PropData | undefined): void {
    super.fill(data);
    const row = data && Item_Config.getDataByKey(data.propID, 'itemid');
    if (!data || !row) {
      gg.tzUtils.showToast(`没有道具${data?.propID}`);
      this.closeWindow();
      return;
    }
    this._data = data;
    const { propID, usedData } = data;
    setText(this.content.need('titlePlate/title'), props[propID]?.title ?? row.itemname);
    setText(this.$('_question'), `是否使用${row.itemname}`);
    loadIconSprite(this.$('_icon'), gg.gameMgr.getPlantPicPath2(propID, EIconPic.award_item) ?? '');
    const isBoss = gg.gameMgr.getGameMode() === GAMEMODE.worldBoss;
    const text = delStrFlag(isBoss && propID === PACKET ? BOSS_REVIVAL : row.iteminfo, '|');
    const told = richStrCfgToColor(text, '#', '#E56E16', '#5a3b1a');
    this.$('_text', RichText)!.text = richStrCfgToNSkill(told, gg.gameMgr.getJBNum(), 'n');
    const limit = gg.gameMgr.usesInRun(propID);
    const uses = this.$('_uses')!;
    uses.active = limit !== null;
    if (limit !== null) setText(uses, `本场战斗还可以使用${limit - usedData.useAllTime}/${limit}次`);
    const [use, video] = [this.$('_btUse')!, this.$('_btVideo')!];
    this.showStock(propID, use, video);
    if (use.active && !this.maySave) {
      video.active = false;
      use.x = 0;
    }
    this._report(0, this._offeredRun);
  }

  private get _offeredRun(): string {
    switch (this._data.propID) {
      case SUNCARD:
        return ReportDef.getChallengeRoundYGDes();
      case PERFECTSTART:
        return [ReportDef.getChallengeRoundDataDes(), ReportDef.getChallengeYGDes()].join('_');
      default:
        return ReportDef.getChallengeRoundDataDes();
    }
  }

  private _report(what: 0 | 1 | 2, text = ReportDef.getChallengeRoundDataDes()): void {
    const id = props[this._data.propID]?.reports[what];
    if (id) vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), text);
  }

  private _reportVideo(when: 0 | 1): void {
    const { propID } = this._data;
    const id = props[propID]?.videoReports[when];
    const run =
      propID === MEDICAL || propID === PACKET
        ? ReportDef.getChallengeRoundDataDes3()
        : [ReportDef.getChallengeRoundDataDes(), gg.gameMgr.getJBNum()].join('_');
    if (id) gg.userMgr.newUserReport(id, platform.version, run);
  }

  private _grant(by: PaidBy): void {
    const isBoss = gg.gameMgr.getGameMode() === GAMEMODE.worldBoss;
    if (isBoss && this._data.propID === PACKET) {
      const text = `${gg.userMgr.worldBoss_TenRoundHarm}_${by}`;
      vq_common.mpsdk.reportEvent(ReportDef.P24215, ReportDef.getUserLevelPlantDes(), text);
    } else if (by === PaidBy.item) this._report(1, '1');
    else this._report(1, this._data.propID === PERFECTSTART ? `2_${ReportDef.getChallengeYGDes()}` : '2');
    this._data.fn?.();
  }

  _onBtUse(): void {
    this.useItem(this._data.propID, () => this._grant(PaidBy.item));
  }

  _onBtVideo(): void {
    const isBoss = gg.gameMgr.getGameMode() === GAMEMODE.worldBoss;
    const videos = props[this._data.propID]?.videos;
    if (!videos) return;
    this._reportVideo(0);
    this.watchVideo(videos[isBoss ? 1 : 0], {
      granted: (by) => {
        this._grant(by);
        this._reportVideo(1);
      },
      skipped: () => this._report(2),
    });
  }

  override _onBtClose(): void {
    this.answer(this._data.fnClose);
  }
}
