import { type Node, Sprite, tween } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { rewardCell, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import type { GoodsReward } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { schoolPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { showOwnPlant } from './ownPlant';

/** One thing that goods bring. */
export interface GoodsCell {
  /** Null as long as the player hasn't chosen it. */
  reward: GoodsReward | null;
  /** The player chooses it: a tap calls `_onBtChoose`. */
  isOpen?: boolean;
}

/** What a card on the stall says. */
export interface GoodsFace {
  /** Empty where it isn't known what will be sold. */
  name: string;
  /** 1 blue, 2 purple, 3 gold, else green. */
  rarity?: number;
  picture?: string;
  /** Text over the picture. */
  count?: string;
  cells?: readonly GoodsCell[];
  note?: string;
  offer: Offer;
  /** The button's text, in place of the one that the offer brings. */
  caption?: string;
  /** Text on the sign at the card's corner. A plant's card only has the sign until the player owns the plant. */
  sign?: string;
  /** The school of the plant that a look is for. */
  school?: number;
  /** A plant: the card shows how far the player's own one is from its next star. */
  plant?: number;
}

/** Words for kinds of rewards that their pictures don't tell. */
const kindWords: Readonly<Partial<Record<ERewardTypes, string>>> = {
  [ERewardTypes.battleProps]: '道具',
  [ERewardTypes.skin]: '皮肤',
  [ERewardTypes.headBox]: '头像框',
};

/** Up to this many cells keep their full size. */
const ROOMY = 3;
const HOP = 14;

/** Goods on the stall. Its buttons call `_onBtBuy` and `_onBtChoose` of the section, which finds the card with `cardOf`. */
export class GoodsCard extends BaseClass {
  static override readonly className: string = 'GoodsCard';

  /** The y at which the picture rests; null until it is known. */
  private _floor: number | null = null;
  private _plant = 0;

  override onEnable(): void {
    gg.eventManager.on('Card_GetUpudate', this._countCopies, this);
    // Copies may have come while a page lay over the shop.
    this._countCopies();
  }

  override onDisable(): void {
    gg.eventManager.off('Card_GetUpudate', this._countCopies, this);
  }

  draw(face: GoodsFace): void {
    const {
      name,
      rarity = 0,
      picture,
      count = '',
      cells = [],
      note = '',
      offer,
      caption,
      sign,
      school,
      plant = 0,
    } = face;
    this.node.needComponent(BoxSwitch).index = rarity;
    this.$('_plate', BoxSwitch)!.index = rarity;
    setText(this.$('_plate'), name);
    this.$('_plate')!.active = name !== '';
    this._drawPicture(picture, offer === 'soldOut');
    this.$('_rays')!.active = rarity === 3;
    setText(this.$('_count'), count);
    setText(this.$('_note'), note);
    setText(this.$('_sign'), sign ?? '');
    this.$('_sign')!.active = !!sign && offer !== 'soldOut';
    if (school !== undefined) void loadIconSprite(this.$('_school'), schoolPicture(school));
    this._plant = plant;
    this._showOwn();
    this.drawCells(cells);
    const button = this.$('_btBuy', PriceButton)!;
    button.show(offer, caption);
  }

  private _countCopies(): void {
    if (this._plant) this._showOwn();
  }

  private _showOwn(): void {
    showOwnPlant(this, this._plant);
    if (gg.userMgr.getOwnPlant(this._plant)) this.$('_sign')!.active = false;
  }

  private _drawPicture(path: string | undefined, isSoldOut: boolean): void {
    const picture = this.$('_picture')!;
    if (path) void loadIconSprite(picture, path);
    else clearPicture(picture.needComponent(Sprite));
    picture.opacity = isSoldOut ? 110 : 255;
    this.$('_stamp')!.active = isSoldOut;
  }

  /** `countOf` says how a count is written, if not as the number alone. */
  drawCells(cells: readonly GoodsCell[], countOf?: (num: number) => string): void {
    const list = this.$('_cells', CustomList)!;
    list.node.scale = Math.min(1, ROOMY / cells.length);
    list.setList(cells, (cell, { reward, isOpen = false }) => {
      const holder = cell!.$('_reward')!;
      holder.active = reward !== null;
      for (const [part, isShown] of [
        ['_btChoose', isOpen],
        ['_plus', reward === null],
      ] as const) {
        const node = cell!.node.child(part);
        if (node) node.active = isShown;
      }
      const kind = cell!.node.child('_kind');
      const word = reward ? kindWords[reward.itemType] : undefined;
      if (kind) kind.active = !!word;
      if (kind && word) setText(kind, word);
      if (!reward) return;
      const data = { ...rewardCell(toServerReward(reward)), isPlantShowNum: reward.itemNum > 1, isClick: !isOpen };
      void gg.gameMgr.initRewadItem({ ...data, count: countOf?.(reward.itemNum) }, holder.children[0]);
    });
  }

  hop(delay: number): void {
    const picture = this.$('_picture')!;
    // The picture may still be in the air from its last hop.
    const y = (this._floor ??= picture.y);
    tween(picture)
      .delay(delay)
      .to(0.12, { y: y + HOP })
      .to(0.12, { y })
      .start();
  }
}

/** The card that a touched button belongs to. */
export function cardOf(button: Node): GoodsCard {
  for (let node = button.parent; node; node = node.parent) {
    const card = node.getComponent(GoodsCard);
    if (card) return card;
  }
  throw new Error(`"${button.name}" is on no card`);
}
