import { Button, type Node, RichText, ScrollView, ToggleGroup } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { EIconPic } from '#src/enums/pictures';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { changeOpacity } from '#src/framework/effects/moves';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { getPlantSkillShow, getPlantSkillUpShow } from '#src/framework/text/plantSkills';
import { MaxStar } from '#src/tables/rows/levels';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CardConfigRow } from '#src/tables/server/index';
import { PlantTalentIcon } from '#src/ui/badges/PlantTalentIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fitText, paintButton, setProgress, setText } from '#src/ui/kit/fill';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CultivateMgr } from './CultivateMgr';
import { skinsOfStar } from './upgrades';
import { talentText } from './words';

const onLight = { nomalColor: '#5a3b1a', tagColor: '#d4621a' };
const onLocked = { nomalColor: '#939393', tagColor: '#939393' };
const onDark = { nomalColor: '#ccf6ff', tagColor: '#ccf6ff' };
const HEADING = '#ffd24a';
const WHITE = 0xffffff;
const GREY = 0x939393;

/** The part of a plant's page that tells its strength, skills and talent. */
export class PlantFacts extends BaseClass {
  static override readonly className: string = 'PlantFacts';

  private _plant: CardConfigRow | null = null;

  override onLoad(): void {
    this.$('_skillTabs')!.on('checked', () => {
      if (this._plant) this.setPlant(this._plant);
      changeOpacity(this.$('_skillText')!);
    });
  }

