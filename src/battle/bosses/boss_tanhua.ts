import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import type { bossMonsterLucidum } from './bossMonsterLucidum';
import { challenger, Difficulty } from './ChallengeBossPlant';

const normal = ['att', 'hp', 'attLoss', 'hpLoss'] as const;

/** Its moonlight strengthens its side and weakens the other one. On hard, minions then replace it until they fall. */
export class boss_tanhua extends challenger(normal, {
  hard: [...normal, 'minions', 'minionAtt', 'minionHp', 'weakness'],
}) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.TeamOneDie];
  override size = 1.7;
  override actsAlone = true;

  override onInitOver(): void {
    this.addHaloAni_qianCheng();
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.TeamOneDie) return this.planReturn();
    return this.isDie ? null : { targets: this.foes() };
  }

  override *perform({ index, summons }: Aim): Steps {
    if (summons.length > 0) {
      yield* this.ZhaoHuan(index, summons, { isRevival: true });
      return;
    }
    const { att, hp, attLoss, hpLoss } = this.s;
    yield* this.luncherQianChengSkill([att, hp, attLoss, hpLoss]);
    if (this.difficulty === Difficulty.hard) yield* this._luncherSplit();
  }

  private *_luncherSplit(): Steps {
    const { att, hp, minions, minionAtt, minionHp, weakness } = this.s;
    const strength = { hp: minionHp + hp, att: minionAtt + att };
    const minion = { name: 'bossMonsterLucidum', cultivateLV: 1, baseData: strength } as const;
    const { place } = this;
    this.isSplit = true;
    yield* this.chuSi(null);
    const all = Array.from({ length: minions + 1 }, () => minion);
    yield* this.ZhaoHuan(place, all, {
      setup: (unit) => {
        (unit as bossMonsterLucidum).weakness = weakness;
      },
    });
  }
}
