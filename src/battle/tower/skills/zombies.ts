import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/battle/units/kit';
import { shootAt } from '#src/battle/units/reaching';
import { bossSkill } from '../BossSkill';
import { towerMonsterZombie } from '../monsters/towerMonsterZombie';

const ALWAYS = 999_999;

/** Pays with its own health for zombies, which take turns in how they fight. */
export const zombies = bossSkill(['count', 'att', 'hp', 'price', 'share', 'drinks', 'more'], {
  at: [SkillTime.Attack],
  plan(boss, { att, count, hp }) {
    const room = Math.min(count, boss.freePlaces());
    // A boss without health left to pay with does its own fighting: behind more zombies nobody could reach it.
    if (room === 0 || boss.getHp() <= 1) return null;
    const zombie = { name: 'towerMonsterZombie', eatNum: 0, cultivateLV: 1, baseData: { hp, att } } as const;
    return { summons: Array.from({ length: room }, () => zombie), index: boss.place };
  },
  *perform(boss, { index, summons }, { drinks, more, price, share }) {
    const isOdd = ++boss._skill_1000030_zhaohuan_count % 2 === 1;
    const called = yield* boss.ZhaoHuan(index, summons, {
      staysWhole: true,
      setup(zombie) {
        const state = { foodSkillTime: FoodSkillTime.PlantAttOver, foodState: FoodType.suckBlood } as const;
        if (isOdd) zombie.setBuffState(BuffType.Temp, { ...state, parameter: [ALWAYS, drinks] });
        else if (zombie instanceof towerMonsterZombie) zombie.extraAtt = more;
      },
    });
    const cost = Math.min(Math.ceil((boss.getHp() * price) / 100), boss.getHp() - 1);
    boss.effect('bloodedEff');
    yield* boss.strike(boss, cost, { isPlantSkill: false });
    const gift = Math.ceil(((boss.beginFightHpAndAtt.hp - boss.getHp()) * share) / 100);
    yield shootAt(
      boss,
      called.filter((zombie) => !zombie.isDie),
      (zombie) => {
        const seconds = zombie.gain(gift, 0);
        zombie.setBeginFightHpAndAtt(zombie.getHp(), zombie.getAtt());
        return seconds;
      },
      { look: 'bloodhpEff', delay: 0, gap: 0, seconds: 0.5, height: 100 },
    );
  },
});
