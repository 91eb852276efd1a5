import { portrait } from '#assets/pictures/portrait';
import { sheetOf } from '#assets/pictures/sheets';
import { lookSkeleton, unitSkeleton } from '#assets/pictures/unitSkeleton';
import type { PlantName } from '#src/enums/ActionPlant';
import { bosses, byPath, items, looks, type Recipe, spirits } from '#tools/pictures/recipe';
import type { Part } from '#tools/pictures/svg';

/** One picture at the path `<bundle>/<path>` at which the game asks for it. */
export interface Place {
  path: string;
  recipe: Recipe;
  part: Part;
  /** Width on the screen in design units. */
  width: number;
  /** Pictures with the same word share pages; without one they share those of their bundle. */
  sheet?: string;
}

/** Pictures of this bundle are single PNG files, fetched by their address when they are wanted. */
export const REMOTE_BUNDLE = 'resIconPic';

/** Where the pictures of a group of items lie. `$id` and `$name` stand for the item's own. */
const itemPlaces: Record<string, [path: string, width: number][]> = {
  awards: [['resIconPic/award_item/itemaward$id', 80]],
  boxes: [['resIconPic/award_item/itemaward$id', 80]],
  buffCards: [['resIconPic/buffViewIcon/buff_$name', 120]],
  runes: [['resIconPic/runeIcon/$id', 80]],
  talents: [['resIconPic/talentIcon/$id', 96]],
  battleTalents: [['resGame1v1/textrue/talentIcon/icon_$id', 96]],
  emojis: [['resIconPic/emoji_icon/$name', 96]],
  foods: [['resPreLoad/icon_tj_new/tj2_$id', 96]],
  currencies: [['resComm/textures/currency/$name', 48]],
  symbols: [['resComm/textures/symbol/$name', 56]],
  schools: [['resComm/textures/school/$id', 48]],
  genres: [['resComm/textures/genre/$id', 64]],
  tiers: [['resComm/textures/tier/$id', 48]],
  divisions: [['resComm/textures/division/$id', 96]],
  packs: [['resComm/textures/pack/$name', 120]],
  genrePacks: [['resComm/textures/genrePack/$id', 120]],
  blindBoxes: [['bundle_halvex33/textures/box/$id', 160]],
  lobby: [['resMainUI/textures/button/$name', 72]],
  banners: [['resMainUI/textures/banner/$name', 120]],
  modes: [['resMainUI/textures/mode/$name', 160]],
  effects: [['resLaterLoad/textures/eff/$name', 48]],
  marks: [['resLaterLoad/textures/mark/$name', 30]],
};

/** The numbers that the world boss table gives its bosses. */
const worldBossNumbers: Record<string, number> = { boss_Nien: 1, boss_GodOfWealth: 2 };

/** These stand in the first screens, which shouldn't wait for the pages with all the others. */
const gardenSpirits: readonly string[] = ['strawberry', 'broccoli', 'juzi', 'pear', 'sunFlower'];

/** Guests and robots wear the heads of the first spirits, numbered from 0. */
const HEADS = 34;

export function* places(): Generator<Place> {
  for (const place of allPlaces()) yield { ...place, sheet: sheetOf(place.path) };
}

function* allPlaces(): Generator<Place> {
  for (const [name, recipe] of Object.entries({ ...spirits, ...bosses })) yield* unitPlaces(name, recipe);
  yield* lookPlaces();
  for (const [group, recipes] of Object.entries(items))
    for (const [name, recipe] of Object.entries(recipes))
      for (const [path, usual] of itemPlaces[group]!) {
        const { id, width = usual } = recipe;
        yield { path: path.replace('$id', String(id)).replace('$name', name), recipe, part: 'whole', width };
      }
  for (const [path, recipe] of Object.entries(byPath)) yield { path, recipe, part: 'whole', width: recipe.width ?? 96 };
}

function* unitPlaces(name: string, recipe: Recipe): Generator<Place> {
  const { id } = recipe;
  const isPlant = id! > 0;
  const isTowerUnit = name.startsWith('tower') && !name.startsWith('tower_help');
  const picture = (path: string, width: number, part: Part = 'whole') => ({ path, recipe, part, width });

  yield picture(`resPreLoad/icon_tj_new/tj_${id}`, 96);
  yield picture(`resIconPic/zwtx/tx_tj_${isTowerUnit ? name : id}`, 80, 'head');
  yield* layers(unitSkeleton(name as PlantName), recipe, 128, MOODS);
  if (gardenSpirits.includes(name)) yield* layers(`mainbundleHalvex/spirits/${name}`, recipe, 128);
  if (isPlant && id! <= HEADS) {
    yield { ...picture(`resIconPic/heads/${id! - 1}`, 80, 'head'), recipe: portrait(recipe, id!) };
  }
  if (isPlant) {
    yield picture(`resIconPic/plantChip/pet_${id}`, 80, 'chip');
    yield picture(`resIconPic/plantTalentIcon/${id}`, 64, 'head');
    yield picture(`resIconPic/zhiwu/pvezw_${id}`, 200);
    yield picture(`resIconBigPlant/icon_yc/yc_${id}`, 168);
    yield* layers(`resPlantBigSp/yc_${id}_ske`, recipe, 224);
  } else {
    yield picture(`resIconPic/boss/boss_${id}`, 200);
  }
  const number = worldBossNumbers[name];
  if (number) {
    yield picture(`resIconPic/worldBoss_head/boss_${number}`, 96, 'head');
    yield picture(`resIconPic/worldBoss_shadow/bossShadow_${number}`, 200, 'silhouette');
  }
}

function* lookPlaces(): Generator<Place> {
  for (const { id, plantId, recipe } of looks) {
    const picture = (path: string, width: number, part: Part = 'whole') => ({ path, recipe, part, width });
    yield picture(`resPreLoad/icon_tj_new/tj_${plantId}_${id}`, 96);
    yield picture(`resIconBigPlant/icon_yc/yc_${plantId}_${id}`, 168);
    yield picture(`resIconPic/zwtx/tx_tj_${plantId}_${id}`, 80, 'head');
    yield picture(`resIconPic/pf/pf_${id}`, 120);
    yield* layers(lookSkeleton(id), recipe, 128, MOODS);
    yield* layers(`resPlantAllSkin/pifu_${id}_ske`, recipe, 224);
  }
}

/** Further faces of spirits that fight. */
const MOODS: readonly Part[] = ['angry', 'sad'];

function* layers(path: string, recipe: Recipe, width: number, moods: readonly Part[] = []): Generator<Place> {
  for (const part of ['body', 'face', 'blink', 'feet', 'shadow', ...moods] as const)
    yield { path: `${path}#${part}`, recipe, part, width };
}
