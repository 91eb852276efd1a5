import { type Aim, type Plan, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { shuffle } from '#src/framework/data/random';
import { bossSkill } from '../BossSkill';
import type { TowerBossPlant } from '../TowerBossPlant';

const PASS = 1;
/** Seconds until the boss has risen, and from its roar until the flames come. */
const RISING = 0.5;
const FLAMES = 0.7;

/** Splits the marks as evenly as possible, at least one for each enemy. Chance decides who gets which share. */
function sharesOf(marks: number, count: number, random: () => number): number[] {
  const share = Math.max(1, Math.floor(marks / count));
  return shuffle(
    Array.from({ length: count }, (_, i) => share + (i < marks % count ? 1 : 0)),
    random,
  );
}

/** Sets the enemies on fire: blows on them take more. An enemy that falls hands its marks on. */
export const fireMarks = bossSkill(['percent', 'marks', 'more'], {
  at: [SkillTime.GameBeginPre, SkillTime.KilledEnemy, SkillTime.KilledByTeamMate],
  plan(boss, { marks }, call): Plan | null {
    if (call.skillTime === SkillTime.KilledEnemy || call.skillTime === SkillTime.KilledByTeamMate) {
      const dead = [call.param.diePlant, call.param.dieOtherPlant].filter((unit) => !!unit);
      return boss.isDie ? null : { targets: dead.filter((unit) => unit.fire_mark.count > 0), subType: PASS };
    }
    const targets = boss.foes();
    return targets.length > 0 ? { targets, each: sharesOf(marks, targets.length, boss.battle.world.random) } : null;
  },
  perform: (boss, aim, { more, percent }) =>
    aim.subType === PASS ? passAll(boss, aim.targets) : burn(boss, aim, percent, more),
});

/** The boss flies through the enemies, and comes back from behind its own row. */
function* burn(boss: TowerBossPlant, { targets, each }: Aim, percent: number, extraAtt: number): Steps {
  const { clock, stage } = boss.battle;
  yield boss.playFaGuangAni();
  const flight = stage.clip(boss, 'dash') - RISING;
  yield RISING;
  const roar = boss.playSkillSkeAni();
  clock.after(FLAMES, () => {
    boss.sound('game/fire');
    stage.effect('towerFireMarkEff', null, { isLeft: !boss.isLeft });
  });
  const mark = function* (target: Plant, i: number): Steps {
    yield roar;
    yield* boss.strike(target, Math.ceil((target.getHp() / 100) * percent));
    target.fire_mark = { count: each[i]!, extraAtt };
  };
  yield clock.all([flight, ...targets.map(mark)]);
}

function* passAll(boss: TowerBossPlant, dead: readonly Plant[]): Steps {
  yield boss.together(dead, pass);
}

function* pass(dead: Plant): Steps {
  const [heir] = dead.randomMates(1);
  if (!heir) return;
  const { count, extraAtt } = dead.fire_mark;
  yield dead.battle.stage.shot(dead, heir, { look: 'towerFireMarkEff', seconds: 0.5, height: 100 });
  heir.fire_mark = { count: heir.fire_mark.count + count, extraAtt: heir.fire_mark.extraAtt || extraAtt };
  heir.gain(0, 0);
}
