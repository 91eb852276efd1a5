import { sheets } from '#content/sheets';
import type { Node } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import { BattleScreen } from '#src/battle/screen/BattleScreen';
import { arenaTalents, giveTalent, roomTalents, type TalentName } from '#src/battle/talents/matchTalents';
import type { PlantName } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { battleTalentID, TalentType } from '#src/enums/talents';
import { gg } from '#src/framework/gg';
import { battleTalentText } from '#src/framework/text/battleTalentText';
import { richStrCfgToColor } from '#src/framework/text/markers';
import { talentText } from '#src/framework/text/talentText';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { showFight } from '../skills/FightShow';
import { showPreparation } from '../skills/PrepareShow';
import { caption, type Play, Theatre } from '../skills/Theatre';
import { type TalentScene, talentScenes } from '../skills/talentScenes';
import { TalentWatch } from '../skills/watching';
import { buildWorld } from '../world';
import { garden, recordOf } from './fight';
import { FOES } from './skill';

const LEVEL = 3;

function factsOf(name: TalentName): { title: string; does: string; picture: string } {
  const isRoom = name in roomTalents;
  const id = isRoom ? TalentType[name as keyof typeof TalentType] : battleTalentID[name as keyof typeof battleTalentID];
  const rows = isRoom ? sheets.Talent_Talent : sheets.battle1V1Talent_battle1v1Talent;
  const row = rows.find((one) => one.id === id)!;
  const text = 'lv1' in row ? battleTalentText(row, LEVEL) : talentText(row);
  return {
    title: row.name,
    does: richStrCfgToColor(text, '#', '#ffd24a', '#ffffff'),
    picture: getPlantPicPath2(id, isRoom ? EIconPic.talent : EIconPic.battleTalen)!,
  };
}

class TalentScenes extends Theatre<TalentName> {
  protected override playOf(name: TalentName): Play<TalentWatch> {
    const { does, picture, title } = factsOf(name);
    const scene = talentScenes[name];
    const watch = new TalentWatch('deed' in scene && scene.deed === 'refresh');
    const show = (told: Node, over: () => void) => this._show(name, told.need('icon'), watch, over);
    return { watch, caption: caption(title, does, picture), show };
  }

  private _show(name: TalentName, icon: Node, watch: TalentWatch, over: () => void): Promise<() => void> {
    const scene: TalentScene = talentScenes[name];
    const read = (units: string) => units.split(',').map(recordOf);
    const give = (battle: Battle): void =>
      giveTalent(battle, true, { name, level: LEVEL, round: battle.world.run.getRound(), ...scene.state });
    if ('left' in scene) {
      const rows = { left: read(scene.left), right: read(scene.right ?? FOES) };
      class Screen extends BattleScreen {
        protected override _talentNode(isLeft: boolean): Node | null {
          return isLeft ? icon : null;
        }
      }
      const begin = (battle: Battle): void => {
        battle.phase = Phase.prepare;
        if (scene.can) battle.getAlivePlants()[0]!.eatShopFood(battle.createFood({ name: scene.can, gtlv: LEVEL }));
        battle.clock.finish();
        give(battle);
      };
      return showFight(this.stage, rows, watch, over, { Screen, begin });
    }
    const shop = (scene.shop ?? 'apple,hg,nut').split(',') as PlantName[];
    return showPreparation(this.stage, scene, { row: read(scene.row), shop }, watch, over, (panel) => {
      panel.getTalentNode = () => icon;
      give(gg.gameMgr.battle);
    });
  }
}

/** What `&talent=jdfy` does, in a short scene, again and again. */
export async function talent(stage: Node): Promise<void> {
  garden(stage);
  buildWorld(stage);
  const scenes = new TalentScenes(stage);
  const name = new URLSearchParams(location.search).get('talent') as TalentName | null;
  Object.assign(window, {
    skillNames: Object.keys({ ...roomTalents, ...arenaTalents }),
    catchSkill: (one: TalentName) => scenes.play(one, true),
  });
  while (name) await scenes.play(name);
}
