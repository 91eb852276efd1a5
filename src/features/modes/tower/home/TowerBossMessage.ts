import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { RichText } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { withBoss } from '#src/battle/tower/floors';
import { type PlantName, plantNameOf } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { getTowerBossPlantSkillShow } from '#src/framework/text/plantSkills';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { TowerFloorRow, TowerRewardRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setLiving } from '#src/ui/cells/livingPlants';
import { fitText, setText } from '#src/ui/kit/fill';
import { TowerGameMgr } from '../TowerGameMgr';
import { bossStrength } from './bossStrength';

interface BossData {
  targetRobotData?: TowerFloorRow;
  awardConfig?: TowerRewardRow;
  /** Shown in place of the boss that waits on the floor. */
  bossId?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    towerBossMessage: BossData;
  }
}

const colors = { nomalColor: '#5a3b1a', tagColor: '#d0661c' };
const SKILL_HEIGHT = 250;

/** What a boss can do, and which helper is good against it. */
export class TowerBossMessage extends PopupPanel<BossData> {
  static override readonly className: string = 'TowerBossMessage';
  protected override readonly panel = PanelConfigs.towerBossMessage;

  private _helper = 0;

  protected override fill({ awardConfig, bossId, targetRobotData }: BossData = {}): void {
    const floor = targetRobotData && withBoss(targetRobotData, bossId);
    const boss = bossId ?? Number(floor?.team);
    if (!awardConfig || !boss) return;
    const card = plantTool().getCfg(boss);
    setText(this.$('_name'), card?.cardName ?? '');
    const { att, hp } = bossStrength(boss, floor);
    setText(this.$('_att'), att);
    setText(this.$('_hp'), hp);
    const bonuses = floor?.bossSkill?.split('|').map(Number) ?? [];
    const skills = this.$('_skills', RichText)!;
    skills.text = getTowerBossPlantSkillShow(bonuses, boss, 1, false, colors).split('|').join('\n');
    fitText(skills, SKILL_HEIGHT);
    const holder = this.$('_boss')!;
    loadDragonData(unitSkeleton(plantNameOf(boss) as PlantName), (data) => {
      if (data && holder.isValid) setLiving(holder, data).play('idle', 0);
    });
    this._drawHelper(boss);
  }

  private _drawHelper(boss: number): void {
    const tower = TowerGameMgr.INST;
    const star = tower.unitRows.towerBosses?.find(({ bossId }) => bossId === boss)?.star;
    const helper = tower.getTowerHelpPlantCfg(star ?? 0);
    this._helper = helper?.FightCard1 ?? 0;
    this.$('_helper')!.active = !!helper;
    if (!helper) return;
    loadIconSprite(this.$('_head')!, gg.gameMgr.getPlantPicPath2(helper.SkillID, EIconPic.plant_head) ?? '');
    setText(this.$('_helperName'), helper.Card);
  }

  _onBtHelper(): void {
    const showCardId = this._helper;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.AssistInFightingPlantsSkills, null, { showCardId });
  }
}
