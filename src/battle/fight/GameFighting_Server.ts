import type { Label } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { layBoards } from '#src/battle/core/record/boards';
import { type FightRecord, outcomeOf, type Turn } from '#src/battle/core/record/FightRecord';
import type { Steps } from '#src/battle/core/steps';
import { tellLives } from '#src/battle/prepare/duel/lives';
import type { Plant } from '#src/battle/units/Plant';
import { RoundResult } from '#src/enums/RoundResult';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { vq_common } from '#src/platform/vq_common';
import { tierPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import type { DicePair } from './DicePair';
import { GameFighting } from './GameFighting';
import { ShownPlayback } from './ShownPlayback';

/** A computed fight, as its panel shows it. */
export interface ServerFight {
  record: FightRecord;
  isViewerLeft: boolean;
  /** When the player must have seen the fight, in milliseconds of the server's clock; null for no hurry. */
  until: number | null;
  /** What both have rolled; null where nobody does. */
  dice: readonly [own: number, other: number] | null;
  /** The lives of both before the fight. */
  lives: readonly [own: number, other: number];
}

export const SPEED = 3;
const HURRIED_SPEED = 4;
/** Seconds between the message that a fight is cut short and its result. */
const MESSAGE = 1;

/** Shows a fight that a server has computed. However it looks here, the server's result counts. */
export abstract class GameFighting_Server extends GameFighting {
  static override readonly className: string = 'GameFighting_Server';
  static override readonly settings: readonly string[] = ['countDown', 'dice'];

  countDown!: Label;
  dice!: DicePair;

  /** With fewer seconds left than this, the fight goes faster. */
  protected readonly hurry: number = 30;
  /** The message when a fight is cut short because its time is up. */
  protected readonly lateText: string = '战斗超时，直接显示战斗结果';
  /** The fight that is to be shown now. */
  protected abstract readonly shown: ServerFight;

  override onLoad(): void {
    super.onLoad();
    for (const name of ['quickBtn', 'pauseBtn', 'autoBtn']) this._button(name).active = false;
  }

  override fightingStart(clip: string | null): void {
    this.unschedule(this._endCut);
    this.dice.clear();
    this.countDown.text = '';
    super.fightingStart(clip);
    if (this.shown.until === null) return;
    this.schedule(this._countDown, 1, { ignoreSpeed: true });
    this._countDown();
  }

  /** Lays out both rows first, so that all they need is loaded before the curtain opens. */
  override async _bring(clip: string | null): Promise<void> {
    if (!this.isValid) return;
    this._lay(this.shown.record.action_list[0]);
    await super._bring(clip);
  }

  private _lay(turn: Turn | undefined): void {
    layBoards(gg.gameMgr.battle, turn, this.shown.isViewerLeft);
  }

  override makeFight(battle: Battle): Fight {
    const { isViewerLeft, record } = this.shown;
    return new ShownPlayback(battle, record.action_list, { isViewerLeft }, this);
  }

  override beginFight(): void {
    // The rows drop in and the dice roll at this speed, too.
    this.setTempQuickNum(SPEED, true);
    super.beginFight();
    if (this.shown.until !== null) this._countDown();
  }

  /** Shows the time left. When little is left, the fight gets faster; when none is left, it is cut off. */
  private _countDown(): void {
    const left = (this.shown.until ?? 0) - vq_common.servertime.now;
    this.countDown.text = TimeUtils.getTimeMMSS(left);
    // The winners cheer at the usual speed.
    if (this.isGameOver) return;
    if (left <= 0) this._cut(this.lateText);
    else if (left < this.hurry * 1000 && this.quickNum < HURRIED_SPEED) this.setTempQuickNum(HURRIED_SPEED, true);
  }

  *rollDice(): Steps {
    const { dice, shown } = this;
    if (!shown.dice) return;
    const [own, other] = shown.dice;
    yield 0.8;
    dice.spin();
    gg.audioMgr?.playEffect('pvp/touziRole');
    yield 0.7;
    dice.settle(own, other);
    yield 1;
    yield dice.pointAt(other > own ? 1 : 0);
  }

  override clearTempData(_seen: RoundResult): void {
    this.unschedule(this._countDown);
    this.dice.clear();
    const { isViewerLeft, record } = this.shown;
    const { type } = outcomeOf(record, isViewerLeft);
    // Both rows still stand, so what was seen isn't what has happened.
    if (this.fight?.result === null && type !== RoundResult.drawn) {
      this._showEnd('战斗展示异常，直接显示对战结果!');
      this.reportCut(false);
    }
    super.clearTempData(type);
  }

  private _cut(message: string): void {
    // During the opening there is nothing to cut off yet.
    if (this.isGameOver || !this.fight) return;
    this.unschedule(this._countDown);
    this.fight?.stop();
    this.fight = null;
    this._showEnd(message);
    this.reportCut(true);
    this.scheduleOnce(this._endCut, MESSAGE, { ignoreSpeed: true });
  }
  private _endCut(): void {
    this.clearTempData(RoundResult.drawn);
  }

  /** Called when the player didn't see how the fight really ended. `_isLate`: because the time was up. */
  protected reportCut(_isLate: boolean): void {}

  /** Shows the rows as they stand at the end of the fight, with a message. Units that still stand are glad. */
  private _showEnd(message: string): void {
    const { battle } = gg.gameMgr;
    gg.tzUtils.showToast(message);
    this._lay(this.shown.record.action_list.at(-1));
    const living = [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)];
    for (const unit of living) unit.x = battle.placeOf(unit);
    this.screen.attach(battle);
    for (const unit of living) battle.stage.skeleton(unit, 'win', 0);
  }

  /** Books in the run what the server has settled already. The next shop opens when the player is back. */
  protected settle(type: RoundResult): void {
    const { gameMgr } = gg;
    gameMgr.fillMissedRounds();
    gameMgr.settRoundType(type);
    gameMgr.resetTempToCurrentRound();
    gameMgr.isPreparationDue = true;
    gameMgr.keepRun();
  }

  override endRound(_type: RoundResult): number {
    const { isViewerLeft, record } = this.shown;
    return outcomeOf(record, isViewerLeft).reduceHP;
  }

  override refreshPlayerInfo(): void {
    super.refreshPlayerInfo();
    this.drawLives(...this.shown.lives);
  }
  protected drawLives(own: number, other: number): void {
    tellLives(this.node.need('ownLives'), own);
    tellLives(this.node.need('otherLives'), other);
  }

  /** Shows how many lives the loser has lost, and for which of the winner's units. */
  override playResultSkeAni(type: RoundResult, loss: number): boolean {
    const { isViewerLeft, lives, record } = this.shown;
    const [own, other] = lives;
    super.playResultSkeAni(type, 0);
    this.drawLives(type === RoundResult.won ? own : own - loss, type === RoundResult.lost ? other : other - loss);
    const { baseHp } = outcomeOf(record, isViewerLeft);
    const winners = gg.gameMgr.battle.getAlivePlants(type === RoundResult.won);
    // Units that only skills bring have no tier, and cost nothing.
    const units = winners.filter((unit) => this.costOf(unit) > 0);
    // Only some modes let the winner's units count, and there is a limit to what a defeat may cost.
    const sum = units.reduce((total, unit) => total + this.costOf(unit), baseHp);
    const isSum = loss > baseHp && loss === sum && type !== RoundResult.drawn;
    const cost = this.node.descendant('cost')!;
    cost.active = loss > 0;
    setText(cost.need('who'), type === RoundResult.won ? '对手失去' : '失去');
    setText(cost.need('total'), `-${loss}`);
    setText(cost.need('base'), baseHp);
    for (const name of ['equals', 'base', 'plus', 'tiers']) cost.need(name).active = isSum;
    for (const [i, mark] of cost.need('tiers').children.entries()) {
      mark.active = i < units.length;
      if (units[i]) loadIconSprite(mark, this.markOf(units[i]));
    }
    return true;
  }

  /** How many lives a surviving unit costs the loser, and the picture that shows it. */
  protected costOf(unit: Plant): number {
    return unit.getCfgInfo().rank;
  }
  protected markOf(unit: Plant): string {
    return tierPicture(this.costOf(unit));
  }

  // The player can't pause a computed fight, and its speed follows the clock.

  override refreshTopBtn(): void {}
  override refreshQuickUI(): void {}
  override toPause(): void {}
}
