import type { KeptRun } from '#src/battle/run/keeping';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import type { TipData } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { showUnit } from '../results/unitSlots';

const SLOTS = [0, 1, 2, 3, 4];
/** Seconds before the buttons react: a double tap on the start button mustn't answer the question. */
const READY_AFTER = 0.6;

/** Shows the run that was left, and asks whether to continue it or give it up. */
export class ContinueGame extends BaseClass {
  static override readonly className: string = 'ContinueGame';

  canClick = false;
  triedToGiveUp: (() => void) | null = null;
  private _wins = 0;

  initData(): void {
    this.node.active = true;
    playAnimalWindowOpen(this.node.need('window'));
    this.canClick = false;
    this.scheduleOnce(() => {
      this.canClick = true;
    }, READY_AFTER);
    const run = gg.userMgr.getGameData(GAMEMODE.nomal) as Partial<KeptRun> | null;
    const { lifeNum = 0, plantLeftData = [], roundData = [], tempRoundData = roundData } = run ?? {};
    // The first place is the one next to the opponent.
    for (const slot of SLOTS) {
      const record = plantLeftData[SLOTS.length - 1 - slot] ?? null;
      const cultivateLV = record ? gg.userMgr.getMyPlant(ActionPlant[record.name!])?.level : 1;
      showUnit(this.$(`_slot${slot}`)!, record && { ...record, cultivateLV });
    }
    setText(this.$('_roundNum'), `第 ${tempRoundData.length + 1} 局`);
    setText(this.$('_lives'), lifeNum);
    this._wins = tempRoundData.filter((result) => result === RoundResult.won).length;
    setText(this.$('_wonRounds'), this._wins);
  }

  /** Goes on with the run. */
  _onBtNo(): void {
    if (!this.canClick) return;
    this._close(() => gg.eventManager.emit('onResetClose'));
  }

  /** Gives the run up, after a second question. */
  _onBtOK(): void {
    if (!this.canClick) return;
    this.canClick = false;
    const shown = (): void => {
      this.canClick = true;
    };
    const content = `重新开始将放弃上次冒险的进度，${gg.gameMgr.costOfAbandon(this._wins)}`;
    const text = { content, leftStr: '放弃', rightStr: '再想想' };
    const data: TipData = { text, loss: 'left', fn: () => void this._giveUp() };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, shown, data);
  }

  private async _giveUp(): Promise<void> {
    // Players who come back from another app can tap before the answer.
    this.canClick = false;
    const answered = new Promise<void>((end) => gg.gameMgr.nomalGameAbandon(end, end));
    await gg.tzUtils.blockForAnswer(() => answered);
    if (!this.isValid) return;
    this.triedToGiveUp?.();
    this._close();
  }

  _onBtCloseSelf(): void {
    this._close();
  }

  private _close(done?: () => void): void {
    this.canClick = false;
    playAnimalWindowClose(this.node.need('window'), () => {
      this.node.active = false;
      done?.();
    });
  }
}
