/** The moments at which skills, food states, runes, synergies and talents can fire. */
export enum SkillTime {
  Nomal = 0, // no moment
  BeginBeiZhan = 1, // a prepare phase starts
  Buy = 2, // a unit was bought onto the row (event unit: the bought unit)
  TeamOneBuy = 3, // a team-mate was bought
  SelfBorn = 4, // a unit appeared on its side (bought, summoned, copied)
  TeamOneBorn = 5, // a team-mate appeared
  SelfHeCheng = 6, // the unit absorbed a copy of itself (merge)
  SelfLevelUp = 7, // the unit became super
  SelfHeChengToDisappear = 8, // the unit was merged away into another copy
  TeamOneLevelUp = 9, // a team-mate became super
  TeamOneHeCheng = 10, // a team-mate absorbed a copy
  SelfEatFood = 11, // the unit ate a shop food
  TeamOneEatFood = 12, // a team-mate ate a shop food
  SelfEatGT = 13, // the unit ate a can
  TeamOneEatGT = 14, // a team-mate ate a can
  Sell = 15, // the unit was sold
  RefreshShopPlant = 16, // the shop was refreshed
  PlantCategoriesAdd = 17, // a school skill gave stats to units
  EndBeiZhan = 18, // the prepare phase ends
  GameBeginPre = 19, // first start-of-fight moment, once per wave
  GameBegin = 20, // second start-of-fight moment, once per wave
  SelfGetZhongDu = 21, // the unit was poisoned
  TeamOneGetZhongDu = 22, // a team-mate was poisoned
  SelfGetGuoKe = 23, // the unit got a shell
  TeamOneGetGuoKe = 24, // a team-mate got a shell
  TeamOneAttack = 25, // a team-mate is about to attack
  Attack = 30, // the unit is about to attack
  AttackOver = 40, // the unit's attack is over
  SelfLoseZhongDu = 41, // the unit lost its poison
  TeamOneLoseZhongDu = 42, // a team-mate lost its poison
  SelfHunt = 43, // the unit was hurt
  TeamOneHunt = 44, // a team-mate was hurt
  SelfLoseGuoKe = 45, // the unit lost its shell
  TeamOneLoseGuoKe = 46, // a team-mate lost its shell
  KilledEnemy = 47, // a unit killed an enemy (event unit: the killer)
  SelfDie = 48, // the unit died
  TeamOneDie = 49, // a team-mate died
  CostSunshine = 100, // sunshine was taken (a negative amount is a gain)
  SkillHurt = 101, // a unit's skill dealt damage (event unit: the dealer; sent to both sides)
  KilledByTeamMate = 102, // a unit was killed by its own side
  TeamMateDiaoLin = 103, // a unit's wither (death-triggered) skill went off
  TeamOneAttackOver = 104, // a team-mate's attack is over
  SellTeamMate = 105, // a team-mate was sold
  SellZhaoHuanTeam = 106, // a unit summoned a team-mate (reaches the pipeline handlers only)
  PlantSelfChangePos = 107, // the unit was moved on the row
  PlantTeamOneChangePos = 108, // a team-mate was moved
  PlantTalentDel = 109, // a unit is removed by a battle talent (no unit's skill answers it)
}

/** When a food state acts. Negative, so that no value meets a `SkillTime`. */
export enum FoodSkillTime {
  PlantDie = -99,
  PlantAtt = -98,
  PlantAttOver = -97,
  GameBeginPre = -96,
  EndBeiZhan = -95,
  None = -1, // at no moment: the state is only read
}

/** Foods, cans (`guantou_`) and the states they leave on units: the item id. Saved foods and prefab paths use the name. */
export enum FoodType {
  qiuyin = 1,
  shuazi = 2,
  mifeng = 3,
  feiliao = 4,
  nongyao = 5,
  huasa = 6,
  liuShengJi = 7,
  jin_huasa = 8,
  jinkela = 9,
  sanjitou = 10,
  guantou_tomato = 11,
  guantou_tudou = 12,
  guantou_bocai = 13,
  guantou_suan = 14,
  guantou_power = 15,
  guantou_guoke = 16,
  guantou_shengxing = 17,
  guantou_zengyi = 18,
  guantou_agave = 28,
  goldenbellcover = 29,
  guantou_sun = 30,
  guantou_baoji = 31,
  kele = 35,
  xiguazi = 36,
  quantao = 37,
  zhongzi = 52,
  shiZiJia = 53,
  huafen = 61,
  niudan = 62,
  longjuanfeng = 63,
  pifeng = 64,
  link = 65,
  suckBlood = 66,
  criticalHit = 67,
  guantou_lucky = 68,
  skillCollateralDamage = 69,
  damageBoost = 70,
  KuWei = 71,
  guantou_yangcong = 72,
  yiShang = 73,
  extinguisher = 74,
  guantou_lvToSuperFood = 75,
  guantou_jcyj = 76,
  guantou_pirate = 77,
  guantou_rose = 78,
  guantou_lianzi = 79,
  guantou_dragon = 80,
  guantou_spider = 81,
  guantou_yhms = 82,
  guantou_yghj = 83,
  guantou_lhlj = 84,
  Categories_YiShang = 85,
}

/** How long a food state stays on a unit. */
export enum BuffType {
  Permanent = 0, // for the run
  Temp = 1, // for the current fight
}
