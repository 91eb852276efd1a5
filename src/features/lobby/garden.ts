import { type ClickEvent, type Node, Skeleton, tween } from '#engine';
import { SPIRITS } from '#src/features/collection/looks/spirits';
import { unitLook } from '#src/features/collection/looks/unitLook';
import { bestOfTeam } from '#src/features/collection/teams/bestOfTeam';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { topic } from './topic';

/** The best of the player's team stand in the garden. */
export const garden = topic({
  _showSpirits(): void {
    const team = bestOfTeam();
    for (let place = 0; place < SPIRITS; place++) settle(this.at(`spirit${place}`), team[place]);
  },

  /** A spirit that is tapped cheers. */
  onSpirit({ target }: ClickEvent): void {
    const living = target.need('living').needComponent(Skeleton);
    if (living.animation === 'win') return;
    this._onBtSound();
    living.play('win', 1, 1, () => living.play('idle', 0));
  },
});

function settle(place: Node, plantId: number | undefined): void {
  const path = plantId === undefined ? null : unitLook(plantId);
  place.active = !!path;
  if (!path || place.data === path) return;
  place.data = path;
  loadDragonData(path, (data) => {
    if (!data || !place.isValid || place.data !== path) return;
    const living = place.need('living');
    living.needComponent(Skeleton).data = data;
    living.scale = 0;
    tween(living).to(0.35, { scale: 1 }, 'backOut').start();
  });
}
