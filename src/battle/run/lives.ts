import { BuffCardType } from '#src/enums/BuffCardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { RoundResult } from '#src/enums/RoundResult';
import type { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { costsOf, FULL_LIVES, livesLost, type RoundCosts } from '#src/player/runs/adventureRules';
import { upper } from '#src/upper/index';
import { topic } from './topic';

const nothing: RoundCosts = { bai: 0, ping: 0 };

export const lives = topic({
  getLifeNum(): number {
    return this._lifeNum.value;
  },

  /** Takes lives from the player; below 0, gives them. */
  subLifeNum(count: number): void {
    this._lifeNum.value = Math.max(0, this._lifeNum.value - count);
    gg.eventManager.emit('BasicChange');
  },

  /** Newcomers get new lives for nothing when they run out, so that never ends their run. */
  get isProtected(): boolean {
    return gg.userMgr.checkNewUserNeed().isNew;
  },

  _startLives(): number {
    return this.rules().lives?.(this) ?? FULL_LIVES;
  },

  /**
   * Returns the lives that a round costs; `roundOffset` -1 is the one just played. Nothing is taken here:
   * `takeRoundLives` does that.
   */
  getFailFinghtOverSubHp(gameMode?: GAMEMODE, roundOffset = 0): RoundCosts {
    const { bai, ping } = this._roundCosts(gameMode ?? this._gamemode, roundOffset);
    const saved = upper.buffCards.getBuff(BuffCardType.LvYeHujia) ? 1 : 0;
    return { bai: Math.max(0, bai - saved), ping: Math.max(0, ping - saved) };
  },

  /**
   * The lives that a defeat will cost, as the player is told before a fight. Where a server counts the lives, the table
   * row of the round says how many.
   */
  get lossAhead(): number {
    if (!this.rules().costs) return this.getRoundConfig(this.getRound()).faildLose;
    return this._livesOf(RoundResult.lost, this.getFailFinghtOverSubHp());
  },

  /** The lives that the round just played costs, at most those that are left. */
  getRoundLives(result: RoundResult): number {
    const costs = this.getFailFinghtOverSubHp(this._gamemode, -1);
    return Math.min(this._livesOf(result, costs), this.getLifeNum());
  },

  /** Takes the lives that the round just played costs, and returns how many. */
  takeRoundLives(result: RoundResult): number {
    const taken = this.getRoundLives(result);
    const full = this._livesOf(result, this._roundCosts(this._gamemode, -1));
    const cost = this._livesOf(result, this.getFailFinghtOverSubHp(this._gamemode, -1));
    if (cost < full) upper.buffCards.useBuff(BuffCardType.LvYeHujia);
    this.subLifeNum(taken);
    return taken;
  },

  _livesOf(result: RoundResult, costs: RoundCosts): number {
    return livesLost(result, costs, this.rules().costs === 'rows' && gg.userMgr.getAllRoundNum() === 0);
  },

  _roundCosts(gameMode: GAMEMODE, roundOffset: number): RoundCosts {
    const { costs = nothing } = this.rules(gameMode);
    if (costs !== 'rows') return costs;
    const row = this.getRoundConfig(this.getRound() + roundOffset);
    const freeDraws = this.getGlobalConfg(GlobalSetting.freeDraws)?.globalNum ?? 0;
    return costsOf(row, this.gettRoundSNum(null, RoundResult.drawn), freeDraws);
  },
});
