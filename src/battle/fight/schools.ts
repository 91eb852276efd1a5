import { type Node, tween } from '#engine';
import { PlantCategories, PlantCategoriesName, TEAMTYPE } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** So many units of a school make it that of the row. */
const ENOUGH = 3;

const nameOf = (school: PlantCategories): string => {
  const name = PlantCategoriesName[school] ?? '';
  const isLong = school === PlantCategories.Ghost || school === PlantCategories.Almighty;
  return isLong ? name.replace('系', '') : name;
};

/** What kind of row each side has. */
export const schools = topic({
  initTopOter(): void {
    for (const isLeft of [true, false]) {
      const label = this.getGuideTeamTypeNode(isLeft);
      const text = this._getLiuPaiShow(isLeft);
      label.active = text !== '';
      setText(label, text);
    }
    this.initLeftRightTeamType();
  },

  /** Where nobody plans against a school, the names stand alone. */
  hideSchools(): void {
    for (const isLeft of [true, false]) {
      this.getGuideTeamTypeNode(isLeft).active = false;
      this._head(isLeft).need('name').y = 0;
    }
  },

  _getLiuPaiShow(isLeft: boolean): string {
    const counts = new Map<PlantCategories, number>();
    let text = '混合流';
    for (const unit of gg.gameMgr.battle.getAllPlants(isLeft)) {
      if (!unit) continue;
      const school = unit.getCfgInfo().cardType as PlantCategories;
      const count = (counts.get(school) ?? 0) + 1;
      counts.set(school, count);
      if (count >= ENOUGH) text = nameOf(school);
    }
    return text;
  },

  /** The banners wait unseen. */
  initLeftRightTeamType(): void {
    const { battle } = gg.gameMgr;
    const areBothThere = !!battle.getFristLifePlant(true) && !!battle.getFristLifePlant(false);
    for (const isLeft of [true, false]) {
      const { type, typeStr = '', teamType } = gg.gameMgr.checkSuitType(isLeft);
      const banner = this._banner(isLeft);
      banner.active = areBothThere && type !== TEAMTYPE.NONE;
      banner.opacity = 0;
      if (!banner.active) continue;
      setText(banner.need('name'), typeStr);
      loadIconSprite(banner.need('teamTypePic'), `resComm/textures/genre/${teamType}`);
    }
  },

  /** They come in, stay for a moment and go again. */
  playTeamTypeAni(): void {
    for (const isLeft of [true, false]) {
      const banner = this._banner(isLeft);
      if (!banner.active) continue;
      const away = this._beyondEdge(isLeft);
      const inwards = isLeft ? 1 : -1;
      banner.x = away;
      banner.opacity = 255;
      tween(banner)
        .delay(0.3)
        .to(0.17, { x: away + inwards * (banner.width + 40) }, 'quadOut')
        .by(1.2, { x: inwards * 10 })
        .to(0.17, { x: away }, 'quadIn')
        // The screen may grow later.
        .call(() => {
          banner.active = false;
        })
        .start();
    }
  },

  _beyondEdge(isLeft: boolean): number {
    const x = (this.node.width + this._banner(isLeft).width) / 2 + 20;
    return isLeft ? -x : x;
  },
  _banner(isLeft: boolean): Node {
    return this.node.need(isLeft ? 'liupaizhanshi' : 'liupaizhanshi2');
  },
});
