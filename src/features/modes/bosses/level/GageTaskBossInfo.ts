import { type ClickEvent, ClipPlayer, type Label, type Node, RichText, tween } from '#engine';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { formartReward, rewardCell } from '#src/framework/data/rewards';
import { BELOW, fade } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { getPlantIconPath } from '#src/ui/cells/picturePaths';
import { getRewardQuality } from '#src/ui/cells/rewardRecords';
import { schoolPicture } from '#src/ui/kit/cards';
import { fitText, setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { ChallengeBossMgr } from '../ChallengeBossMgr';
import { bossPicture, difficulties, hasReward, isPassed, levelsAt, missingFor, schoolOf } from '../levels';
import { bestSchool, bringSchool, leastPlants, ownTeam, schools, teamOf } from './schools';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GageTaskBossInfo: { config: LevelRobotRow };
  }
}

type Data = (typeof PanelConfigs.GageTaskBossInfo)['takes'];

/** Seconds in which the levels rise to their places. */
const RISE = 0.4;
/** Seconds until another level is shown, while the old one fades. */
export const TURN = 0.15;
const SKILL_HEIGHT = 124;
const skillColors = { nomalColor: '#5a3b1a', tagColor: '#e24e2d' };
const SHOWN_PLANTS = 10;

/** A place of the road: its levels, the boss of the chosen one, and the team that goes against it. */
export class GageTaskBossInfo extends PopupPanel<Data> {
  static override readonly className: string = 'GageTaskBossInfo';
  static override readonly settings: readonly string[] = ['title'];
  protected override readonly panel = PanelConfigs.GageTaskBossInfo;

  title!: Label;
  private _level: LevelRobotRow | null = null;
  private _school: PlantCategories = PlantCategories.Other;

  protected override fill(data?: Data): void {
    if (!data) return;
    setTitle(this.title, `关卡${data.config.belong}`);
    const difficulty = data.config.challenge - 1;
    this.$('_difficulty', BoxSwitch)!.index = difficulty;
    setText(this.$('_difficulty'), difficulties[difficulty]?.caption ?? '');
    // The server may still be counting the last victory.
    gg.eventManager.on('ChallengeBossGetReward', this._redraw, this);
    gg.userMgr.setCurrTeamIndex(GAMEMODE.chanllenge, EditorTeamNum.TeamChangeBoss);
    this._choose(data.config);
    this._draw(data.config);
    for (const row of this.$('_levels')!.children) {
      const plate = row.need('_plate');
      Object.assign(plate, { y: -BELOW, opacity: 0 });
      tween(plate).to(RISE, { y: 0, opacity: 255 }, fade).start();
    }
  }

  private _redraw(): void {
    if (this._level) this._draw(this._level);
  }

  private _choose(level: LevelRobotRow): void {
    this._level = level;
    const demanded = schoolOf(level);
    // A level that demands a school gets its team when it starts: a look at it changes nothing for the others.
    if (demanded !== null) this._school = demanded;
    else {
      // Rebuild the team: plants may have been rented, given back or won since.
      this._bring(schools.find((one) => this._isTeamOf(one)) ?? bestSchool());
      if (ownTeam().length < leastPlants()) this._bring(bestSchool());
    }
  }

  private _isTeamOf(school: PlantCategories): boolean {
    const { cardConfig } = gg.gameMgr.allConfigData;
    return ownTeam().some((plant) => cardConfig.find(({ id }) => id === plant)?.type === school);
  }

  private _bring(school: PlantCategories): void {
    this._school = school;
    bringSchool(school);
  }

  // What the window shows

  private _drawLevels(level: LevelRobotRow): void {
    this.$('_levels', CustomList)!.setList(levelsAt(level), (cell, one) => {
      cell!.$('_plate', BoxSwitch)!.index = one === level ? 1 : 0;
      loadIconSprite(cell!.$('_head')!, bossPicture(one));
      const school = schoolOf(one);
      const name = cell!.$('_name')!;
      setText(name, one.checkpointName);
      name.y = school === null ? 0 : 18;
      const badge = cell!.$('_school')!;
      badge.active = school !== null;
      if (school !== null) loadIconSprite(badge.need('icon'), schoolPicture(school));
      loadIconSprite(cell!.$('_star')!, `resComm/textures/symbol/${isPassed(one) ? 'starFull' : 'starEmpty'}`);
      cell!.$('_over')!.active = isPassed(one);
      cell!.$('_red')!.active = hasReward(one);
    });
  }

