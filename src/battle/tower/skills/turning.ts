import { type Aim, BuffType, FoodSkillTime, FoodType, type Plan, SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';
import type { TowerBossPlant } from '../TowerBossPlant';

const part = (value: number, percent: number): number => Math.ceil((value * percent) / 100);

/** Plans to turn the strongest enemy into a sheep. */
function planSheep(boss: TowerBossPlant, ofAtt: number, ofHp: number): Plan {
  const [victim] = boss.foes().sort((a, b) => b.strength - a.strength);
  if (!victim) return {};
  const baseData = { hp: part(victim.getHp(), ofHp), att: part(victim.getAtt(), ofAtt) };
  return { targets: [victim], summons: [{ name: 'xmy', eatNum: 0, cultivateLV: 1, baseData }], index: victim.place };
}

function* turn(boss: TowerBossPlant, { index, summons, targets: [victim] }: Aim) {
  if (!victim) return;
  boss.playSkillSkeAni('skill2');
  // This counts neither as a kill nor as a death to which skills react.
  yield* victim.chuSi(null, { tellsOwnDeath: false });
  boss.sound('game1v1/bys');
  yield 0.5;
  yield* boss.ZhaoHuan(index, summons, { isLeft: !boss.isLeft, staysWhole: true });
}

/** Turns an enemy into a sheep as the fight begins. Comes back once when it dies, and then goes on turning enemies. */
export const turning = bossSkill(['harm', 'ofAtt', 'ofHp', 'att', 'hp', 'every'], {
  at: [SkillTime.GameBeginPre, SkillTime.AttackOver],
  plan(boss, { every, harm, ofAtt, ofHp }, { skillTime }) {
    const sheep = planSheep(boss, ofAtt, ofHp);
    if (skillTime === SkillTime.GameBeginPre) return { ...sheep, harm, isTalent: true };
    return boss.isClone() && boss._attTime % every === 0 ? sheep : null;
  },
  *perform(boss, aim, { att, hp }) {
    const { isTalent: isOpening } = aim;
    if (isOpening) {
      const { beginFightHpAndAtt: first } = boss;
      boss.setBuffState(BuffType.Temp, {
        foodSkillTime: FoodSkillTime.PlantDie,
        foodState: FoodType.shiZiJia,
        parameter: [part(first.hp, hp), part(first.att, att)],
      });
    }
    yield* turn(boss, aim);
    if (!isOpening) return;
    boss.playSkillSkeAni();
    yield 0.2;
    yield* boss.attackAll(aim.harm, { hitDelay: 0.67, show: () => boss.storm('towerPetalEff', 0.33) });
  },
});
