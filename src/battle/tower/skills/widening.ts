import { BuffType, SkillTime } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';
import { bossSkill } from '../BossSkill';

/** Its blows reach those behind the first one, and more of them with every few enemies that it has killed. */
export const widening = bossSkill(['percent', 'kills', 'more'], {
  at: [SkillTime.GameBeginPre, SkillTime.KilledEnemy],
  plan: (boss, { kills, more }, { skillTime }) =>
    skillTime === SkillTime.GameBeginPre || boss._killNum % kills === 0
      ? { targets: [boss], times: 1 + Math.floor(boss._killNum / kills) * more }
      : null,
  *perform(boss, { times }, { percent }) {
    yield 0;
    boss.removeSputteringBuff(BuffType.Permanent);
    const splash = { time: -1, attOff: Array<number>(times).fill(percent), attNum: times, maxAtt: -1 };
    boss.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Permanent);
  },
});
