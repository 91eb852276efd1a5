import { skills } from '#content/battle/skills/index';
import type { Node } from '#engine';
import type { UnitRecord } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';
import { showFight } from '../skills/FightShow';
import { showPreparation } from '../skills/PrepareShow';
import { sceneOf } from '../skills/scenes';
import { caption, type Play, Theatre } from '../skills/Theatre';
import { SkillWatch } from '../skills/watching';
import { buildWorld } from '../world';
import { garden, recordOf } from './fight';

const LEVEL = 5;
export const FOES = 'qiezi:3/12,strawberry:2/12,jtg:2/12,broccoli:2/12';

class SkillScenes extends Theatre<PlantName> {
  constructor(
    stage: Node,
    private readonly _look: number,
  ) {
    super(stage);
  }

  protected override playOf(name: PlantName): Play<SkillWatch> {
    const scene = sceneOf(name);
    if (!scene) throw new Error(`${name} has no scene`);
    const id = ActionPlant[name];
    const does = getPlantSkillShow(id, LEVEL, false, { nomalColor: '#ffffff', tagColor: '#ffd24a' });
    const watch = new SkillWatch(name);
    return {
      watch,
      caption: caption(CultivateMgr.Inst.getPlantOrSkinName(id), does),
      show: (_told, over) => {
        const own = { plantSkin: this._look, other: 'row' in scene ? scene.other : undefined };
        const read = (units: string): (UnitRecord | null)[] =>
          units.split(',').map((unit) => {
            const record = recordOf(unit.replace(/^_/, `${name}*${LEVEL}`));
            return record?.name === name ? { ...record, ...own } : record;
          });
        if ('left' in scene)
          return showFight(this.stage, { left: read(scene.left), right: read(scene.right ?? FOES) }, watch, over);
        const shop = (scene.shop ?? 'apple,nut,hg').split(',').map((one) => (one === '_' ? name : one) as PlantName);
        return showPreparation(this.stage, { level: LEVEL, ...scene }, { row: read(scene.row), shop }, watch, over);
      },
    };
  }
}

/** The skill of `&plant=corn` in a short scene that has all that it needs, again and again; `&look=` for another look. */
export async function skill(stage: Node): Promise<void> {
  garden(stage);
  buildWorld(stage);
  const query = new URLSearchParams(location.search);
  const scenes = new SkillScenes(stage, Number(query.get('look') ?? 0));
  const name = query.get('plant') as PlantName | null;
  // For `tools/pictures/contact.ts`, which takes pictures of many skills.
  Object.assign(window, {
    skillNames: Object.keys(skills),
    catchSkill: (plant: PlantName) => scenes.play(plant, true),
  });
  while (name) await scenes.play(name);
}
