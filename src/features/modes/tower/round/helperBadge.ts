import { Button, type Node, type NodeSpec, use } from '#engine';
import { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { box, icon, type Place, text } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { helperStar } from '../helper/helperText';
import { TowerGameMgr } from '../TowerGameMgr';

const SIZE = [116, 92] as const;
/** x of the helper's picture, whose stars stand at its right. */
const BESIDE_STARS = -24;

/** The plant that helps the player's row. Its effects come from here. */
export const helperBadge = (name: string, place: Place): NodeSpec =>
  box(
    name,
    { ...boxes.pill, radius: 22, fill: 0x46392c, fillAlpha: 0.86 },
    { size: SIZE, ...place, extra: [...(place.extra ?? []), use(Button)] },
    [
      icon('sp', '', { size: [62, 62], at: [BESIDE_STARS, 6] }),
      text('name', '助战精灵', { font: 17, color: color.white, box: [106, 22], at: [0, -33] }),
      text('star', '', { font: 20, color: 0xffe27a, box: [44, 26], at: [32, 8] }),
      badge('keNum', '0', { at: [46, 36], font: 17, active: false }),
    ],
  );

/** Draws the helper that the player has chosen. */
export function drawHelper(node: Node): void {
  const tower = TowerGameMgr.INST;
  const helper = tower.getTowerHelpPlantCfg(tower.getTowerSavePlantAction() ?? 0);
  const picture = helper && gg.gameMgr.getPlantPicPath2(helper.SkillID, EIconPic.plant_head);
  loadIconSprite(node.need('sp'), picture ?? 'resComm/textures/symbol/plus');
  node.need('sp').x = helper ? BESIDE_STARS : 0;
  setText(node.need('name'), helper?.Card ?? '助战精灵');
  setText(node.need('star'), helper ? `${helperStar(helper.SkillID)}星` : '');
  drawHelperCount(node);
}

/** Shows how many shells the helping pomelo still has. */
export function drawHelperCount(node: Node): void {
  const { helper } = gg.gameMgr.battle;
  const counter = node.need('keNum');
  counter.active = helper instanceof TowerHelpPlant && helper.plantType === ActionPlant.tower_helpYouzi;
  if (counter.active) setText(counter, helper!.getOtherTime());
}
