/** The kinds of picture whose path follows a rule. */
export enum EIconPic {
  sign_icon = 0,
  plant_skin = 1,
  plant_chip = 2,
  plant_big = 3,
  plant_boss = 4,
  plant_cardView = 5,
  plant_cultivate = 6,
  award_item = 7,
  shop_item = 8,
  plant_head = 9,
  worlBoss_head = 10,
  emoji = 11,
  talent = 12,
  towerBuff = 13,
  runeIcon = 14,
  plantTalent = 15,
  headBox = 16,
  battleTalen = 17,
}

/** The two assets of a skeleton: its data ("…_ske") and its pictures ("…_tex"). */
export interface DragonBonesUrl {
  assetUrl: string;
  atlasAssetUrl: string;
}
