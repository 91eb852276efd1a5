/** All that a kind of unit needs, in one place. */
export type { SkillCall } from '#src/battle/core/events';
export type { Steps } from '#src/battle/core/steps';
export { ActionPlant } from '#src/enums/ActionPlant';
export { SUNCHANGE_CHANNEL } from '#src/enums/run';
export { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
export { PlantCategories } from '#src/enums/team';
export { BossPlant } from './BossPlant';
export { calculateDecimal } from './calculateDecimal';
export { DiaoLinPlant } from './DiaoLinPlant';
export { flowerPlant } from './flowerPlant';
export { KePlant } from './KePlant';
export { named } from './named';
export type { Aim, Plan } from './Plan';
export { Plant } from './Plant';
export type { UnitRecord } from './records';
export { towerMonsterPlant } from './towerMonsterPlant';
export { WorldBossPlant } from './WorldBossPlant';
export { ZombiePlant } from './ZombiePlant';
