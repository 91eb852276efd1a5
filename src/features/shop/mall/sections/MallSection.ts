import { Layout } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { CustomList } from '#src/ui/widgets/CustomList';
import { GoodsCard, type GoodsFace } from '../GoodsCard';
import type { Mall } from '../Mall';

/** A part of the mall's strip. */
export abstract class MallSection extends BaseClass {
  static override readonly className: string = 'MallSection';

  mall!: Mall;

  /** Draws the section. The page waits for it when it opens. */
  abstract onShowView(): void | Promise<void>;

  /** Whether something waits here that the player can take. */
  get isRed(): boolean {
    return false;
  }

  /** Puts the goods side by side, or in two lines. */
  protected lay<T>(goods: readonly T[], face: (goods: T, i: number) => GoodsFace, lines = 1): void {
    const list = this.$('_goods', CustomList)!;
    if (lines > 1) list.node.needComponent(Layout).columns = Math.ceil(goods.length / lines);
    list.setList(goods, (cell, each, i) => (cell as GoodsCard).draw(face(each, i)));
  }

  /** Lets the goods hop one after the other. */
  greet(): void {
    const cards = this.node.getComponentsInChildren(GoodsCard).filter(({ node }) => node.active);
    for (const [i, card] of cards.entries()) card.hop(i * 0.06);
  }
}
