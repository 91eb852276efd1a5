import { Component } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { getEatAdd } from '#src/battle/units/creation';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { GivenRow } from '#src/network/messages/rooms';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { schoolPicture, tierPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';

/** One of the five places of a row that was built for the arena. */
export class LineupPlantItem extends Component {
  static override readonly className: string = 'LineupPlantItem';

  show(unit: GivenRow[number]): void {
    const { gameMgr } = gg;
    const { node } = this;
    const row = unit && plantTool().getCfg(unit.id);
    const record = unit && gameMgr.getSeverPlantInfoToSavePlantStuck(unit);
    node.need('plant').active = !!row;
    node.need('frame').getComponent(BoxSwitch)!.index = row ? row.quality : 0;
    if (!unit || !row || !record) return;
    const { att, hp } = gameMgr.getPlantAttribute(record, true, unit.id, getEatAdd(row.rank), false);
    const stars = Math.max(0, (unit.star ?? 1) - 1);
    setText(node.need('plant/attack'), att);
    setText(node.need('plant/health'), hp);
    node.need('plant/star').active = stars > 0;
    setText(node.need('plant/star'), stars);
    loadIconSprite(node.need('plant/icon'), gameMgr.getPlantPicPath2(unit.id, EIconPic.plant_head) ?? '');
    loadIconSprite(node.need('plant/tier'), tierPicture(row.rank));
    loadIconSprite(node.need('plant/school'), schoolPicture(row.cardType));
  }
}
