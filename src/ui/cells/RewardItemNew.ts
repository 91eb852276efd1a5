import { Component, type Label, type Node, Sprite, stopTweens, type Touch, type Tween, tween } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { RuneRow } from '#src/tables/rows/runes';
import { CLICK_SOUND } from '../base/BaseClass';
import type { BoxSwitch } from '../cards/BoxSwitch';
import { fitCount } from '../kit/legible';
import { optionalPlantFun } from '../popups/CommonChosePlantPopup/openChoice';
import type { From } from '../popups/ways/menus';
import type { CustomSprite } from '../widgets/CustomSprite';
import { drawReward, type RewardLook } from './rewardLooks';
import { withRune } from './runes';

/** One reward, with its kind as the server names it. */
export interface RewardItemData {
  type: ERewardTypes;
  /**
   * Depends on `type`: id of the item, plant, skin, …; the rarity if the player still chooses; the lowest random count.
   */
  rewardID: number;
  /** The count; the highest one if it is random. */
  num: number;
  /** How the count is written, in place of the number alone. Empty for none. */
  count?: string;
  /** Show the count on a plant too. */
  isPlantShowNum?: boolean;
  /** The rarity by which the cell is coloured, in place of the reward's own. */
  rarity?: number;
  /** The path of a picture that the cell shows in place of the reward's own. */
  picture?: string;
  /** A second frame for the first three places: 0 is gold, 1 silver, 2 bronze. None when it isn't a number. */
  frameIndex?: number | null;
  /** False for a cell that doesn't react to touches. */
  isClick?: boolean;
  /** The node to which the cell is added once it is drawn. */
  parent?: Node | null;
  /** Scale of the cell; 1 when absent. */
  scale?: number;
  /** For the windows that a tap opens: the screen behind them, and what runs before they lead elsewhere. */
  from?: From;
  jumpCB?: () => void;
  /** Called with the plant or rune that the player chose on this cell. */
  chooseCardCallback?: (id: number) => void;
  /** The plant or rune that the player has chosen earlier. */
  chosen?: number;
}

const FONT = 20;
const PRESS_SECONDS = 0.05;
const BOX_PICTURES = 'resComm/textures/commonItemImg/load';

/** Plants of which only the rarity and the range of the count are known, by rarity. */
export const randomPlants: readonly ERewardTypes[] = [
  ERewardTypes.randomCardNumOrdinary,
  ERewardTypes.randomCardNumRare,
  ERewardTypes.randomCardNumSuperRare,
];

/** The cell of `resPreLoad/prefabs/rewardItem/rewardItemNew`. It may show one reward after the other. */
export class RewardItemNew extends Component {
  static override readonly className: string = 'RewardItemNew';
  static override readonly settings: readonly string[] = [
    'background',
    'itemIcon',
    'plantIcon',
    'skinIcon',
    'runeImg',
    'runeIcon',
    'headBox',
    'randomCardNumNode',
    'chooseNode',
    'itemFrame',
    'shineNode',
    'labNum',
  ];

  background!: BoxSwitch;
  itemIcon!: Sprite;
  plantIcon!: Sprite;
  skinIcon!: Sprite;
  runeImg!: Sprite;
  /** Picture of a rune that the player still has to choose. */
  runeIcon!: CustomSprite;
  headBox!: Sprite;
  randomCardNumNode!: Sprite;
  /** Pictures of a plant that is still to be chosen, or drawn at random. */
  chooseNode!: Node;
  itemFrame!: BoxSwitch;
  shineNode!: Node;
  labNum!: Label;

  data: RewardItemData | null = null;
  /** An id by which the caller of `initRewadItem` recognises the cell. */
  _nodeId_?: number;
  private _tap: (() => void) | null = null;
  private _press: Tween<Node> | null = null;
  /** Counts the rewards shown: what comes late for an earlier one is dropped. */
  private _turn = 0;

  setRewardItemData(data: RewardItemData): void {
    this.data = data;
    this.initReward();
  }

  initReward(): void {
    const { data } = this;
    this.resetIconShow();
    const look = data && drawReward(this, data);
    if (!look) return;
    const own = data.picture ? this._pictures.find(({ node }) => node.active) : undefined;
    if (own) look.picture = this.showPicture(own, data.picture!);
    if (look.picture) look.picture.then(this.ifSame(() => this._finish(data, look)));
    else this._finish(data, look);
    if (data.chosen) this._showChosen(data.chosen);
  }

  resetIconShow(): void {
    this._turn++;
    this._tap = null;
    this.background.index = 0;
    for (const sprite of [...this._pictures, ...this._chooseParts]) {
      sprite.node.active = false;
      clearPicture(sprite);
    }
    for (const { node } of [this.background, this.runeIcon, this.itemFrame, this.labNum]) node.active = false;
    this.chooseNode.active = false;
    this.shineNode.active = false;
  }

  private get _pictures(): readonly Sprite[] {
    return [this.itemIcon, this.plantIcon, this.skinIcon, this.runeImg, this.headBox, this.randomCardNumNode];
  }

  private get _chooseParts(): readonly Sprite[] {
    return ['img', 'addImg', 'leftImg'].map((name) => this._choosePart(name));
  }

  private _choosePart(name: string): Sprite {
    return this.chooseNode.need(name).needComponent(Sprite);
  }

  /** Returns a callback that only runs while the cell still shows the current reward. */
  ifSame<V extends unknown[]>(callback: (...values: V) => void): (...values: V) => void {
    const turn = this._turn;
    return (...values) => {
      if (this.isValid && turn === this._turn) callback(...values);
    };
  }

