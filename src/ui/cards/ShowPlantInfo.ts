import { Component, type Label, type Layout, type Node, type RichText } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { getPlantSkill } from '#src/framework/text/plantSkills';
import { unitOfPicture } from '#src/ui/cells/picturePaths';
import { fitText } from '../kit/fill';
import { CustomSprite } from '../widgets/CustomSprite';
import type { BoxSwitch } from './BoxSwitch';

const schoolNames: Readonly<Partial<Record<PlantCategories, string>>> = {
  [PlantCategories.Other]: '中立系',
  [PlantCategories.Guo]: '果系',
  [PlantCategories.Flower]: '花系',
  [PlantCategories.Ke]: '壳系',
  [PlantCategories.Cai]: '菜系',
  [PlantCategories.Ghost]: '亡灵系',
};

/** Colours of the skill text, by rarity: that of the plain text, and that of the marked words. */
const skillColors: Readonly<Record<number, readonly [normal: string, marked: string]>> = {
  1: ['#6ac5ff', '#e8651d'],
  2: ['#d2c9ff', '#e8651d'],
  3: ['#ffe898', '#4eff10'],
};
const LIGHT_GROUND = ['#000000', '#EE6D17'] as const;

const SKILL_MARGINS = 26;

export const isBoss = (cardId: number): boolean => cardId <= ActionPlant.yangcongboss;

/** The facts of one plant card. The panel that owns the prefab fills it. */
export class ShowPlantInfo extends Component {
  static override readonly className: string = 'ShowPlantInfo';
  static override readonly settings: readonly string[] = [
    'labName',
    'nodeBoss',
    'icon',
    'rank',
    'quality',
    'atk',
    'blood',
    'labType',
    'layoutLevel',
    'typeIcon',
    'labDetail',
    'skill',
    'isMallEnter',
  ];

  labName!: Label;
  /** Shown for plants, hidden for bosses. */
  nodeBoss: Node | null = null;
  icon!: Node;
  rank!: CustomSprite;
  quality: BoxSwitch | null = null;
  atk!: Label;
  blood!: Label;
  labType: Label | null = null;
  /** One star for each level above the first. */
  layoutLevel: Layout | null = null;
  typeIcon: CustomSprite | null = null;
  labDetail!: RichText;
  /** The ground behind the skill text; hidden when there is no text. */
  skill: Node | null = null;

  /** True where the ground is light: the text is dark then, and the picture is that of the card. */
  isMallEnter = false;
  iconScaleX = 1;
  iconScaleY = 1;

  /** Fills the card. `level` decides the stars only: strength and skill are those of the player's own plant. */
  initData(cardId: number, level?: number, skin = 0): void {
    const row = gg.gameMgr.allConfigData.cardConfig.find(({ id }) => id === cardId);
    if (!row) return;
    const { name, type, quality, rank } = row;
    this.labName.text = name;
    if (this.labType) this.labType.text = schoolNames[type as PlantCategories] ?? '';
    const [nomalColor, tagColor] = this.isMallEnter ? LIGHT_GROUND : (skillColors[quality] ?? skillColors[1]!);
    // A plant that the mall sells is new to the player, even if they use a lent one.
    const own = this.isMallEnter ? 1 : gg.userMgr.getMyPlant(cardId)?.level;
    this.labDetail.text = getPlantSkill(cardId, own, { nomalColor, tagColor });
    if (this.skill) {
      this.skill.active = this.labDetail.text !== '';
      fitText(this.labDetail, this.skill.height - SKILL_MARGINS);
    }
    this.rank.index = rank - 1;
    const { att, hp } = gg.gameMgr.getCultivatePlantInfo(cardId, own);
    this.atk.text = String(att);
    this.blood.text = String(hp);
    if (this.typeIcon) this.typeIcon.index = type - 1;
    this.icon.setScale(this.iconScaleX, this.iconScaleY);
    this.loadSprite(this.icon, this._pictureOf(cardId, skin));
    if (this.nodeBoss) this.nodeBoss.active = !isBoss(cardId);
    if (this.quality) this.quality.index = quality - 1;
    this._showStars((level ?? own ?? 0) - 1);
  }

  updatePlantInfo(cardId: number, level?: number, skin?: number): void {
    this.initData(cardId, level, skin);
  }

  /** Shows a picture on a node. If several are requested for one node, the last request wins. */
  loadSprite(node: Node, path: string): void {
    loadIconSprite(node, path);
  }

  private _pictureOf(cardId: number, skin: number): string {
    const plain = this.isMallEnter ? EIconPic.plant_cardView : EIconPic.plant_cultivate;
    const kind = isBoss(cardId) ? EIconPic.plant_boss : plain;
    return gg.gameMgr.getPlantPicPath2(unitOfPicture(cardId), kind, skin) ?? '';
  }

  private _showStars(stars: number): void {
    this.layoutLevel?.node.children.forEach((star, i) => {
      const picture = star.getComponent(CustomSprite);
      if (picture) picture.index = i < stars ? 1 : 0;
    });
  }
}
