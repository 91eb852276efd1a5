import { Component } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { Card_Level_Config } from '#src/tables/configs';
import { BoxSwitch } from '../cards/BoxSwitch';

/** The talent of a plant on a plate in the colour of its rarity. */
export class PlantTalentIcon extends Component {
  static override readonly className: string = 'PlantTalentIcon';

  initShow(cardId: number): void {
    const row = Card_Level_Config.getDataByCardId(cardId);
    const plate = this.getComponent(BoxSwitch);
    if (!row || !plate) return;
    plate.index = row.quality - 1;
    loadIconSprite(this.node.child('icon'), gg.gameMgr.getPlantPicPath2(row.talentID, EIconPic.plantTalent) ?? '');
  }
}
