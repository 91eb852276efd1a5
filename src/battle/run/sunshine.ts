import type { SunshineChange as Change } from '#src/battle/core/World';
import { GAMEINITYGNUM, GAMEMODE, GainedBy, SUNCHANGE_CHANNEL, SunshineFlow } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { gg } from '#src/framework/gg';
import type { OnReply } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { INCOME } from '#src/player/runs/adventureRules';
import { upper } from '#src/upper/index';
import { topic } from './topic';

export interface SunshineChange extends Change {
  /** Gets the server's reply. The change itself never waits for it. */
  cb?: OnReply;
}

/** Sunshine: what the player pays with during a run. */
export const sunshine = topic(['skillFreeNum'], {
  getJBNum(): number {
    return this._jbNum.value;
  },

  subJBNum(change: SunshineChange): void {
    const { subNum, changeNum, plant, formChannel, plantID, skillTimeCostSunShine = true, cb } = change;
    const isReset = formChannel === SUNCHANGE_CHANNEL.resetRoundSun;
    const before = this._jbNum.value;
    if (this._gamemode === GAMEMODE.worldBoss && subNum > 0 && subNum !== before && !isReset)
      upper.worldBoss.costJBNum += subNum;
    this._jbNum.value = Math.max(0, before - subNum);
    gg.eventManager.emit('BasicChange', changeNum);
    if (
      subNum < 0 &&
      (formChannel === SUNCHANGE_CHANNEL.plantSkill || formChannel === SUNCHANGE_CHANNEL.plantTalentSkill)
    )
      this.sunshineChangeInfo(SunshineFlow.gained, -subNum, GainedBy.skill);
    if (skillTimeCostSunShine) {
      this.battle.PlantEvent({ eventTime: SkillTime.CostSunshine, plant, param: subNum });
      if (subNum > 0) this.setCostYgNum(String(this.getRound()), subNum);
    }
    vq_common.serverdata.syncSunNum(isReset, -subNum, formChannel, plantID, cb);
  },

  setJBNum(sunshine: number): void {
    const formChannel = SUNCHANGE_CHANNEL.resetRoundSun;
    this.subJBNum({ subNum: this.getJBNum() - sunshine, formChannel, skillTimeCostSunShine: false });
  },

  /** The sunshine that a preparation starts with. */
  getDefaultJbNum(gameMode?: GAMEMODE): number {
    const usual = this.getRound() === 0 ? GAMEINITYGNUM.nomal : INCOME;
    return this.rules(gameMode).sunshine?.(this, usual) ?? usual;
  },

  /** The sunshine that a round brings for the next one. */
  _income(): number {
    return this.rules().income?.(this) ?? INCOME;
  },

  /** The most sunshine that the player can have; more than that is lost. */
  get mostSunshine(): number {
    return this.rules().mostSunshine ?? Number.POSITIVE_INFINITY;
  },

  /** How much of the sunshine that is left can be kept for the next round. */
  get keepableSunshine(): number {
    return Math.min(this.getJBNum(), this.mostSunshine - this._income());
  },

  /** Counts spent sunshine, as far as skills answer to it. */
  setCostYgNum(round: string, amount: number): void {
    this.costYgNum[round] = (this.costYgNum[round] ?? 0) + amount;
    if (this._gamemode === GAMEMODE.tower) this.tower_costYgNum += amount;
  },

  /** Adds to the free foods that skills have granted; below 0, takes some away. */
  set skillFreeAddNum(count: number) {
    this.skillFreeNum += count;
    gg.eventManager.emit('FreeBuyFoodBuff');
  },
});
