import { Label, RichText, ToggleGroup, VirtualList } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { getPlantSkill } from '#src/framework/text/plantSkills';
import { STARS } from '#src/tables/rows/levels';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, fitText, setText } from '#src/ui/kit/fill';
import { SkillChange } from './lookups';
import { changeAt } from './words';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateStarInfo: { cardId: number };
  }
}

const BLUE = 0x3d8de0;
const PURPLE = 0x993de0;
const kinds: Readonly<Record<SkillChange | 'talent', readonly [text: string, color: number]>> = {
  [SkillChange.noLevelBefore]: ['', BLUE],
  [SkillChange.none]: ['无变化', BLUE],
  [SkillChange.normal]: ['普通技能提升', BLUE],
  [SkillChange.asSuper]: ['超级技能提升', PURPLE],
  [SkillChange.both]: ['普通及超级技能提升', PURPLE],
  talent: ['天赋技能提升', 0xdc5300],
};

const colors = { nomalColor: '#5a3b1a', tagColor: '#bd2800' };
/** For the skill above the table, of which the numbers stand out, too. */
const STRONG = '#F5754E';
const skillColors = { ...colors, tagColor: STRONG, mColor: STRONG, nColor: STRONG };
/** The colour of what the talent adds. */
const GREEN = '#3d9a1e';
const TOP_HEIGHT = 50;
const ROW_HEIGHT = 66;

/** What each star of a plant brings. */
export class CultivateStarInfo extends PopupPanel<{ cardId: number }> {
  static override readonly className: string = 'CultivateStarInfo';

  protected override readonly panel = PanelConfigs.cultivateStarInfo;
  private _cardId = 0;

  override onLoad(): void {
    this.$('_kinds')!.on('checked', this._show, this);
  }

  protected override fill(data?: { cardId: number }): void {
    if (!data) return;
    this._cardId = data.cardId;
    this._show();
  }

  private _show(): void {
    const cardId = this._cardId;
    const skill = this.$('_skill', RichText)!;
    const isSuper = this.$('_kinds', ToggleGroup)!.chosen?.node.name === 'super';
    skill.text = getPlantSkill(cardId, 1, skillColors, isSuper);
    fitText(skill, TOP_HEIGHT);
    const first = gg.gameMgr.getCultivatePlantInfo(cardId, 1);
    setText(this.$('_firstAttack'), first.att);
    setText(this.$('_firstHealth'), first.hp);
    fillList(this.$('_list', VirtualList), STARS, (cell, level) => {
      const { att, hp } = gg.gameMgr.getCultivatePlantInfo(cardId, level);
      const { addAttStr, addHpStr } = plantTool().getTalentAddAttribute(cardId, level);
      const change = changeAt(cardId, level, colors);
      const [caption, color] = kinds[change.kind];
      setText(cell.$('_star'), `${level - 1}星`);
      setText(cell.$('_attack'), `<b>${att}<color=${GREEN}>${addAttStr}</color></b>`);
      setText(cell.$('_health'), `<b>${hp}<color=${GREEN}>${addHpStr}</color></b>`);
      for (const plate of ['_starPlate', '_kindPlate'])
        cell.$(plate, BoxSwitch)!.index = change.kind === 'talent' ? 1 : 0;
      cell.$('_kindPlate')!.active = caption !== '';
      setText(cell.$('_kind'), caption);
      cell.$('_kind', Label)!.color = color;
      const text = cell.$('_text', RichText)!;
      text.text = change.text;
      fitText(text, ROW_HEIGHT);
    });
  }
}
