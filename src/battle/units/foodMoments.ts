import { FoodSkillTime, FoodType } from '#src/enums/skill';

const { EndBeiZhan, GameBeginPre, None, PlantAtt, PlantAttOver, PlantDie } = FoodSkillTime;

/** What a state does fits one moment: only that one brings what it reckons with. Those without a line are only read. */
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

/** May it stand so on a unit? A bell that lasts for the run rings before each fight. */
export const fitsMoment = (state: FoodType, moment: FoodSkillTime): boolean =>
  [None, momentOf(state)].includes(moment) || (state === FoodType.goldenbellcover && moment === EndBeiZhan);
