import { lookSkeleton, unitSkeleton } from '#assets/pictures/unitSkeleton';
import { type ClickEvent, type Node, Skeleton, tween } from '#engine';
import { plantNameOf } from '#src/enums/ActionPlant';
import { bestOfTeam } from '#src/features/collection/teams/bestOfTeam';
import { gg } from '#src/framework/gg';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { topic } from './topic';

const SPIRITS = 5;

/** The best of the player's team stand in the garden. */
export const garden = topic({
  _showSpirits(): void {
    const team = bestOfTeam();
    for (let place = 0; place < SPIRITS; place++) settle(this.at(`spirit${place}`), team[place]);
  },

  /** It is glad to be noticed. */
  onSpirit({ target }: ClickEvent): void {
    const living = target.need('living').needComponent(Skeleton);
    if (living.animation === 'joy') return;
    this._onBtSound();
    living.play('joy', 1, 1, () => living.play('idle', 0));
  },
});

function settle(place: Node, plantId: number | undefined): void {
  const name = plantId === undefined ? null : plantNameOf(plantId);
  place.active = !!name;
  if (!name || !plantId) return;
  const skinId = gg.userMgr.getCurrPlantSkin(plantId);
  const path = skinId ? lookSkeleton(skinId) : unitSkeleton(name);
  if (place.data === path) return;
  place.data = path;
  loadDragonData(path, (data) => {
    if (!data || !place.isValid || place.data !== path) return;
    const living = place.need('living');
    living.needComponent(Skeleton).data = data;
    living.scale = 0;
    tween(living).to(0.35, { scale: 1 }, 'backOut').start();
  });
}
