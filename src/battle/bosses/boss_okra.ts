import { type Aim, BuffType, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';
import { challenger, Difficulty } from './ChallengeBossPlant';

const RETURN = 1;
const normal = ['mushrooms', 'att', 'hp', 'times'] as const;

/** Leaves poisonous mushrooms, and is back when they have fallen. On hard its blows splash, further with more kills. */
export class boss_okra extends challenger(normal, { hard: [...normal, 'percent', 'kills', 'more'] }) {
  override skillTime = [SkillTime.SelfDie, SkillTime.GameBeginPre, SkillTime.KilledEnemy, SkillTime.TeamOneDie];
  override size = 1.7;
  _killNum = 0;
  /** How often it has come back. Only the original unit counts this, not the ones that were summoned. */
  _relifeNum = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.SelfDie) return this._leaveMushrooms();
    if (skillTime === SkillTime.TeamOneDie) {
      if (this.isClone() || this._relifeNum >= this.s.times) return null;
      return this.planReturn({ subType: RETURN });
    }
    if (this.difficulty !== Difficulty.hard || this.isDie) return null;
    const isWider = skillTime === SkillTime.GameBeginPre || ++this._killNum % this.s.kills === 0;
    return isWider ? { targets: [this] } : null;
  }

  private _leaveMushrooms(): Plan {
    const row = this.battle.getAllPlants(this.isLeft);
    const first = row.find((unit) => unit?.plantType === this.plantType && !unit.isClone()) as boss_okra | undefined;
    (first ?? this).isSplit = true;
    const { mushrooms, att, hp } = this.s;
    const mushroom = { name: 'mushroom', cultivateLV: 1, baseData: { hp, att } } as const;
    return this.leave(Array.from({ length: mushrooms }, () => mushroom));
  }

  override *perform({ index, summons, subType }: Aim): Steps {
    if (summons.length === 0) this._addSputtering();
    else if (subType === RETURN) {
      this._relifeNum++;
      yield* this.ZhaoHuan(index, summons, {
        isRevival: true,
        setup: (okra) => {
          if (this.difficulty === Difficulty.hard) (okra as boss_okra)._addSputtering();
        },
      });
    } else yield* this.ZhaoHuan(index, summons);
  }

  _addSputtering(): void {
    const { percent, kills, more } = this.s;
    const behind = 1 + (kills > 0 ? Math.floor(this._killNum / kills) * more : 0);
    this.removeSputteringBuff(BuffType.Permanent);
    const splash = { time: -1, attOff: Array<number>(behind).fill(percent), attNum: behind, maxAtt: -1 };
    this.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Permanent);
  }
}
