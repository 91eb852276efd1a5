import { Digits, Label, Sprite } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { MaxStar } from '#src/tables/rows/levels';
import type { CardConfigRow } from '#src/tables/server/index';
import { showRuneMagatama } from '#src/ui/badges/runeMarks';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { rarities } from '#src/ui/kit/cards';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CultivateMgr } from './CultivateMgr';

/** How far the plant is on the way to its next star. */
enum Way {
  far = 0,
  /** The player has enough copies, but not enough gold. */
  near = 1,
  open = 2,
}

const WHITE = 0xffffff;
const SHADE = 0x919191;

/** A plant of the collection: what the player has of it, and what it lacks for its next star. */
export class PlantCard extends BaseClass {
  static override readonly className: string = 'PlantCard';

  plant: CardConfigRow | null = null;

  setPlant(plant: CardConfigRow): void {
    this.plant = plant;
    this.refresh();
  }

  refresh(): void {
    if (!this.plant) return;
    const { id, name, quality, rank, type } = this.plant;
    const cultivate = CultivateMgr.Inst;
    const own = gg.userMgr.getOwnPlant(id);
    const level = own?.level ?? 0;
    const canUpgrade = cultivate.isCanUpgradePlant(id);
    this.getComponent(BoxSwitch)!.index = quality - 1 + (own ? rarities.length : 0);
    this.$('_name', Label)!.text = name;
    const icon = this.$('_icon', Sprite)!;
    for (const part of [icon.node, this.$('_tier')!, this.$('_limit')!]) part.tint = own ? WHITE : SHADE;
    icon.node.opacity = own ? 255 : 150;
    loadIconSprite(icon, cultivate.getPlantOrSkinIcon(id));
    this.$('_tier', CustomSprite)!.index = rank - 1;
    this.$('_school', CustomSprite)!.index = gg.gameMgr.getSeriesIndex(type);
    this.$('_starLevel', Digits)!.text = String(Math.max(0, level - 1));
    showRuneMagatama(this.$('_runes'), own ? id : null);
    this.$('_new')!.active = cultivate.showNewLabel(id);
    this.$('_limit')!.active = cultivate.isLimitPlant(id);
    this.$('_red')!.active = !!own && cultivate.hasWork(id);
    this._showCopies(id, level, own?.excessCardsNum ?? 0, canUpgrade);
  }

  private _showCopies(id: number, level: number, have: number, canUpgrade: boolean): void {
    const isTop = level >= MaxStar;
    const { card: need } = CultivateMgr.Inst.getPlantUpStarConfig(id, Math.max(1, level));
    const isFull = !isTop && level > 0 && have >= need;
    const bar = this.$('_bar')!;
    const trough = bar.parent!;
    const done = isTop ? 1 : Math.min(1, have / Math.max(1, need));
    bar.active = done > 0;
    // A bar shorter than its height would stick out of the trough's round end.
    bar.width = Math.max(trough.height, trough.width * done);
    bar.needComponent(BoxSwitch).index = canUpgrade ? Way.open : isFull ? Way.near : Way.far;
    this.$('_copies', Digits)!.text = isTop ? 'MAX' : `${have}/${need}`;
    this.$('_up')!.active = canUpgrade;
  }
}
