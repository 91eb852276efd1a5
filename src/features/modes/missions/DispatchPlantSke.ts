import { Component, instantiate, type Node, Skeleton, Sprite, tween, type Vec2 } from '#engine';
import { ShotView, shotNode } from '#src/battle/screen/ShotView';
import type { EffectName } from '#src/battle/units/effects';
import { ActionPlant } from '#src/enums/ActionPlant';
import { unitLook } from '#src/features/collection/looks/unitLook';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { loadDragonData } from '#src/framework/loading/skeletons';
import type { Landscape } from '#src/network/messages/requests/dispatchNew';
import { group, icon } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { progress } from '#src/ui/kit/meters';
import { landscapes, type Stand } from './landscapes';

const PICTURES = 'onMainCach2/textures/missions/';

/** The plants at work and their boss; null in a mission that has ended or never begun. */
export interface Crew {
  plants: readonly number[];
  boss: number;
}

// Timing and height of the attacks in the landscape where the plants fight. Plants at the back throw over the others.
const STRIKE = 0.2;
/** Seconds from the pose to the shot of plants that take longer. */
const slow: Readonly<Partial<Record<ActionPlant, number>>> = { [ActionPlant.whiteMG]: 0.5, [ActionPlant.redMG]: 1 };
const FLIGHT = 0.4;
const PAUSE = 1;
const STRAIGHT = 2;
const HEIGHTS = [20, 20, 70, 180, 180];
/** Shots are smaller than in battles, as the plants are. Corn comes in large pieces. */
const SHOT_SIZE = 0.7;
const CORN_SIZE = 0.4;

const shots: Readonly<Partial<Record<ActionPlant, EffectName>>> = {
  [ActionPlant.whiteMG]: 'bmgShotEff',
  [ActionPlant.baihe]: 'bhEff',
  [ActionPlant.redMG]: 'red_knifeEff',
};
const poses: Readonly<Partial<Record<ActionPlant, string>>> = {
  [ActionPlant.yingtao]: 'win',
  [ActionPlant.xrq]: 'win',
  [ActionPlant.lianpeng]: 'kill_input',
};

const pick = group(
  'hammer',
  { at: [-34, 52], extra: [endless(1.1, move('', 'angle', [0, 28], [0.3, -34, 'cubicIn'], [0.5, -26], [1.1, 28]))] },
  [icon('pick', `${PICTURES}pick`, { size: [54, 54] })],
);
const ripple = icon('ripple', `${PICTURES}ripple`, {
  size: [112, 36],
  at: [0, 4],
  extra: [endless(2.4, move('', 'scale', [0, 0.92, 'sineInOut'], [1.2, 1.08, 'sineInOut'], [2.4, 0.92]))],
});

/** The small scene on a mission's card: the landscape, and in it the plants at work around the boss. */
export class DispatchPlantSke extends Component {
  static override readonly className: string = 'DispatchPlantSke';

  private _shown = '';

  private get _crew(): Node {
    return this.node.need('crew');
  }

  /**
   * Showing the same again changes nothing, so that the animations go on while the card is redrawn. A landscape that
   * the game doesn't know, but a server's table names, looks like the first one.
   */
  show(wish: Landscape, crew: Crew | null): void {
    const landscape = wish in landscapes ? wish : 'wq';
    const wanted = JSON.stringify([landscape, crew]);
    if (wanted === this._shown) return;
    this._shown = wanted;
    void loadIconSprite(this.node.need('ground').needComponent(Sprite), `${PICTURES}${landscape}`);
    for (const part of this.node.need('weather').children) part.active = !!crew && part.name === landscape;
    // Whatever the previous plants were doing ends with them.
    this._crew.destroyAllChildren();
    if (!crew) return;
    const { boss, plants } = landscapes[landscape];
    const target = this._settle(crew.boss, boss);
    target.addChild(
      instantiate(progress('bossHp', { size: [86, 14], value: 1, tone: 'green', at: [0, 146], dark: true })),
    );
    for (const [i, id] of crew.plants.entries()) {
      const stand = plants[i];
      if (!stand) continue;
      const plant = this._settle(id, stand);
      if (landscape === 'wq') plant.addChild(instantiate(ripple));
      if (landscape === 'wk') plant.addChild(instantiate(pick));
      if (landscape === 'yjxb') this._fight(plant, id, i, target);
    }
  }

  private _settle(id: number, [x, y, scale]: Stand): Node {
    const place = this._crew.addChild(
      instantiate(group(String(id), { at: [x, y], scale, active: true }, [group('living')])),
    );
    const look = unitLook(id);
    if (look)
      loadDragonData(look, (data) => {
        if (!data || !place.isValid) return;
        const living = place.need('living').addComponent(Skeleton);
        living.data = data;
        living.play('idle', 0);
      });
    return place;
  }

  private _fight(plant: Node, id: number, i: number, boss: Node): void {
    // The red rose's knife doesn't fly, but appears where it strikes: a trail would cover it.
    const isThere = id === ActionPlant.redMG;
    const look = shotNode(shots[id as ActionPlant] ?? null, 'gold');
    const scale = id === ActionPlant.corn ? CORN_SIZE : SHOT_SIZE;
    const parts = (isThere ? look.children!.slice(0, 1) : look.children!).map((part) => ({ ...part, scale }));
    const shot = this._crew.addChild(instantiate({ ...look, children: parts })).needComponent(ShotView);
    const to: Vec2 = { x: boss.x, y: boss.y + 50 };
    const from: Vec2 = isThere ? to : { x: plant.x, y: plant.y + 40 };
    const delay = slow[id as ActionPlant] ?? STRIKE;
    const strike = (): void => {
      const living = plant.need('living').getComponent(Skeleton);
      living?.play(poses[id as ActionPlant] ?? 'skill', 1, 1, () => living.play('idle', 0));
      const height = isThere ? 0 : i < STRAIGHT ? HEIGHTS[i]! : HEIGHTS[i]! / 2;
      shot.fly({ from, to, delay, seconds: FLIGHT, height }, () => {});
    };
    const round = tween(plant)
      .delay(STRIKE * i)
      .call(strike)
      .delay(delay + (isThere ? 0 : FLIGHT))
      .call(() => hit(boss))
      .delay(PAUSE);
    tween(plant).forever(round).start();
  }
}

function hit(boss: Node): void {
  const living = boss.need('living');
  living.x = 0;
  living.scaleX = living.scaleY = 1;
  tween(living)
    .to(0.04, { x: -10 })
    .to(0.03, { x: 0 })
    .to(0.05, { scaleX: 1.08, scaleY: 0.95 })
    .to(0.03, { scaleX: 1, scaleY: 1 })
    .start();
}
