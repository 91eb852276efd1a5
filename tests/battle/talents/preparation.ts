import { giveTalent, type TalentRecord } from '#src/battle/talents/matchTalents';
import { SkillTime } from '#src/enums/skill';
import { type Market, market, someCards } from '#tests/battle/core/market';
import { lineup, type UnitSpec } from '#tests/kit/fight';

const two: UnitSpec[] = ['hg', 'nut', null, null, null];

/** The preparation of somebody who has brought a talent. */
export function preparation(record: TalentRecord, left: readonly UnitSpec[] = two, cards: Market['cards'] = someCards) {
  const purse = { sunshine: 20, lives: 10, round: 0 };
  const {
    battle,
    left: side,
    world,
  } = market({
    save: { plantLeftData: [...lineup(left)] },
    cards,
    world: {
      run: {
        getRound: () => purse.round,
        getJBNum: () => purse.sunshine,
        subJBNum: ({ subNum }) => {
          purse.sunshine -= subNum;
        },
        getLifeNum: () => purse.lives,
        subLifeNum: (lives) => {
          purse.lives -= lives;
        },
      },
    },
  });
  // `run` also counts the free refreshes and foods that talents grant.
  const { run } = battle.world;
  giveTalent(battle, true, record);
  world.prepare();
  side.refreshShop();
  const strengths = () => side.buyedPlants.map((unit) => (unit ? [unit.getAtt(), unit.getHp()] : [0, 0]));
  const before = strengths();
  const settled = <T>(result: T): T => {
    world.run();
    return result;
  };
  return {
    battle,
    purse,
    run,
    side,
    settled,
    talent: side.talent!,
    begin: (round: number) => {
      purse.round = round;
      world.tell({ eventTime: SkillTime.BeginBeiZhan });
    },
    end: () => world.tell({ eventTime: SkillTime.EndBeiZhan }),
    /** Uses the talent. Returns the message when it can't be used, null when it was. */
    use: (place = 0) => settled(side.useTalent(side.buyedPlants[place]!)),
    /** What each place has gained since the beginning. */
    gains: () => strengths().map(([att, hp], place) => `${att! - before[place]![0]!}|${hp! - before[place]![1]!}`),
    shells: () => side.buyedPlants.map((unit) => unit?.isHaveGuoKeBuff() ?? null),
  };
}
