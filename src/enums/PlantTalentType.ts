/** What a plant's own talent does: the first number of its text. */
export enum PlantTalentType {
  Nomal = 0, // none
  JianSe = 1, // its blows splash
  BaoJi = 2, // a critical hit
  XiXue = 3, // its blows heal it
  KuWei = 4, // the next enemy withers
  HurtSub = 5, // takes less damage
  NuYi = 6, // grows with its kills
  huDun = 7, // a shield
  selfAddBuff = 8, // stronger from the start
  plantCategoriesAdd = 9, // strengthens a school
  shopAddBuff = 10, // strengthens what the shop offers
  zhaoHuanAdd = 11, // strengthens the units that it summons
  hurtTurn = 12, // grows with the damage of its skill
  makeTopUp = 13, // has no effect
  plantSkillChange = 14, // changes its skill, whose code reads the talent
  paramChange = 15, // other numbers for its skill
}