  setPlant(plant: CardConfigRow): void {
    if (plant !== this._plant) this.$('_skillTabs', ToggleGroup)!.index = 0;
    this._plant = plant;
    const { id, name, quality, rank, type } = plant;
    const own = gg.userMgr.getOwnPlant(id);
    const level = own?.level ?? 0;
    setText(this.$('_plantName'), name);
    this.$('_touzi', CustomSprite)!.index = rank - 1;
    this.$('_series', CustomSprite)!.index = gg.gameMgr.getSeriesIndex(type);
    setText(this.$('_seriesName'), PlantCategoriesName[type as PlantCategories] ?? '');
    for (const part of ['_series', '_seriesName']) this.$(part)!.active = type !== PlantCategories.Other;
    this.$('_stage', BoxSwitch)!.index = quality - 1;
    this.$('_rare')!.active = quality === PlantRareType.rare;
    this.$('_superRare')!.active = quality === PlantRareType.superRare;
    loadIconSprite(this.$('_cardIcon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.plant_cardView) ?? '');
    this._showStars(id, level);
    this._showStrength(id, level);
    this._showSkill(id);
    this._showTalent(id, level);
    this._showNextStar(id, level);
    this._showPrice(id, level, own?.excessCardsNum ?? 0);
    this.$('_btPlantProficiency')!.need('red').active = CultivateMgr.Inst.proficientCanReceive(id);
  }

  /** Marks the stars with which a look or a level of the talent begins, and labels the talent's next level. */
  private _showStars(id: number, level: number): void {
    const talent = plantTool().getTalentInfoCfg(id);
    const levels = talent ? [talent.lv1Start, talent.lv2Start, talent.lv3Start] : [];
    const stars = this.$('_stars')!.children;
    for (const [i, star] of stars.entries()) {
      star.needComponent(CustomSprite).index = i < level - 1 ? 1 : 0;
      star.need('talent').active = levels.includes(i + 1);
      star.need('look').active = skinsOfStar(id, i + 1).length > 0;
    }
    const next = levels.findIndex((star) => star >= Math.max(1, level));
    const tip = this.$('_talentTip')!;
    tip.active = next >= 0;
    if (!tip.active) return;
    setText(tip, next ? '天赋提升' : '天赋解锁');
    tip.x = stars[levels[next]! - 1]!.x;
  }

  /** Shows attack and health, which include the plant's runes. What the talent adds stands beside them. */
  private _showStrength(id: number, level: number): void {
    const now = gg.gameMgr.calcPlantAttHp({ cultivateLV: Math.max(1, level) }, false, id, 1, level > 0);
    const isTop = level >= MaxStar;
    const next = isTop
      ? now
      : gg.gameMgr.calcPlantAttHp({ cultivateLV: Math.max(1, level) + 1 }, false, id, 1, level > 0);
    const { addAttStr, addHpStr } = plantTool().getTalentAddAttribute(id, level);
    const show = (line: Node, value: number, bonus: string, later: number): void => {
      setText(line.need('now'), value);
      setText(line.need('bonus'), bonus);
      line.need('more').active = !isTop;
      setText(line.need('more').need('next'), later);
    };
    show(this.$('_attack')!, now.att, addAttStr, next.att);
    show(this.$('_health')!, now.hp, addHpStr, next.hp);
  }

  private _showSkill(id: number): void {
    const level = Math.max(1, gg.userMgr.getOwnPlant(id)?.level ?? 1);
    const isSuper = this.$('_skillTabs', ToggleGroup)!.chosen?.node.name === 'super';
    write(this.$('_skillText')!, getPlantSkillShow(id, level, isSuper, onLight));
  }

  /** Shows the talent. One that is still locked shows what it will begin with. */
  private _showTalent(id: number, level: number): void {
    const tool = plantTool();
    const talent = tool.getTalentInfoCfg(id);
    this.$('_talent')!.active = !!talent;
    if (!talent) return;
    const isLocked = tool.getPlantTalentParam(id, level).talentLv <= 0;
    setText(this.$('_talentName'), `【天赋】${talent.talentName}`);
    this.$('_unlockTip')!.active = isLocked;
    setText(this.$('_unlockTip'), `${talent.lv1Start}星解锁`);
    this.$('_talentLock')!.active = isLocked;
    const icon = this.$('_talentIcon')!;
    icon.needComponent(PlantTalentIcon).initShow(id);
    for (const part of [icon, icon.need('icon')]) part.tint = isLocked ? GREY : WHITE;
    const words = isLocked ? talentText(id, talent.lv1Start + 1, onLocked) : talentText(id, level, onLight);
    write(this.$('_talentText')!, words);
  }

  /** Shows what the next star changes besides the strength: both skills, and the talent if it begins or grows. */
  private _showNextStar(id: number, level: number): void {
    const star = Math.max(1, level) - 1;
    const isTop = level >= MaxStar;
    setText(this.$('_nextTitle'), `当前星级 ${star}${isTop ? '' : `　➤　下一星级 ${star + 1}`}`);
    const text = isTop ? getPlantSkillUpShow(id, level + 1, false, onDark) : changesAt(id, star + 2) || '技能无变化';
    const rich = this.$('_nextText', RichText)!;
    const isNew = rich.text !== text;
    rich.text = text;
    if (isNew) this.$('_nextScroll', ScrollView)!.scrollTo({ y: 0 });
  }

  private _showPrice(id: number, level: number, spare: number): void {
    const isTop = level >= MaxStar;
    const { card, coin } = CultivateMgr.Inst.getPlantUpStarConfig(id, Math.max(1, level));
    const upgrade = this.node.descendant('btnUpgrade')!;
    const bar = this.$('_skinProgressBar')!;
    setProgress(bar, isTop ? 0 : Math.min(spare, Math.max(1, card)), Math.max(1, card));
    setText(bar, isTop ? spare : `${spare}/${Math.max(0, card)}`);
    bar.need('cover').active = level === 0;
    this.$('_btWays')!.active = !isTop && level > 0;
    setText(upgrade, isTop ? '已满级' : level > 0 ? '升星' : '去获得');
    paintButton(upgrade, isTop ? 'gray' : 'green');
    upgrade.needComponent(Button).interactable = !isTop;
    upgrade.need('price').active = level > 0 && !isTop;
    setText(upgrade.need('price'), coin);
    upgrade.need('red').active = CultivateMgr.Inst.isCanUpgradePlant(id);
  }
}

/** What changes when the plant reaches the level, each change under its heading; empty when only its strength grows. */
function changesAt(id: number, level: number): string {
  const hasTalent = CultivateMgr.Inst.getPlantSkillInfo(id, level - 1).talentVal;
  const changes = {
    技能增强: getPlantSkillUpShow(id, level, false, onDark),
    超级技能增强: getPlantSkillUpShow(id, level, true, onDark),
    天赋技能增强: hasTalent ? talentText(id, level, onDark) : '',
  };
  return Object.entries(changes)
    .filter(([, change]) => change)
    .map(([heading, change]) => `<color=${HEADING}>${heading}：</color>${change.replaceAll('\n', '')}`)
    .join('<br/>');
}

/** Writes a text and fits it into its parent, less the margins. */
function write(node: Node, text: string): void {
  const rich = node.needComponent(RichText);
  node.scale = 1;
  rich.maxWidth = node.parent!.width - 32;
  rich.text = text.replaceAll('\n', '<br/>');
  fitText(rich, node.parent!.height - (node.parent!.height / 2 - node.y) - 12);
}
