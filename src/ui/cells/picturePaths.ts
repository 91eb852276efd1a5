import { plantIdOf, plantNameOf } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { EIconPic } from '#src/enums/pictures';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { cardTalent_Config, EmojiClient_Config } from '#src/tables/configs';

const { resIconPic, ResPreLoad, resIconBigPlant, ResComm, ResGame1v1, ResPlantAllSkin } = BundleConfigs;

const skinned = (skin: number): string => (skin > 0 ? `_${skin}` : '');

/** End of the path of a unit's head: id and skin, or for tower units, which have no skins, their name. */
function headOf(id: number, skin: number): string {
  const name = plantNameOf(id);
  const isTowerUnit = name?.startsWith('tower') && !name.startsWith('tower_help');
  return isTowerUnit ? name! : `${id}${skinned(skin)}`;
}

/** The unit whose pictures are shown for a unit: the harder forms of a boss share those of the normal one. */
export const unitOfPicture = (id: number): number =>
  plantIdOf((plantNameOf(id) ?? '').replace(/_(hard|lunatic)$/, '')) ?? id;

/** The item whose picture is shown for an item: two kinds of boxes look the same. */
const awardOf = (id: number): number => (id === EAwardType.BOX4 ? EAwardType.BOX2 : id);

const talentPicture = (id: number): number | string => cardTalent_Config.getDataByKey(id, 'talentID')?.talentIcon ?? id;

const places: Record<EIconPic, (id: number, skin: number) => string> = {
  [EIconPic.sign_icon]: (id) => `${resIconPic}/sign_icon/signIcon_${id}`,
  [EIconPic.plant_skin]: (id) => `${resIconPic}/pf/pf_${id}`,
  [EIconPic.plant_chip]: (id) => `${resIconPic}/plantChip/pet_${id}`,
  [EIconPic.plant_big]: (id) => `${resIconPic}/zhiwu/pvezw_${id}`,
  [EIconPic.plant_boss]: (id) => `${resIconPic}/boss/boss_${id}`,
  [EIconPic.plant_cardView]: (id, skin) => `${ResPreLoad}/icon_tj_new/tj_${id}${skinned(skin)}`,
  [EIconPic.plant_cultivate]: (id, skin) => `${resIconBigPlant}/icon_yc/yc_${id}${skinned(skin)}`,
  [EIconPic.award_item]: (id) => `${resIconPic}/award_item/itemaward${awardOf(id)}`,
  [EIconPic.shop_item]: (id) => `${resIconPic}/shop_item/shopitem${id}`,
  [EIconPic.plant_head]: (id, skin) => `${resIconPic}/zwtx/tx_tj_${headOf(id, skin)}`,
  [EIconPic.worlBoss_head]: (id) => `${resIconPic}/worldBoss_head/boss_${id}`,
  [EIconPic.emoji]: (id) => `${resIconPic}/emoji_icon/${EmojiClient_Config.getDataByKey(id)?.EmojiName}`,
  [EIconPic.talent]: (id) => `${resIconPic}/talentIcon/${id}`,
  [EIconPic.towerBuff]: (id) => `${resIconPic}/towerBuff/${id}`,
  [EIconPic.runeIcon]: (id) => `${resIconPic}/runeIcon/${id}`,
  [EIconPic.plantTalent]: (id) => `${resIconPic}/plantTalentIcon/${talentPicture(id)}`,
  [EIconPic.headBox]: (id) => (id ? `${resIconPic}/headBox/${id}` : `${ResComm}/textures/new/default`),
  [EIconPic.battleTalen]: (id) => `${ResGame1v1}/textrue/talentIcon/icon_${id}`,
};

/** Path of the picture of a plant, an item, …, as `kind` says; undefined for an unknown kind. */
export function getPlantPicPath2(id: number, kind: EIconPic, skin = 0): string | undefined {
  const place = places[kind];
  if (!place) console.error('函数【GameMgr.getPlantPicPath2】参数错误:', kind);
  return place?.(id, skin);
}

/** Path of a plant's picture. The first flag that is set decides which one: skin, chip, boss, big. */
export function getPlantPicPath(
  id: number,
  skin = false,
  sign = false,
  chip = false,
  big = false,
  boss = false,
): string {
  if (skin) return `${resIconPic}/pf/pf_${sign ? 'sign_' : ''}${id}`;
  if (chip) return places[EIconPic.plant_chip](id, 0);
  if (boss) return places[EIconPic.plant_boss](id, 0);
  if (big) return places[EIconPic.plant_big](id, 0);
  return getPlantIconPath(id);
}

/** Path of a skin's skeleton data; its pictures lie at the same path, with "_tex" for "_ske". */
export const getPlantSkinPath = (skinId: number): string => `${ResPlantAllSkin}/pifu_${skinId}_ske`;

export const getFoodPicPath = (id: number): string => `${ResPreLoad}/icon_tj_new/tj2_${id}`;

export const getPlantIconPath = (id: number): string => places[EIconPic.plant_cardView](id, 0);

export const picturePaths = {
  getPlantPicPath2,
  getPlantPicPath,
  getPlantSkinPath,
  getFoodPicPath,
  getPlantIconPath,
};
