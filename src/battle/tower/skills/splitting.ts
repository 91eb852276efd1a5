import { type Aim, SkillTime, type Steps } from '#src/battle/units/kit';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { bossSkill } from '../BossSkill';
import type { TowerBossPlant } from '../TowerBossPlant';

/** Falls apart before the fight. When all the pieces have fallen, it is back as strong as it was. */
export const splitting = bossSkill([], {
  at: [SkillTime.GameBeginPre, SkillTime.TeamOneDie],
  plan(boss, _, { skillTime }) {
    if (skillTime === SkillTime.TeamOneDie) return boss.planReturn();
    const pieces = (boss.row?.skill2 ?? '').split('|').filter(Boolean);
    if (boss.M === 0 || pieces.length === 0) return null;
    const summons = pieces.map((id) => ({ name: ActionPlant[Number(id)] as PlantName, eatNum: 0, cultivateLV: 1 }));
    // The last one called ends up in front.
    return { summons: summons.reverse(), index: boss.place };
  },
  perform: (boss, aim) => (boss.isDie ? comeBack(boss, aim) : fallApart(boss, aim)),
});

function* fallApart(boss: TowerBossPlant, { index, summons }: Aim): Steps {
  boss.isSplit = true;
  yield* boss.chuSi(null);
  yield* boss.ZhaoHuan(index, summons, {
    setup: (piece, place) => boss.addOtherBuff(piece, place, false),
  });
}

function* comeBack(boss: TowerBossPlant, { summons }: Aim): Steps {
  yield* boss.ZhaoHuan(0, summons, { isRevival: true });
}
