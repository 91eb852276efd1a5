import { tween } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { bandOf } from '#src/network/messages/ranks';
import { SERIES_POINTS, SeriesState } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { divisionNames, divisionPicture } from './divisions';
import type { MatchResult } from './MatchResult';

/** Seconds until the window has grown to its size. */
const OPENING = 0.4;

/** Tells the player how a series has ended: with promotion, relegation, or neither. */
export class PVPTips3 extends PopupPanel<MatchResult> {
  static override readonly className: string = 'PVPTips3';
  protected override readonly panel = PanelConfigs.pvpTips3;

  private _result!: MatchResult;

  protected override fill(result: MatchResult): void {
    this._result = result;
    const { isWon, mode, score } = result;
    const { bands, series } = mode;
    const isPromotion = series === SeriesState.promotion;
    const before = bandOf(mode.score, bands)?.sectionId ?? 1;
    const division = before + (isPromotion && isWon ? 1 : !isPromotion && !isWon ? -1 : 0);
    const points = Math.abs(score) || SERIES_POINTS;
    const name = divisionNames[division - 1] ?? '';
    loadIconSprite(this.$('_shield')!, divisionPicture(division));
    this.$('_rays')!.active = isWon;
    setText(this.$('_word'), wordsFor(isPromotion, isWon, name));
    setText(this.$('_points'), isWon ? `获得${points}积分奖励` : `扣除${points}积分`);
    const limitOf = (which: number): number => bands.find(({ sectionId }) => sectionId === which)?.maxReward ?? 0;
    const more = limitOf(division) - limitOf(before);
    setText(this.$('_limit'), more > 0 ? limitText(more, limitOf(division)) : '');
    if (isPromotion && isWon) this._reveal();
    gg.audioMgr?.playEffect(isWon ? 'pvp/pvpjjsuccess' : 'pvp/pvpjjfail');
    if (division === before) return;
    const id = isPromotion ? ReportDef.ReportPvp111 : ReportDef.ReportPvp112;
    vq_common.mpsdk.reportEvent(id, ReportDef.reportData1(), `${ReportDef.reportPvpData1()}_${before}`);
  }

  /** The new shield comes first; once it stands, the player reads what it means, and can go on. */
  private _reveal(): void {
    const words = ['_word', '_points', '_limit'].map((name) => this.$(name)!);
    const [shield, button] = [this.$('_shield')!, this.$('_btOk')!];
    for (const word of words) word.opacity = 0;
    shield.scale = 0;
    button.active = false;
    tween(shield)
      .delay(OPENING)
      .call(() => gg.audioMgr?.playEffect('pvp/division'))
      .to(0.5, { scale: 1 }, 'backOut')
      .call(() => {
        for (const word of words) tween(word).to(0.25, { opacity: 255 }).start();
        button.active = true;
      })
      .start();
  }

  _onBtOk(): void {
    if (this.isClosing) return;
    this.closeWindow();
    this._result.mode.leave();
  }
}

const limitText = (more: number, limit: number): string =>
  `<outline color=#000000 width=2><b><color=#ffffff>竞技场币每日获取上限</color><color=#fff068>+${more}，总上限${limit}</color></b></outline>`;

/** The points that the series has brought or cost end the sentence. */
function wordsFor(isPromotion: boolean, isWon: boolean, division: string): string {
  if (isPromotion)
    return isWon ? `恭喜晋级${division}，` : '很遗憾你没有成功晋级，依旧处于原来的段位，并且因为晋级失败被';
  return isWon ? '恭喜你保段成功，依旧保留在当前段位，' : `很遗憾你没有保段成功，从原来的段位降低至${division}段位，`;
}
