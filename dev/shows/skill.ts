import { skills } from '#content/battle/skills/index';
import { director, instantiate, type Node, RichText, tween } from '#engine';
import type { UnitRecord } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';
import { atEdge, box, richText, text } from '#src/ui/kit/basic';
import { fitText } from '#src/ui/kit/fill';
import { boxes } from '#src/ui/kit/look';
import { showFight } from '../skills/FightShow';
import { showPreparation } from '../skills/PrepareShow';
import { type Scene, sceneOf } from '../skills/scenes';
import { SkillWatch } from '../skills/watching';
import { buildWorld } from '../world';
import { garden, recordOf } from './fight';

const LEVEL = 5;
const FOES = 'qiezi:3/12,strawberry:2/12,jtg:2/12,broccoli:2/12';
/** Of all panels. */
const IN_FRONT = 9999;
/** After a skill has arrived, its effect is seen best. */
const FULL_BLOOM = 0.26;

/** The name of the plant and what its skill does. */
function caption(name: PlantName) {
  const id = ActionPlant[name];
  const skill = getPlantSkillShow(id, LEVEL, false, { nomalColor: '#ffffff', tagColor: '#ffd24a' });
  return box(
    'caption',
    { ...boxes.toast, radius: 22 },
    { size: [1180, 82], extra: [atEdge({ bottom: 6, centerX: 0 })] },
    [
      text('name', CultivateMgr.Inst.getPlantOrSkinName(id), {
        font: 30,
        align: 'left',
        box: [190, 50],
        at: [-570, 0],
        outlined: true,
      }),
      richText('skill', skill, { font: 22, width: 950, at: [-370, 0] }),
    ],
  );
}

class Scenes {
  private _clear: () => void = () => {};

  constructor(
    private readonly _stage: Node,
    private readonly _look: number,
  ) {}

  /** Ends when the scene is over, or has been caught at the moment at which the skill is seen best. */
  async play(name: PlantName, isCaught = false): Promise<boolean> {
    const scene = sceneOf(name);
    if (!scene) throw new Error(`${name} has no scene`);
    this._clear();
    director.resume();
    director.speed = isCaught ? 3 : 1;
    const watch = new SkillWatch(name);
    const told = this._stage.addChild(instantiate(caption(name)));
    told.zIndex = IN_FRONT;
    fitText(told.need('skill').needComponent(RichText), told.height - 8);
    const seen = await new Promise<boolean>((done) => {
      watch.onArrive = () => {
        if (!isCaught) return;
        watch.onArrive = () => {};
        director.speed = 0.4;
        tween(told)
          .delay(FULL_BLOOM)
          .call(() => {
            director.pause();
            done(true);
          })
          .start();
      };
      void this._show(name, scene, watch, () => done(false)).then((clear) => {
        this._clear = () => {
          clear();
          told.destroy();
        };
      });
    });
    return seen;
  }

  private _show(name: PlantName, scene: Scene, watch: SkillWatch, over: () => void): Promise<() => void> {
    const own = { plantSkin: this._look, other: 'row' in scene ? scene.other : undefined };
    const read = (units: string): (UnitRecord | null)[] =>
      units.split(',').map((unit) => {
        const record = recordOf(unit.replace(/^_/, `${name}*${LEVEL}`));
        return record?.name === name ? { ...record, ...own } : record;
      });
    if ('left' in scene) {
      const rows = { left: read(scene.left), right: read(scene.right ?? FOES) };
      return showFight(this._stage, rows, watch, over);
    }
    const shop = (scene.shop ?? 'apple,nut,hg').split(',').map((offer) => (offer === '_' ? name : offer) as PlantName);
    return showPreparation(this._stage, { level: LEVEL, ...scene }, { row: read(scene.row), shop }, watch, over);
  }
}

/** The skill of `&plant=corn` in a short scene that has all that it needs, again and again; `&look=` for another look. */
export async function skill(stage: Node): Promise<void> {
  garden(stage);
  buildWorld(stage);
  const query = new URLSearchParams(location.search);
  const scenes = new Scenes(stage, Number(query.get('look') ?? 0));
  const name = query.get('plant') as PlantName | null;
  // For whoever wants pictures of many.
  Object.assign(window, {
    skillNames: Object.keys(skills),
    catchSkill: (plant: PlantName) => scenes.play(plant, true),
  });
  while (name) await scenes.play(name);
}
