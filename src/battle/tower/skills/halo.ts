import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Strengthens its row and weakens the other one. */
export const halo = bossSkill(
  ['att', 'hp', 'attLoss', 'hpLoss'],
  {
    at: [SkillTime.GameBeginPre],
    plan: (boss) => ({ targets: [...boss.team(), ...boss.foes()] }),
    perform: (boss, _, { att, hp, attLoss, hpLoss }) => boss.luncherQianChengSkill([att, hp, attLoss, hpLoss]),
  },
  true,
);
