import { type Color, instantiate, Label, type Node, Sprite, stopTweens, tween, WHITE } from '#engine';
import { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { BossPlant } from '#src/battle/units/BossPlant';
import type { EffectName } from '#src/battle/units/effects';
import type { Plant } from '#src/battle/units/Plant';
import { WorldBossPlant } from '#src/battle/units/WorldBossPlant';
import { PlantCategories } from '#src/enums/team';
import { RuneQuality, runeLight } from '#src/tables/rows/runes';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { icon, pictureAt } from '#src/ui/kit/basic';
import { schoolPicture } from '#src/ui/kit/cards';
import { rarityColor } from '#src/ui/kit/look';
import { effectNode } from './EffectView';
import { tones } from './effectParts';
import { marksOf } from './unitMarks';
import { MARK, markNumber } from './unitNode';
import { type Fade, fades, isCrowned, states } from './unitStates';

/** The colour of numbers that something has raised. */
const RAISED: Color = 0x97ff69;
const MARK_SIDE = 24;
/** Scales `getPlantShowHpAttSize` to the pills. Long numbers still shrink a little to fit in. */
const PILL_FONT = 0.62;
/** Beside a very long number, a short one is no smaller than this, so that it can be read on a phone. */
const SMALLEST_FONT = 12;
/** Seconds from when a new super unit begins to shine until its crown is seen. */
const CROWNING = 1.93;
/** How much higher the stars of a super unit stand. */
const ABOVE_CROWN = 24;

/** What rises in front of a unit, by the quality of its best rune; 0 when it has none. */
const runeLights: readonly (EffectName | null)[] = [null, 'rune_blueEff', 'rune_purpleEff', 'rune_orangeEff'];

/** Icons of the states that change the unit's attacks. */
const BLOWS: readonly string[] = ['info/fire', 'info/zw_att1'];

const star = (isFull: boolean) => pictureAt(`resComm/textures/symbol/${isFull ? 'starFull' : 'starEmpty'}`, 22, 22);

/** A raised number is green, which is only easy to read on a dark pill. */
export function drawRaised(pill: Node, isRaised: boolean): void {
  pill.need('label').needComponent(Label).color = isRaised ? RAISED : WHITE;
  pill.needComponent(BoxSwitch).index = Number(isRaised);
}

const beat = (pill: Node) => tween(pill).to(0.1, { scale: 2 }).to(0.3, { scale: 1 }).start();

/** What is seen of a unit's data: numbers and marks, its states, and the lights of its runes. */
export class UnitInfo {
  private readonly _info: Node;
  /** The light of its best rune; null for units without a rune. */
  private _runeLight: Node | null = null;
  /** True while another unit of its kind is about to merge with it. */
  private _isJoined = false;
  /** The unit was just becoming super when it was last drawn. */
  private _isGrowing = false;
  private _shownMarks = '';
  /** States that are shown, of those that come and go slowly. */
  private readonly _faded = new Set<Node>();

  constructor(
    private readonly _node: Node,
    private readonly _unit: Plant,
  ) {
    this._info = _node.need('info');
    // The fight tells the strength of the world's boss on a plate, and helpers have none.
    this._info.active = !(_unit instanceof WorldBossPlant || _unit instanceof TowerHelpPlant);
    const aura = _node.need('runeDiEff');
    aura.setScale(aura.scaleX * _unit.size, aura.scaleY * _unit.size);
  }

  draw(): void {
    const { _unit: unit } = this;
    this._drawStates();
    const { basicData, buffData, tempData } = unit._platData;
    const [att, hp] = [unit.getAtt(), Math.max(0, unit.getHp())];
    const size = Math.max(SMALLEST_FONT, PILL_FONT * unit.tool.getPlantShowHpAttSize(hp, att));
    this._write('zw_att', att, size, basicData.att !== 0 && (buffData.att > 0 || tempData.att > 0));
    this._write('zw_hp', hp, size, basicData.hp !== 0 && (buffData.hp > 0 || tempData.hp > 0));
    if (this._isGrowing && !unit.isLevelUp && unit.isSuperPlant()) this._crown();
    this._isGrowing = unit.isLevelUp;
    this._info.need('zw_dun/label').needComponent(Label).text = String(unit.getProtectHP());
    this._drawMarks();
    this._drawRunes();
    this._drawTop();
  }

  private _drawStates(): void {
    const attack = this._info.need('zw_att');
    const isFirst = attack.need('label').needComponent(Label).text === '';
    for (const [path, shows] of states) {
      const part = this._node.need(path);
      const isShown = shows(this._unit);
      if (isShown && !part.active && !isFirst && BLOWS.includes(path)) beat(attack);
      if (fades[path]) this._fade(part, isShown, fades[path]);
      else part.active = isShown;
    }
  }

  private _fade(part: Node, isShown: boolean, { comes = 0, goes = 0 }: Fade): void {
    if (isShown === this._faded.has(part)) return;
    if (isShown) this._faded.add(part);
    else this._faded.delete(part);
    if (isShown && !part.active) part.opacity = 0;
    part.active = true;
    stopTweens(part);
    tween(part)
      .to(isShown ? comes : goes, { opacity: isShown ? 255 : 0 })
      .call(() => {
        part.active = isShown;
      })
      .start();
  }

  /** Shows the crown a little later than the light. */
  private _crown(): void {
    const crown = this._node.need('ske/superPlant');
    stopTweens(crown);
    crown.opacity = 0;
    tween(crown)
      .delay(CROWNING)
      .call(() => {
        crown.opacity = 255;
      })
      .to(0.2, { scale: 2 })
      .to(0.1, { scale: 1 })
      .start();
  }

  private _write(name: string, value: number, size: number, isRaised: boolean): void {
    const pill = this._info.need(name);
    const label = pill.need('label').needComponent(Label);
    const text = String(value);
    drawRaised(pill, isRaised);
    label.size = size;
    if (text === label.text) return;
    const isFirst = label.text === '';
    label.text = text;
    if (!isFirst) beat(pill);
  }

  private _drawMarks(): void {
    const marks = marksOf(this._unit);
    const shown = marks.map(({ picture, count }) => `${picture} ${count}`).join();
    if (shown === this._shownMarks) return;
    this._shownMarks = shown;
    const row = this._info.need('buffLayout');
    row.destroyAllChildren();
    // Many marks are made smaller, or they would reach over to the neighbours.
    const side = Math.min(MARK_SIDE, row.width / marks.length - 1);
    for (const { picture, count } of marks) {
      const mark = row.addChild(instantiate(icon(picture, MARK + picture, { size: [side, side] })));
      if (count > 0) mark.addChild(instantiate(markNumber('num', String(count), [6, -6])));
    }
  }

  /** Lights the ground in the colour of the unit's best rune, or in red for a boss with a halo. */
  private _drawRunes(): void {
    const aura = this._node.need('runeDiEff');
    const lights = this._unit.runeList.map(({ config, skillConfig }) => runeLight(config.quality, skillConfig.showLv));
    const best = Math.max(0, ...lights);
    const hasHalo = this._unit instanceof BossPlant && this._unit.hasHalo;
    aura.active = best > 0 || hasHalo;
    this._lightRune(hasHalo ? null : runeLights[Math.min(best, RuneQuality.Orange)]!);
    if (!aura.active) return;
    aura.tint = hasHalo ? tones.red : rarityColor(Math.min(best, RuneQuality.Orange));
    aura.children.forEach((more, i) => {
      more.active = best > RuneQuality.Orange + i;
    });
  }

  /** The light goes on as long as the unit has the rune. It stands before the body, and behind the numbers. */
  private _lightRune(name: EffectName | null): void {
    if (name === (this._runeLight?.name ?? null)) return;
    this._runeLight?.destroy();
    this._runeLight = name && this._node.addChild(instantiate(effectNode(name)), this._info.siblingIndex);
    if (!this._runeLight) return;
    this._runeLight.setPosition(0, this._node.need('shotNode').y);
    this._runeLight.scale = this._unit.size;
    this._runeLight.opacity = this._node.need('runeDiEff').opacity;
  }

  /** Lets the star blink that the unit would gain from one more copy. */
  foresee(isJoined: boolean): void {
    if (isJoined === this._isJoined) return;
    this._isJoined = isJoined;
    for (const child of this._node.need('zw_top/progress').children) {
      stopTweens(child);
      child.opacity = 255;
    }
    this._drawTop();
    const next = isJoined ? this._node.need('zw_top/progress').children[this._unit.getAllEatNum()] : undefined;
    if (next)
      tween(next)
        .forever(tween(next).to(0.5, { opacity: 0 }).to(0.5, { opacity: 255 }))
        .start();
  }

  private _drawTop(): void {
    const { _unit: unit } = this;
    const top = this._node.need('zw_top');
    top.active = unit.battle.getIsOnBeiZhan();
    if (!top.active) return;
    const most = unit.getBeizhanMaxSkillCount();
    const uses = top.need('uses');
    uses.active = unit.beizhanSkillCount < most;
    uses.needComponent(Sprite).fill = (most - unit.beizhanSkillCount) / most;
    const school = top.need('Categories_top');
    school.active = unit.plantCategories !== PlantCategories.Other;
    school.needComponent(Sprite).picture = pictureAt(schoolPicture(unit.plantCategories), 26, 26);
    const copies = unit.getAllEatNum() + Number(this._isJoined);
    const progress = top.need('progress');
    progress.y = isCrowned(unit) ? ABOVE_CROWN : 0;
    progress.children.forEach((child, i) => {
      child.needComponent(Sprite).picture = star(i < copies);
    });
  }
}
