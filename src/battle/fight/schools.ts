import { type Node, tween } from '#engine';
import { PlantCategories, PlantCategoriesName, TEAMTYPE } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** With this many units of one school, the row counts as that school's. */
const ENOUGH = 3;
/** Height of a player's name in their head, above the school. */
export const ABOVE_SCHOOL = 15;

const nameOf = (school: PlantCategories): string => {
  const name = PlantCategoriesName[school] ?? '';
  const isLong = school === PlantCategories.Ghost || school === PlantCategories.Almighty;
  return isLong ? name.replace('系', '') : name;
};

/** Shows the school to which each side's row belongs. */
export const schools = topic({
  initTopOter(): void {
    for (const isLeft of [true, false]) {
      const text = this._getLiuPaiShow(isLeft);
      setText(this.getGuideTeamTypeNode(isLeft), text);
      this.showSchool(isLeft, text !== '');
    }
    this.initLeftRightTeamType();
  },

  /** Where the school doesn't matter, only the name is shown, at half height. */
  showSchool(isLeft: boolean, isShown: boolean): void {
    this.getGuideTeamTypeNode(isLeft).active = isShown;
    this._head(isLeft).need('name').y = isShown ? ABOVE_SCHOOL : 0;
  },
  hideSchools(): void {
    for (const isLeft of [true, false]) this.showSchool(isLeft, false);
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

  /** Fills in the banners, which stay invisible until `playTeamTypeAni`. */
  initLeftRightTeamType(): void {
    const { battle } = gg.gameMgr;
    const areBothThere = !!battle.getFristLifePlant(true) && !!battle.getFristLifePlant(false);
    for (const isLeft of [true, false]) {
      const { typeStr = '', teamType } = gg.gameMgr.checkSuitType(isLeft);
      const banner = this._banner(isLeft);
      banner.active = areBothThere && teamType !== TEAMTYPE.NONE;
      banner.opacity = 0;
      if (!banner.active) continue;
      setText(banner.need('name'), typeStr);
      loadIconSprite(banner.need('teamTypePic'), `resComm/textures/genre/${teamType}`);
    }
  },

  /** The banners come in, stay for a moment and go again. */
  playTeamTypeAni(): void {
    for (const isLeft of [true, false]) {
      const banner = this._banner(isLeft);
      if (!banner.active) continue;
      const away = this._beyondEdge(isLeft);
      const inwards = isLeft ? 1 : -1;
      banner.x = away;
      banner.opacity = 255;
      tween(banner)
        .delay(1)
        .to(0.17, { x: away + inwards * (banner.width + 40) }, 'quadOut')
        .by(1.2, { x: inwards * 10 })
        .to(0.17, { x: away }, 'quadIn')
        // Hidden, as the screen may grow wider later.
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
