import { type Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';
import type { TowerBossPlant } from '../TowerBossPlant';

/** Stores the damage that blows do to it, and fires it back. */
export const bullets = bossSkill(['harm', 'every', 'percent', 'healsEvery', 'heals'], {
  at: [SkillTime.GameBeginPre, SkillTime.AttackOver],
  plan(boss, { every, harm, heals, healsEvery, percent }, call) {
    if (call.skillTime === SkillTime.GameBeginPre) return { targets: boss.foes(), harm, isTalent: true };
    if (call.skillTime !== SkillTime.AttackOver) return null;
    boss.chongneng_harm += call.param.attedPlantRealAtt;
    const hp = boss._attTime % healsEvery === 0 ? Math.ceil((boss.getHp() * heals) / 100) : 0;
    if (boss._attTime % every !== 0) return hp > 0 ? { targets: [boss], hp } : null;
    const fired = Math.ceil((boss.chongneng_harm * percent) / 100);
    boss.chongneng_harm = 0;
    return { targets: boss.foes(), harm: fired, hp };
  },
  *perform(boss, { harm, hp, isTalent: isOpening, targets }) {
    if (isOpening) {
      boss.playFaGuangAni();
      const rain = (): void => boss.storm('towerFireRainEff', 1.38);
      yield* boss.attackAll(harm, { startDelay: 0.42, hitDelay: 1.67, show: rain });
      return;
    }
    const branches: Steps[] = [];
    if (harm > 0) branches.push(fire(boss, targets, harm));
    if (hp > 0) branches.push(heal(boss, hp));
    yield boss.battle.clock.all(branches);
  },
});

function* fire(boss: TowerBossPlant, targets: readonly Plant[], harm: number): Steps {
  const shot = { pose: 'skill', delay: 0.46, look: 'towerBulletEff', seconds: 0.5, height: 110 } as const;
  yield boss.shoot(targets, (target) => boss.strike(target, harm, { look: 'towerBulletEff' }), shot);
}
function* heal(boss: TowerBossPlant, hp: number): Steps {
  yield boss.gain(hp, 0);
}
