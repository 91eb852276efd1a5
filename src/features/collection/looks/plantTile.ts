import { Digits, type NodeSpec, Sprite, use } from '#engine';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { schoolMark } from '#src/features/collection/cultivate/collectionCards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { Card_Level_Config } from '#src/tables/configs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { attackPill, healthPill, plate, rarities } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { cardStyle, color, textSize } from '#src/ui/kit/look';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';

export interface TileOptions extends Place {
  size: readonly [width: number, height: number];
  /** Shows attack and health in place of the line. */
  hasStrength?: boolean;
  hasName?: boolean;
}

const free = { fill: color.dim, fillAlpha: 0.08, radius: 16, edge: { color: 0xd9c08a, width: 3 } };
/** The ground of a place for a plant: first that of a free one, then by the plant's rarity. */
export const placeGrounds = [free, ...rarities.map(cardStyle)];

/** A plant with its school, its stars and a line below: `fillTile` shows it. Lists copy it as their row. */
export function plantTile(
  name: string,
  { hasName = false, hasStrength = false, ...options }: TileOptions,
  more: readonly NodeSpec[] = [],
): NodeSpec {
  const { size, extra = [], ...place } = options;
  const [width, height] = size;
  const [left, top, low] = [-width / 2, height / 2, -height / 2];
  const side = Math.min(width * 0.78, height - (hasName ? 84 : 62));
  const pill = [Math.min(52, width * 0.42), 28] as const;
  return plate(name, placeGrounds, { ...place, size, extra: [use(BaseClass), ...extra] }, [
    group('_plant', { size }, [
      icon('_icon', '', { size: [side, side], at: [0, top - side / 2 - 10] }),
      schoolMark('_school', 32, { at: [left + 22, top - 22] }),
      icon('_star', 'resComm/textures/symbol/starLevel', { size: [40, 40], at: [-left - 22, top - 24] }),
      text('_level', '', { font: textSize.tiny, outlined: true, isLively: true, at: [-left - 22, top - 25] }),
      ...(hasName ? [text('_name', '', { font: 18, box: [width - 14, 24], at: [0, low + 48] })] : []),
      ...(hasStrength
        ? [
            attackPill('_att', '', { size: pill, at: [left + pill[0] / 2 + 10, low + 22] }),
            healthPill('_hp', '', { size: pill, at: [-left - pill[0] / 2 - 10, low + 22] }),
          ]
        : [text('_line', '', { font: 19, box: [width - 16, 28], at: [0, low + 24] })]),
    ]),
    ...more,
  ]);
}

export interface Tile {
  id: number;
  level: number;
  /** Text below the plant, such as its name. */
  line?: string;
}

/** Shows a plant in the tile; null shows an empty place. */
export function fillTile(cell: BaseClass, tile: Tile | null): void {
  const row = tile && Card_Level_Config.getDataByCardId(tile.id);
  cell.$('_plant')!.active = !!row;
  cell.getComponent(BoxSwitch)!.index = row?.quality ?? 0;
  if (!tile || !row) return;
  void loadIconSprite(cell.$('_icon', Sprite), CultivateMgr.Inst.getPlantOrSkinIcon(tile.id));
  cell.$('_school', CustomSprite)!.index = gg.gameMgr.getSeriesIndex(row.cardType);
  cell.$('_level', Digits)!.text = String(Math.max(0, tile.level - 1));
  const name = cell.node.descendant('_name');
  if (name) setText(name, row.cardName);
  const line = cell.node.descendant('_line');
  if (line) {
    setText(line, tile.line ?? '');
    return;
  }
  const { att, hp } = gg.gameMgr.getCultivatePlantInfo(tile.id, tile.level);
  setText(cell.$('_att'), att);
  setText(cell.$('_hp'), hp);
}
