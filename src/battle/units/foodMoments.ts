import { FoodSkillTime, FoodType } from '#src/enums/skill';

const { EndBeiZhan, GameBeginPre, None, PlantAtt, PlantAttOver, PlantDie } = FoodSkillTime;

/**
 * The moment at which each food state acts: only that event brings the values that it needs. Unlisted states are only
 * read, except for golden bells.
 */
const moments: { readonly [F in FoodType]?: FoodSkillTime } = {
  [FoodType.kele]: PlantAtt,
  [FoodType.xiguazi]: PlantAtt,
  [FoodType.zhongzi]: PlantDie,
  [FoodType.shiZiJia]: PlantDie,
  [FoodType.niudan]: PlantDie,
  [FoodType.longjuanfeng]: GameBeginPre,
  [FoodType.link]: PlantDie,
  [FoodType.suckBlood]: PlantAttOver,
  [FoodType.KuWei]: PlantAtt,
  [FoodType.extinguisher]: PlantAtt,
};

export const momentOf = (state: FoodType): FoodSkillTime => moments[state] ?? None;

/**
 * Whether a record can hold the state with this moment: the state's own one, or `None`. A golden bell that lasts for
 * the run acts before each fight.
 */
export const fitsMoment = (state: FoodType, moment: FoodSkillTime): boolean =>
  [None, momentOf(state)].includes(moment) || (state === FoodType.goldenbellcover && moment === EndBeiZhan);
