import { type Aim, BuffType, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';
import { bossSkill } from '../BossSkill';
import type { TowerBossPlant } from '../TowerBossPlant';

/** Marks enemies that its blows reach. Every few marks hurt their bearer; enough of them burst over the whole row. */
export const deathMarks = bossSkill(['every', 'marks', 'harm', 'most', 'burst', 'first', 'second', 'third'], {
  at: [SkillTime.GameBeginPre, SkillTime.AttackOver],
  plan(boss, { every, first, second, third }, call) {
    if (call.skillTime === SkillTime.GameBeginPre) {
      for (const foe of boss.battle.getAllPlants(!boss.isLeft)) foe?.setDeath_mark(0);
      const splash = { time: -1, attOff: [first, second, third], attNum: 3, maxAtt: -1 };
      boss.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Temp);
      return null;
    }
    if (call.skillTime !== SkillTime.AttackOver || boss._attTime % every !== 0) return null;
    const { attedPlant, realAtt, sputteringObj } = call.param;
    const reached = [attedPlant, ...(sputteringObj?.plantsArr ?? [])];
    const harms = [realAtt, ...(sputteringObj?.harmArr ?? [])];
    return { targets: reached.filter((_, i) => harms[i]! > 0) };
  },
  *perform(boss, { targets }, { marks, harm, most, burst }) {
    for (const target of targets) {
      target.setDeath_mark(target.getDeath_mark() + 1);
      if (target.getDeath_mark() % marks !== 0 || target.isDie) continue;
      yield* boss.strike(target, harm);
      if (target.isDie || target.getDeath_mark() < most) continue;
      target.setDeath_mark(0);
      if (!(yield* detonate(boss, boss.foes(), burst))) return;
    }
  },
});

function* detonate(boss: TowerBossPlant, foes: readonly Plant[], harm: Aim['harm']): Steps<boolean> {
  if (foes.length === 0) return false;
  yield boss.playFaGuangAni();
  yield boss.together(foes, (foe) => boss.strike(foe, harm, { look: 'towerDeathMarkEff' }));
  return true;
}
