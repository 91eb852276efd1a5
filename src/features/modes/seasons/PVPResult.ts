import { ClipPlayer, services } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { isTooNew } from '#src/ui/base/isTooNew';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { fillRow } from '../results/resultRewards';
import { type MatchResult, sequelOf } from './MatchResult';
import { drawSeries } from './series';

/** Names the source of the rewards in reports, whatever the mode. */
const SOURCE = 'pvp结算';

/** How a match has ended, and what it has brought. */
export class PVPResult extends BaseClass<MatchResult> {
  static override readonly className: string = 'PVPResult';

  private _result: MatchResult | null = null;
  private _isLeaving = false;
  private _since = 0;

  override show({ data, onShowed }: ShowRequest<MatchResult>): void {
    onShowed();
    if (!this.isValid || !data) return;
    this._result = data;
    this._since = services.wall.now();
    const { awards, isWon, mode, rank, results, score, title } = data;
    setText(this.$('_title'), title);
    this.$('_plate', BoxSwitch)!.index = isWon ? Math.min(rank || 2, 3) - 1 : 3;
    const medal = this.$('_medal')!;
    medal.active = isWon && rank > 0;
    if (medal.active) loadIconSprite(medal, `resComm/textures/symbol/medal${rank}`);
    setText(this.$('_score'), pointsText(isWon, score));
    drawSeries(this.$('_series')!, mode.series, results);
    fillRow(this.$('_awards')!, awards, 0.8);
    this.$('_rays')!.active = isWon;
    gg.audioMgr?.playEffect(isWon ? 'pvp/pvp_result' : 'pvp/pvpZhanDouShiBai');
    this.node.getComponent(ClipPlayer)!.play('come', {}, () => {
      this.$('_tip')!.active = true;
    });
  }

  /** Credits the rewards once they were seen, unless the player's record holds them already; works only once. */
  _onBtGround(): void {
    const result = this._result;
    if (!result || this._isLeaving || isTooNew(this._since)) return;
    this._isLeaving = true;
    this._onBtSound();
    const { awards, hasAwards } = result;
    const goOn = (): void => this._goOn(result);
    if (awards.length > 0 && !hasAwards) ViewMgr.Inst.getRewardWin(awards, SOURCE, (error) => error && goOn(), goOn);
    else goOn();
  }

  private _goOn(result: MatchResult): void {
    const sequel = sequelOf(result);
    const panel = sequel === 'video' ? PanelConfigs.PVPTips2 : sequel === 'series' ? PanelConfigs.pvpTips3 : null;
    const { leave } = result.mode;
    if (panel) ViewMgr.Inst.showResViewWindow(panel, (error) => error && leave(), result);
    else leave();
    gg.panelRouter.hideOpen(PanelConfigs.pvpResult);
  }
}

/** A player who loses no points is protected by the division. */
const pointsText = (isWon: boolean, score: number): string => {
  if (isWon) return `+${score}`;
  if (score < 0) return String(score);
  return `${score > 0 ? `+${score}` : '-0'} (段位保护)`;
};