  private _draw(level: LevelRobotRow): void {
    this._drawLevels(level);
    const boss = Number(level.skill);
    loadIconSprite(this.$('_boss'), bossPicture(level));
    this.$('_passed')!.active = isPassed(level);
    setText(this.$('_bossName'), level.bossName);
    const { att, hp } = gg.gameMgr.getCultivatePlantInfo(boss, 1, level.condition);
    setText(this.$('_attack'), att);
    setText(this.$('_hp'), hp);
    const skill = this.$('_skill', RichText)!;
    skill.text = getPlantSkillShow(boss, 1, false, skillColors, undefined, level.condition);
    fitText(skill, SKILL_HEIGHT);
    this._drawRewards(level);
    this._drawTeam(level);
    const missing = missingFor(level);
    setText(this.$('_missing'), missing ?? '');
    this.$('_btStart')!.active = this.$('_price')!.active = !missing;
    setText(this.$('_cost'), gg.gameMgr.checkProUnlock(ProStuck.ChallengeBoss).costTl);
  }

  private _drawRewards(level: LevelRobotRow): void {
    const isTaken = isPassed(level) && !hasReward(level);
    const rewards = formartReward(level.reward).sort((a, b) => getRewardQuality(b) - getRewardQuality(a));
    this.$('_rewards', CustomList)!.setList(rewards, (cell, reward) => {
      gg.gameMgr.initRewadItem(rewardCell(reward), cell!.node.need('cell').child('rewardItemNew'));
      cell!.$('_taken')!.active = isTaken;
      cell!.$('_due')!.active = hasReward(level);
    });
    // It lies over the rewards: while they wait, a tap takes them instead of telling what they are.
    this.$('_btReward')!.active = hasReward(level);
  }

  private _drawTeam(level: LevelRobotRow): void {
    const isFree = schoolOf(level) === null;
    const wish = missingFor(level) ? '' : '请选择指定派系通缉BOSS';
    setText(this.$('_choose'), isFree ? wish : '指定派系：');
    const own = this.$('_btChooser')!;
    setText(own, PlantCategoriesName[this._school]!);
    loadIconSprite(own.need('icon'), schoolPicture(this._school));
    this.$('_schools', CustomList)!.setList(schools, (cell, school) => {
      cell!.$('_plate', BoxSwitch)!.index = school === this._school ? 1 : 0;
      loadIconSprite(cell!.$('_icon')!, schoolPicture(school));
      setText(cell!.$('_name'), PlantCategoriesName[school]!);
    });
    const team = teamOf(this._school);
    setText(this.$('_count'), `${PlantCategoriesName[this._school]} ${team.length}个，至少${leastPlants()}个`);
    const places: readonly Node[] = this.$('_team')!.children;
    for (const [i, place] of places.entries()) {
      const plant = team[i];
      place.active = plant !== undefined && i < SHOWN_PLANTS;
      if (plant !== undefined) loadIconSprite(place, getPlantIconPath(plant));
    }
  }

  // Buttons

  _onBtLevel({ target }: ClickEvent): void {
    const level = this.getJs(target)?.getData<LevelRobotRow>();
    if (!level || level === this._level) return;
    this._choose(level);
    this._drawLevels(level);
    this.$('_shown', ClipPlayer)!.play('turn');
    this.scheduleOnce(this._redraw, TURN);
  }

  /** Opens or closes the choice of a school. */
  _onBtChooser(): void {
    const chooser = this.$('_chooser')!;
    if (this._level && schoolOf(this._level) !== null) gg.tzUtils.showToast('已指定派系，无法更换');
    else chooser.active = !chooser.active;
  }
  _onBtEmpty(): void {
    this._onBtChooser();
  }

  _onBtSchool({ target }: ClickEvent): void {
    const school = this.getJs(target)?.getData<PlantCategories>();
    const level = this._level;
    if (!level || school === undefined) return;
    this._bring(school);
    gg.tzUtils.showToast(`指定派系${PlantCategoriesName[school]}成功`);
    this._draw(level);
  }

  async _onBtReward(): Promise<void> {
    const level = this._level;
    if (level && hasReward(level)) await ChallengeBossMgr.Inst.takeReward(level);
  }

  _onBtStart(): void {
    const level = this._level;
    if (!level || this.isClosing || missingFor(level)) return;
    const least = leastPlants();
    if (teamOf(this._school).length < least) {
      gg.tzUtils.showToast(`派系${PlantCategoriesName[this._school]}小于${least}个`);
      return;
    }
    const school = this._school;
    ChallengeBossMgr.Inst.begin(level, () => {
      bringSchool(school);
      gg.panelRouter.hideOpen(this.panel);
    });
  }
}
