import { hex, Label, Layout, type Node, RichText, ScrollView } from '#engine';
import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { getPlantSkill, getTowerBossPlantSkillShow } from '#src/framework/text/plantSkills';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { tierPicture } from '#src/ui/kit/cards';
import { fitTexts, setText } from '#src/ui/kit/fill';
import { INK, MARKED, PALE, told } from './infoText';

/** The most height for skill and talent together, as the shop begins below the box. */
const TEXT_HEIGHT = 240;
const TALENT_NAME = 33;
/** The most height of the talent's text, if the skill needs the rest. */
const TALENT_HEIGHT = 70;
/** Longer texts are made smaller, down to this; what is longer still scrolls, or nobody could read it on a phone. */
const SMALLEST = 0.7;

/** What there is to know of a plant, a food or a can. */
export interface Facts {
  name: string;
  /** 0 for foods. */
  rarity: number;
  /** Cans are told about without one; 0 for units that only skills bring. */
  tier?: number;
  /** The number of levels above the first one; foods have no levels. */
  stars?: number;
  /** What the shop sells it for. */
  item?: { picture: string; price: number };
  skill: string;
  /** `ink` is the colour of its name. */
  talent?: { name: string; text: string; ink: string } | null;
}

/** Fills in an `infoBox`. */
export function tellFacts(box: Node, { item, name, rarity, skill, stars, talent, tier }: Facts): void {
  box.needComponent(BoxSwitch).index = rarity;
  setText(box.need('topNode/name'), name);
  const badge = box.need('topNode/lvType');
  badge.active = !!tier;
  if (tier) loadIconSprite(badge, tierPicture(tier));
  const star = box.need('topNode/star');
  star.active = stars !== undefined;
  setText(star.need('num'), stars ?? '');
  const sold = box.need('item');
  sold.active = !!item;
  if (item) {
    loadIconSprite(sold.need('picture'), item.picture);
    setText(sold.need('price'), item.price);
  }
  const paragraph = (part: string, text: string): RichText => {
    const area = box.need(part);
    const label = area.need('view/content/text').needComponent(RichText);
    area.active = text !== '';
    label.node.active = area.active;
    label.text = text;
    return label;
  };
  const title = box.need('talentName');
  title.active = !!talent;
  setText(title, talent?.name ?? '');
  title.needComponent(Label).color = hex(talent?.ink ?? INK);
  const skillText = paragraph('skill', skill);
  const talentText = paragraph('talent', talent?.text ?? '');
  const room = TEXT_HEIGHT - (talent ? TALENT_NAME : 0);
  fitTexts([skillText, talentText], room, SMALLEST);
  const talentRoom = Math.min(heightOf(talentText), Math.max(TALENT_HEIGHT, room - heightOf(skillText)));
  openArea(box.need('skill'), heightOf(skillText), room - talentRoom);
  openArea(box.need('talent'), heightOf(talentText), talentRoom);
  box.needComponent(Layout).updateNow();
}

const heightOf = ({ node }: RichText): number => (node.active ? node.height * node.scale : 0);

/** Shows the beginning of a text. Only one that needs more than the room it gets takes touches, and scrolls. */
function openArea(area: Node, height: number, room: number): void {
  const scroll = area.needComponent(ScrollView);
  area.setSize(area.width, Math.min(height, room));
  scroll.enabled = height > room;
  scroll.scrollToTop();
}

/** `condition` is the school that the level of a boss demands, `bonuses` what a floor adds to its boss's numbers. */
export function factsOfPlant(
  cardId: number,
  star: number,
  isSuper: boolean,
  condition?: number,
  bonuses?: readonly number[],
): Facts {
  const { tool } = gg.gameMgr.battle.world;
  const info = tool.getShowInfo(cardId, isSuper, star, condition);
  const talent = tool.getTalentInfoCfg(cardId);
  const isUnlocked = tool.getPlantTalentParam(cardId, star).talentLv > 0;
  const ink = isUnlocked ? INK : PALE;
  const colors = { nomalColor: INK, tagColor: MARKED };
  const skills = bonuses
    ? getTowerBossPlantSkillShow(bonuses, cardId, star, isSuper, colors)
    : getPlantSkill(cardId, star, colors, isSuper, undefined, condition);
  return {
    name: info ? `${info.cardname}/${info.categoriesName}` : '',
    rarity: tool.getCfg(cardId)?.quality ?? 0,
    tier: info?.rank ?? 1,
    stars: Math.max(0, star - 1),
    // The tower's bosses have a line for each skill.
    skill: skills.replaceAll('|', '\n'),
    talent: talent && {
      name: `【天赋】${talent.talentName}${isUnlocked ? '' : '（未解锁）'}`,
      text: `<b>${told(tool.plantTalentShow(cardId, star), [], ink)}</b>`,
      ink,
    },
  };
}

/** A unit that copies another one has that one's skill, but its own tier and talent. */
export function factsOfUnit(unit: Plant): Facts {
  const { tables, tower } = unit.battle.world;
  const raised = tables.towerBoss(unit.plantType) && tower.floor?.bossSkill;
  const bonuses = raised ? raised.split('|').map(Number) : undefined;
  const factsOf = (cardId: number): Facts =>
    factsOfPlant(cardId, unit.star, unit.isSuperPlant(), unit.challengeBoss_condition, bonuses);
  const { talent, tier } = factsOf(unit.plantType);
  return { ...factsOf(unit.getCopyActionType()), talent, tier };
}

/** `isSold`: it lies in the shop, not among the cans. */
export function factsOfFood(food: Food, isSold: boolean): Facts {
  const { cardname, data, mValue, rank, skillInfo } = food.getShowInfoOb();
  const { foodPrice: price } = gg.gameMgr.battle.left;
  return {
    name: cardname,
    rarity: 0,
    tier: isSold ? rank : undefined,
    item: isSold ? { picture: getFoodPicPath(food.getFoodType()), price } : undefined,
    skill: told(skillInfo.replace('m', String(mValue)), data),
  };
}
