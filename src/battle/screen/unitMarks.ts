import type { Plant, UnitMark } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';

/** Whether a unit has a mark. False or 0 for none; other numbers are written on the mark. */
type Shows = (unit: Plant) => boolean | number;

export const holds =
  (state: FoodType) =>
  (unit: Plant): boolean =>
    unit.getFoodDataIsHaveType(state);

/** Returns what a can turns the unit into for the coming fight. Of several, the first one in this list is shown. */
export const disguiseOf = (unit: Plant) =>
  (['pirate', 'rose', 'lianzi', 'dragon', 'spider'] as const).find((who) =>
    unit.getFoodDataIsHaveType(FoodType[`guantou_${who}`]),
  );

/** The mark of the parasitic grass gets richer with the level of the player's own card. */
function grassPicture({ battle }: Plant): string {
  const level = battle.world.cards.level(ActionPlant.parasiticgrass);
  return `buff_parasiticgrass${level <= 2 ? 1 : level <= 4 ? 2 : 3}`;
}

const marks: readonly (readonly [picture: string | ((unit: Plant) => string), shows: Shows])[] = [
  ['buff_relife', holds(FoodType.shiZiJia)],
  ['buff_zomle', holds(FoodType.zhongzi)],
  ['buff_xixue', holds(FoodType.suckBlood)],
  ['buff_kuwei', holds(FoodType.KuWei)],
  ['buff_longjuanfeng', holds(FoodType.longjuanfeng)],
  ['buff_niudan', holds(FoodType.niudan)],
  ['buff_baoji', holds(FoodType.criticalHit)],
  ['buff_plantState', (unit) => unit.getFoodData(FoodType.yiShang)?.parameter?.[1] ?? holds(FoodType.yiShang)(unit)],
  ['buff_spider', (unit) => unit.spider_harm_times.times > 0],
  ['buff_bewitch', (unit) => unit.bewitchCount],
  ['buff_poison', (unit) => unit.poisonCount],
  ['buff_extinguisher', holds(FoodType.extinguisher)],
  ['buff_deathMark', (unit) => unit.getDeath_mark()],
  ['buff_pxYiShang', holds(FoodType.Categories_YiShang)],
  [grassPicture, (unit) => unit.parasiticTimes],
  ['buff_dun', (unit) => unit.isGuarded()],
  ['buff_up', (unit) => unit.attHpEffect > 0],
  ['buff_down', (unit) => unit.attHpEffect < 0],
  ['buff_jcyj', holds(FoodType.guantou_jcyj)],
  ['buff_lhlj', holds(FoodType.guantou_lhlj)],
  [(unit) => `transform_${disguiseOf(unit)}`, (unit) => disguiseOf(unit) !== undefined],
  ['buff_fireMark', (unit) => unit.fire_mark.count],
  ['buff_dian', (unit) => unit.getSDNum()],
];

export function marksOf(unit: Plant): UnitMark[] {
  const held = marks.flatMap(([picture, shows]) => {
    const shown = shows(unit);
    if (!shown) return [];
    return {
      picture: typeof picture === 'string' ? picture : picture(unit),
      count: Number(shown === true ? 0 : shown),
    };
  });
  return held.concat(unit.ownMark() ?? []);
}
