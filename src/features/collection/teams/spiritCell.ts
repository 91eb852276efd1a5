import { Button, Digits, type NodeSpec, Sprite, use } from '#engine';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { schoolMark } from '#src/features/collection/cultivate/collectionCards';
import { placeGrounds } from '#src/features/collection/looks/plantTile';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { runeMarks, showRuneMagatama } from '#src/ui/badges/runeMarks';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { box, icon, type Place, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { upper } from '#src/upper/index';

export const SPIRIT = 78;

/** A place in a team, with the plant that holds it. */
export const spiritCell = (name: string, place: Place = {}): NodeSpec =>
  plate(
    name,
    placeGrounds,
    { ...place, size: [SPIRIT, SPIRIT], extra: [use(BaseClass), ...(place.extra ?? [use(Button)])] },
    [
      icon('_plus', 'resComm/textures/symbol/plus', { size: [26, 26], opacity: 110 }),
      icon('_icon', '', { size: [58, 58], at: [0, 4] }),
      schoolMark('_school', 24, { at: [SPIRIT / 2 - 13, SPIRIT / 2 - 13] }),
      icon('_star', 'resComm/textures/symbol/starLevel', { size: [36, 36], at: [16 - SPIRIT / 2, 17 - SPIRIT / 2] }),
      text('_level', '', {
        font: textSize.tiny,
        outlined: true,
        isLively: true,
        at: [16 - SPIRIT / 2, 16 - SPIRIT / 2],
      }),
      runeMarks('_runes', { at: [SPIRIT / 2 - 10, 12], scale: 0.85 }),
      badge('_none', '未拥有', { at: [0, 15 - SPIRIT / 2], color: 0x9a8a6a, font: textSize.tiny, active: false }),
      badge('_trial', '试用', { at: [14, 14 - SPIRIT / 2], color: 0x4b5fd1, font: textSize.tiny, active: false }),
      box(
        '_chosen',
        { fill: color.dim, fillAlpha: 0.45, radius: 16, edge: { color: color.green, width: 5 } },
        { size: [SPIRIT, SPIRIT], active: false },
        [icon('check', 'resComm/textures/symbol/check', { size: [40, 40] })],
      ),
    ],
  );

/**
 * Shows a plant in the cell; null shows an empty place. In the trial team, lent plants show the stars that the season
 * gives them.
 */
export function fillSpirit(
  cell: BaseClass,
  id: number | null,
  isTrial = false,
  own = id === null ? null : gg.userMgr.getMyPlant(id),
): void {
  const row = id === null ? undefined : gg.gameMgr.allConfigData.cardConfig.find((plant) => plant.id === id);
  for (const name of ['_icon', '_school', '_star', '_level']) cell.$(name)!.active = !!row;
  const isLent = isTrial && !!row && upper.pvp.editor_isTryPlant(row.id, gg.userMgr.getOwnPlant(row.id));
  cell.$('_trial')!.active = isLent;
  cell.$('_plus')!.active = !row;
  showRuneMagatama(cell.$('_runes'), own ? id : null);
  cell.getComponent(BoxSwitch)!.index = row?.quality ?? 0;
  if (!row) return;
  loadIconSprite(cell.$('_icon', Sprite)!, CultivateMgr.Inst.getPlantOrSkinIcon(row.id));
  cell.$('_school', CustomSprite)!.index = gg.gameMgr.getSeriesIndex(row.type);
  cell.$('_level', Digits)!.text = String(
    isLent ? upper.pvp.editor_getTryUseStarLevel() : Math.max(0, (own?.level ?? 1) - 1),
  );
}

/** Marks a plant that the player doesn't own. It shows no stars, which would lie below that badge. */
export function showOwned(cell: BaseClass, isOwned: boolean): void {
  cell.$('_star')!.active = cell.$('_level')!.active = isOwned;
  cell.$('_none')!.active = !isOwned;
}
