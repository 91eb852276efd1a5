import { type ClickEvent, ProgressBar, ScrollView, VirtualList } from '#engine';
import { Blessings } from '#src/battle/run/Blessings';
import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { BuffRow } from '#src/tables/rows/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, paintButton, setText } from '#src/ui/kit/fill';
import { showBlessing } from './blessingCard';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    buffUnlockView: undefined;
  }
}

/** Fraction of the path that is filled between the last blessing reached and the next one. */
const ON_THE_WAY = 0.4;

/** All blessings in the order of the trophies that they need; the player unlocks the ones reached. */
export class BuffUnlockView extends PopupPanel<undefined> {
  static override readonly className: string = 'BuffUnlockView';

  protected override readonly panel = PanelConfigs.buffUnlockView;
  private _reached = 0;

  protected override fill(): void {
    const rows = Blessings.Inst.buffConfigArrBySort;
    const reached = rows.filter((row) => this._isReached(row));
    this._reached = reached.length;
    for (const { buffid, cost } of reached) if (cost === 0) gg.userMgr.addBuffCardUnlock(buffid);
    const list = this.$('_list', VirtualList);
    fillList(list, rows, (cell, row, i) => this._renderRow(cell, row, i, rows.length));
    list?.getComponent(ScrollView)?.scrollToFraction({ x: this._reached / rows.length });
    const opened = rows.filter((row) => this._isUnlocked(row)).map(({ buffid }) => `${buffid},`);
    vq_common.mpsdk.reportEvent(ReportDef.P2301, ReportDef.getUserLevelPlantDes(), opened.join(''));
  }

  private _isReached({ level }: BuffRow): boolean {
    return level <= gg.userMgr.getMaxCup();
  }
  private _isUnlocked({ buffid }: BuffRow): boolean {
    return gg.userMgr.buffCardUnlock.includes(buffid);
  }

  private _renderRow(cell: BaseClass, row: BuffRow, i: number, count: number): void {
    const isUnlocked = this._isUnlocked(row);
    const isReached = this._isReached(row);
    const card = cell.$('_card')!;
    showBlessing(card, row);
    card.need('lock').active = !isUnlocked;
    card.need('shade').active = !isUnlocked && !isReached;
    const button = cell.$('_btUnlock')!;
    button.active = !isUnlocked;
    paintButton(button, isReached ? 'green' : 'gray');
    setText(button, row.cost);
    cell.$('_own')!.active = isUnlocked;
    setText(cell.$('_level'), `x${row.level}`);
    const [way, end] = [cell.$('_way', ProgressBar)!, cell.$('_end', ProgressBar)!];
    const isLast = i === count - 1;
    way.node.active = !isLast;
    end.node.active = isLast;
    way.progress = i < this._reached - 1 ? 1 : i === this._reached - 1 ? ON_THE_WAY : 0;
    end.progress = isReached ? 1 : 0;
  }

  _onBtUnlock({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<BuffRow>();
    if (!row || this._isUnlocked(row)) return;
    const { userMgr } = gg;
    const report = (id: number): void =>
      vq_common.mpsdk.reportEvent(id, String(row.buffid), `${row.cost}_${ReportDef.getJBDes()}`);
    report(ReportDef.P2302);
    if (!this._isReached(row)) return;
    if (userMgr.getCurrencyNum(Ecurrency.JB) < row.cost) {
      gg.tzUtils.showToast('金币不足');
      report(ReportDef.P2304);
      return;
    }
    userMgr.addBuffCardUnlock(row.buffid);
    userMgr.changeCurrency(-row.cost, Ecurrency.JB, false, null, true, '解锁船长祝福');
    report(ReportDef.P2303);
    gg.tzUtils.showToast(`成功解锁船长祝福:${row.buffname}`);
    gg.eventManager.emit('UnlockBuffCardRedPoint');
    const list = this.$('_list', VirtualList)!;
    list.count = Blessings.Inst.buffConfigArrBySort.length;
  }

  override _onBtClose(): void {
    if (!this.isClosing) vq_common.mpsdk.reportEvent(ReportDef.P2305);
    super._onBtClose();
  }
}