  showPicture(sprite: Sprite, path: string): Promise<void> {
    sprite.node.active = true;
    return loadIconSprite(sprite, path);
  }

  showBackground(index: number): void {
    this.background.node.active = true;
    this.background.index = index;
  }

  /** Shows a plant of which only the rarity is known: the player will choose it, or draw it at random. */
  setCardBoxItem(rarity: PlantRareType, kind?: ERewardTypes): void {
    this.chooseNode.active = true;
    this.showBackground(rarity + 2);
    const mark = kind === ERewardTypes.randomDrawCard ? 'randomImg' : 'add';
    this.showPicture(this._choosePart('img'), `${BOX_PICTURES}/optional${rarity}`);
    this.showPicture(this._choosePart('addImg'), `${BOX_PICTURES}/${mark}${rarity}`);
    if (rarity !== PlantRareType.ordinary)
      this.showPicture(this._choosePart('leftImg'), `${BOX_PICTURES}/leftTitle${rarity}`);
  }

  setChoosePlantIcon(cardId: number): void {
    const path = gg.gameMgr.getPlantPicPath2(cardId, EIconPic.plant_head) ?? '';
    const hideBox = this.ifSame(() => {
      for (const { node } of this._chooseParts) node.active = false;
    });
    this.showPicture(this.plantIcon, path).then(hideBox);
  }

  setRuneIcon(runeId: number): void {
    const show = this.ifSame((rune: RuneRow) => {
      this.showBackground(rune.quality - 1);
      this.showPicture(this.runeImg, gg.gameMgr.getPlantPicPath2(runeId, EIconPic.runeIcon) ?? '');
    });
    withRune(runeId, show);
  }

  /** Lets the player choose the plant or the rune. */
  openChoosePlantWin(): void {
    const { data } = this;
    if (!data) return;
    const show = this.ifSame((id: number) => this._showChosen(id));
    const reward = { rewardType: data.type, detailRewardType: data.rewardID, rewardNum: data.num };
    optionalPlantFun(reward, (id) => {
      data.chooseCardCallback?.(id);
      show(id);
    });
  }

  openRuneChooseWin(): void {
    this.openChoosePlantWin();
  }

  private _showChosen(id: number): void {
    if (this.data?.type !== ERewardTypes.runeChoose) {
      this.setChoosePlantIcon(id);
      return;
    }
    this.runeIcon.node.active = false;
    this.setRuneIcon(id);
  }

  setRandomCardNum({ type }: RewardItemData): void {
    const rarity = randomPlants.indexOf(type) + 1;
    this.showPicture(this.randomCardNumNode, `resComm/textures/commonItemImg/radomCardNum${rarity}`);
  }

  /** Whether the background with this index is golden, and shines. */
  _rewardIsShine(index: number): boolean {
    return index % 3 === 2;
  }

  private _finish(data: RewardItemData, look: RewardLook): void {
    const { type, rewardID, num, rarity, frameIndex, isPlantShowNum, isClick = true, parent } = data;
    const isRandom = randomPlants.includes(type);
    const hidesCount = type === ERewardTypes.headBox || (type === ERewardTypes.card && !isPlantShowNum);
    this.labNum.text = isRandom ? `${rewardID}~${num}` : (data.count ?? String(num));
    this.labNum.node.active = isRandom || (num > 0 && !hidesCount);

    this.itemFrame.node.active = typeof frameIndex === 'number';
    if (typeof frameIndex === 'number') this.itemFrame.index = frameIndex;
    if (rarity) this.background.index = rarity - 1;
    this.shineNode.active = this._rewardIsShine(this.background.index);

    this._tap = look.tap ?? null;
    this.node.offTarget(this);
    if (isClick) {
      this.node.on('touchStart', this._onStart, this);
      this.node.on('touchEnd', this._onEnd, this);
      this.node.on('touchCancel', this._onCancel, this);
    }

    if (parent?.isValid) this.node.parent = parent;
    const scale = data.scale || 1;
    this.node.scale = scale;
    // Drawn at its final size, the count stays sharp on large and small cells.
    this.labNum.node.scale = 1 / scale;
    fitCount(this.labNum, Math.floor(FONT * scale));
    this.labNum.lineHeight = this.labNum.size + 2;
  }

  /** Stops a touch if a tap on the cell opens a window, so that a button below the cell doesn't get it, too. */
  private _keep(touch: Touch): void {
    if (this._tap) touch.stop();
  }

  private _onStart(touch: Touch): void {
    this._keep(touch);
    if (!this.data) return;
    // During the animation of an earlier tap the node doesn't have its usual scale.
    if (!this._press?.isRunning) this.data.scale = this.node.scale;
    this._scaleTo((this.data.scale ?? 1) * 0.9);
  }

  private _onCancel(touch: Touch): void {
    this._keep(touch);
    this._scaleTo(this.data?.scale ?? 1);
  }

  private _onEnd(touch: Touch): void {
    this._keep(touch);
    gg.audioMgr?.playEffect(CLICK_SOUND);
    stopTweens(this.node);
    this._scaleTo(this.data?.scale ?? 1);
    this._tap?.();
  }

  private _scaleTo(scale: number): void {
    this._press?.stop();
    this._press = tween(this.node).to(PRESS_SECONDS, { scale }).start();
  }
}

/** Opens the choice on the first reward below the node that leaves one, as a tap on it does. */
export function openChoiceIn(node: Node): void {
  const cells = node.getComponentsInChildren(RewardItemNew);
  cells.find(({ data }) => data && leavesChoice({ rewardType: data.type }))?.openChoosePlantWin();
}
