import { type Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { shootAt } from '#src/battle/units/reaching';

/** Seconds until the strength has surely arrived: an heir that is sold before would take it along. */
const HANDOVER = 1;

/** The unit leaves the run at once. All of its strength goes to the unit that `choose` names among the others. */
export function* giveUp(unit: Plant, choose: (others: readonly Plant[]) => Plant | undefined): Steps {
  const { battle, isLeft } = unit;
  const side = battle.side(isLeft);
  const hp = unit.getHp();
  const att = unit.getAtt();
  battle.stage.effect('talentSoulEff', unit);
  battle.stage.vanish(unit, 0.4);
  side.delBuyedItemAndPutToCardList(unit.place);
  yield battle.told({ eventTime: SkillTime.PlantTalentDel, plant: unit }, isLeft);
  const heir = choose(battle.getAlivePlants(isLeft).filter((one) => !one.isClone()));
  if (heir) {
    battle.stage.hold(HANDOVER);
    yield shootAt(side.talent ?? unit, [heir], () => heir.gain(hp, att, 'buffData'), { look: 'talentSoulEff' });
  }
  unit.destroy();
}
