import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** The more sunshine the player has spent, the stronger it is, and the more its blasts take. */
export const sunStrength = bossSkill(['step', 'att', 'hp', 'harm', 'every', 'blast', 'blastStep', 'more'], {
  at: [SkillTime.GameBeginPre, SkillTime.Attack],
  plan(boss, { blast, blastStep, every, harm, more, step }, { skillTime }) {
    const { spent } = boss.battle.world.tower;
    const targets = boss.foes();
    if (skillTime === SkillTime.GameBeginPre) return { targets, harm, times: Math.floor(spent / step) };
    if (boss._attTime === 0 || boss._attTime % (every - 1) !== 0) return null;
    return { targets, harm: blast + Math.floor(spent / blastStep) * more, times: 0 };
  },
  *perform(boss, { harm, times }, { att, hp }) {
    if (times > 0) boss.gain(hp * times, att * times);
    boss.playSkillSkeAni();
    const show = (): void => boss.storm('bossSuperSunFlowerEff', 0.71, true);
    yield* boss.attackAll(harm, { startDelay: 0.63, hitDelay: 1.17, show });
  },
});
