import type { ClickEvent } from '#engine';
import { rewardCell } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { type ProficientRow, serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setProgress, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CultivateMgr } from './CultivateMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateProficiency: { cardId: number };
  }
}

/** The proficiency that a plant has gained by winning fights, and the rewards for it. */
export class CultivateProficiency extends PopupPanel<{ cardId: number }> {
  static override readonly className: string = 'CultivateProficiency';

  protected override readonly panel = PanelConfigs.cultivateProficiency;
  private _cardId = 0;

  protected override fill(data?: { cardId: number }): void {
    if (!data) return;
    this._cardId = data.cardId;
    gg.eventManager.on('UpdatePlantProficiency', this._show, this);
    for (const [i, { rewardInfoBeans }] of steps().entries()) {
      const parent = this._show().children[i]!.need('rewards');
      for (const reward of rewardInfoBeans)
        void gg.gameMgr.initRewadItem({ ...rewardCell(reward), parent, scale: 0.62 });
    }
  }

  private _show() {
    const { index, proficient } = CultivateMgr.Inst.getCardProficient(this._cardId);
    const taken = CultivateMgr.Inst.cardProficientRewardStateMap[this._cardId] ?? [];
    const all = steps();
    const points = all.slice(0, index).reduce((sum, { proficientNum }) => sum + proficientNum, proficient);
    setText(this.$('_points'), `当前熟练度：${points}`);
    this.$('_stage', CustomSprite)!.index = Math.min(index, all.length - 1);
    const list = this.$('_steps', CustomList)!;
    list.setList(all, (cell, { id, proficientNum }, i) => {
      if (!cell) return;
      const isReached = i < index;
      const isTaken = taken.includes(id);
      cell.$('_step', CustomSprite)!.index = i;
      setProgress(cell.$('_bar'), isReached ? proficientNum : i === index ? proficient : 0, proficientNum);
      cell.$('_btTake')!.active = isReached && !isTaken;
      cell.$('_taken')!.active = isTaken;
    });
    return list.node;
  }

  _onBtTake({ target }: ClickEvent): Promise<void> {
    return this._take(this.getJs(target)!.getData<ProficientRow>()!);
  }

  /** A tap on the picture of a step takes its reward, or tells what that will be. */
  async _onBtStep({ target }: ClickEvent): Promise<void> {
    const cell = this.getJs(target)!;
    const step = cell.getData<ProficientRow>()!;
    if (cell.$('_btTake')!.active) await this._take(step);
    else await ViewMgr.Inst.showItemInfo({ node: target }, step.rewardInfoBeans, this.$('_bubble')!, true);
  }

  private async _take(step: ProficientRow): Promise<void> {
    const { gameMgr } = gg;
    ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port07);
    const rewards = await CultivateMgr.Inst.receiveProficientReward(this._cardId, step.id);
    if (rewards) gameMgr.getRewardTip(rewards, '熟练度奖励');
    if (this.isValid) this._show();
  }
}

const steps = (): readonly ProficientRow[] => serverTables.allConfigData?.proficientConfig ?? [];
