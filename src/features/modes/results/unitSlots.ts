import { type Node, type NodeSpec, use } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { getEatAdd } from '#src/battle/units/creation';
import type { UnitRecord } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { GivenRow } from '#src/network/messages/rooms';
import { StarComm } from '#src/ui/badges/StarComm';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { starLevel } from '#src/ui/kit/badges';
import { box, icon, pictureAt } from '#src/ui/kit/basic';
import { attackPill, healthPill, plate, rarities, schoolPicture, tierPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { cardStyle, color } from '#src/ui/kit/look';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';

const tiers = [1, 2, 3, 4, 5, 6].map((tier) => pictureAt(tierPicture(tier), 30, 30));

interface SlotOptions {
  /** Whether a mark tells the unit's school. */
  hasSchool?: boolean;
}

/** The five places of a row, `_slot0` to `_slot4`, with how strong each unit is. `showUnit` fills one. */
export const unitSlots = ([x, y]: readonly [number, number], { hasSchool = false }: SlotOptions = {}): NodeSpec[] =>
  Array.from({ length: 5 }, (_, i) =>
    box(`_slot${i}`, { fill: color.trough, radius: 16 }, { size: [112, 132], at: [x + (i - 2) * 122, y] }, [
      plate('unit', rarities.map(cardStyle), { size: [112, 132] }, [
        icon('head', '', { size: [82, 82], at: [0, 16] }),
        icon('tier', '', { size: [30, 30], at: [-40, 50], extra: [use(CustomSprite, { spriteFrame: tiers })] }),
        ...(hasSchool ? [icon('school', '', { size: [30, 30], at: [-40, 18] })] : []),
        starLevel('star', 0, { at: [36, 50], scale: 0.7 }),
        attackPill('attack', '', { size: [46, 30], at: [-28, -46] }),
        healthPill('health', '', { size: [46, 30], at: [28, -46] }),
      ]),
    ]),
  );

/** Shows a unit in its slot; null leaves the slot empty. */
export function showUnit(slot: Node, record: Partial<UnitRecord> | null, isOwn = true): void {
  const unit = slot.need('unit');
  unit.active = !!record;
  if (!record) return;
  const id = ActionPlant[record.name!];
  const card = plantTool().getCfg(id);
  const { cultivateLV = 1 } = record;
  const { att, hp } = gg.gameMgr.calcPlantAttHp(
    { ...record, cultivateLV },
    true,
    id,
    getEatAdd(card?.rank ?? 0),
    isOwn,
  );
  unit.needComponent(BoxSwitch).index = (card?.quality ?? 1) - 1;
  setText(unit.need('attack'), att);
  setText(unit.need('health'), hp);
  unit.need('star').needComponent(StarComm).level = cultivateLV - 1;
  unit.need('tier').needComponent(CustomSprite).index = (card?.rank ?? 1) - 1;
  const school = unit.child('school');
  if (school) loadIconSprite(school, schoolPicture(card?.cardType ?? 0));
  loadIconSprite(unit.need('head'), gg.gameMgr.getPlantPicPath2(id, EIconPic.plant_head) ?? '');
}

/** Shows a row from the server in a list; where nobody stands there is no slot. */
export function showRow(cell: BaseClass, row: GivenRow): void {
  const units = PLANT_INFO_to_SAVEPLANTSTAUCK(row);
  for (let place = 0; place < 5; place++) {
    const slot = cell.$(`_slot${place}`)!;
    slot.active = !!units[place];
    showUnit(slot, units[place] ?? null, false);
  }
}
