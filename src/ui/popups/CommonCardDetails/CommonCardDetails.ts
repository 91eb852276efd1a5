import {
  Box,
  type Button,
  type ClipPlayer,
  Label,
  type Node,
  Particles,
  type Skeleton,
  SkeletonData,
  type Sprite,
  stopTweens,
  tween,
} from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isCanUpgradePlant } from '#src/player/plants/starPrices';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import type { CommonLevelBar } from '#src/ui/cards/CommonLevelBar';
import { rarityColor } from '#src/ui/kit/look';
import type { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { upper } from '#src/upper/index';
import { ESource } from './ESource';
import { type CardDetailsData, type Reveal, revealAt } from './reveals';
import { burstOf, clipNames, colour } from './stage';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    CommonCardDetails: CardDetailsData;
  }
}

/** Number of cards in a full draw, which ends on a page with all of them. */
const FULL_DRAW = 10;
/** Seconds that a plant stands still before it moves. */
const STILL = 1;

/** How often a box shakes before it opens. */
const shakes: Readonly<Partial<Record<EAwardType, number>>> = {
  [EAwardType.BOX3]: 5,
  [EAwardType.BOX2]: 3,
  [EAwardType.BOX4]: 3,
};

const pathOf = ({ cardId, skin }: Reveal): string =>
  skin ? gg.gameMgr.getPlantSkinPath(skin.id) : `${BundleConfigs.ResPlantBigSp}/yc_${cardId}_ske`;

/** The skeleton without its shadow, since the plant hovers. */
const inTheAir = ({ name, slots, animations, armatures }: SkeletonData): SkeletonData =>
  new SkeletonData(name, { slots: slots.filter(({ part }) => part !== 'shadow'), animations, armatures });

/** Presents new cards one after the other, or a new skin. */
export class CommonCardDetails extends BaseClass<CardDetailsData> {
  static override readonly className: string = 'CommonCardDetails';
  static override readonly settings: readonly string[] = [
    'ani',
    'labTitle',
    'labName',
    'spIcon',
    'btContinue',
    'touzi',
    'commonLevelBar',
    'boxSke',
    'boxIcon',
    'tiaoguo',
    'btnUpStar',
    'btnDetails',
  ];

  ani!: ClipPlayer;
  labTitle!: Label;
  labName!: Label;
  spIcon!: Skeleton;
  btContinue!: Button;
  /** Picture of the plant's tier. */
  touzi!: CustomSprite;
  commonLevelBar!: CommonLevelBar;
  boxSke!: Node;
  boxIcon!: Sprite;
  tiaoguo!: Node;
  btnUpStar!: Node;
  btnDetails!: Node;

  currIndex = 0;
  private _data: CardDetailsData = {};
  private _shown: Reveal | null = null;
  private _isLeaving = false;

  override show({ data, onShowed }: ShowRequest<CardDetailsData>): void {
    onShowed();
    if (!this.isValid) return;
    if (!data) {
      this.hideView();
      return;
    }
    this._data = data;
    this.currIndex = 0;
    this._reveal();
  }

  private get _cards(): NonNullable<CardDetailsData['cardData']> {
    return this._data.cardData ?? [];
  }

  private _reveal(): void {
    const reveal = revealAt(this._data, this.currIndex);
    if (!reveal) return;
    this._shown = reveal;
    this._mayContinue(false);
    this.unschedule(this._wake);
    this.unschedule(this._burst);
    this.tiaoguo.active = !reveal.skin;
    if (this._data.needBoxAni) this._openBox(this._data.boxLvs?.[this.currIndex], () => this._showCard(reveal));
    else this._showCard(reveal);
  }

  private _openBox(kind = EAwardType.BOX1, done: () => void): void {
    gg.audioMgr?.playEffect('main/openBox');
    for (const node of [this.ani.node, this.btnUpStar, this.btnDetails]) node.active = false;
    const box = this.boxSke;
    stopTweens(box);
    box.active = true;
    box.opacity = 255;
    box.scale = 0.3;
    box.angle = 0;
    loadIconSprite(this.boxIcon, gg.gameMgr.getPlantPicPath2(kind, EIconPic.award_item) ?? '');
    const shake = tween(box).to(0.06, { angle: 9 }).to(0.12, { angle: -9 }).to(0.06, { angle: 0 });
    tween(box)
      .to(0.25, { scale: 1 }, 'backOut')
      .repeat(shakes[kind] ?? 2, shake)
      .to(0.16, { scale: 1.5, opacity: 0 }, 'quadOut')
      .call(done)
      .start();
  }

  private _stopBox(): void {
    stopTweens(this.boxSke);
    this.boxSke.active = false;
  }

  /** Sets whether a tap leads to the next card; the invitation to tap appears with it. */
  private _mayContinue(may: boolean): void {
    this.btContinue.interactable = may;
    const tip = this.btContinue.node.need('tip');
    stopTweens(tip);
    if (may) tween(tip).to(0.3, { opacity: 255 }).start();
    else tip.opacity = 0;
  }

  private _showCard(reveal: Reveal): void {
    const { name, quality, rank, title, skin } = reveal;
    this.boxSke.active = false;
    const scene = this.ani.node;
    scene.active = true;
    // Skins, and plants out of boxes, don't come out of a seed.
    const isSeed = !skin && !this._data.needBoxAni;
    scene.need('shell').active = isSeed;
    const tint = rarityColor(quality);
    colour(scene, tint);
    const plate = scene.need('label').needComponent(Box);
    plate.style = { ...plate.style, edge: { color: tint, width: 5 } };
    this.labTitle.text = title;
    this.labName.text = [...name].join('\n');
    this.touzi.index = rank - 1;
    this._refreshButtons();
    if (!skin) this.commonLevelBar.initData(reveal.cardId, reveal.before);
    if (isSeed) gg.audioMgr?.playEffect('drawCard/seed');
    this.ani.play(clipNames[quality] ?? 'dyzs', {}, () => {
      this._mayContinue(true);
      this._fillBar();
    });
    this.scheduleOnce(this._burst, burstOf(quality));
    this.spIcon.node.active = false;
    loadDragonData(pathOf(reveal), (data) => {
      if (!data || !this.isValid || this._shown !== reveal) return;
      this.spIcon.node.active = true;
      this.spIcon.data = inTheAir(data);
      this.spIcon.speed = 0;
      this.spIcon.play('idle', 0);
      this.scheduleOnce(this._wake, burstOf(quality) + STILL);
    });
    const next = revealAt(this._data, this.currIndex + 1);
    if (next) loadDragonData(pathOf(next), () => {});
  }

  private _burst(): void {
    const reveal = this._shown;
    if (!reveal) return;
    const { quality, isNew } = reveal;
    gg.audioMgr?.playEffect(`main/switchPlant${quality}`);
    if (isNew) gg.audioMgr?.playEffect('drawCard/newPlant');
    const start = (name: string): void => this.ani.node.need(name).needComponent(Particles).restart();
    start('sparks');
    if (isNew || quality === PlantRareType.superRare) start('petals');
  }

  /** Lets the bar to the next star grow by the copies that this card brings. */
  private _fillBar(): void {
    // Asked anew, since the player may have raised the plant meanwhile.
    const { before = 0, after = 0 } = revealAt(this._data, this.currIndex) ?? {};
    if (after <= before || !this.commonLevelBar.node.active) return;
    const more = this.ani.node.need('more');
    gg.audioMgr?.playEffect('other/fly');
    this.commonLevelBar.fillTo(after);
    stopTweens(more);
    more.needComponent(Label).text = `+${after - before}`;
    more.y = -160;
    more.opacity = 255;
    tween(more).to(0.5, { y: -136 }, 'quadOut').to(0.4, { opacity: 0 }).start();
  }

  private _wake(): void {
    this.spIcon.speed = 1;
  }

  private _refreshButtons(): void {
    const reveal = this._shown;
    if (!reveal) return;
    const isCard = !reveal.skin;
    if (isCard) this.commonLevelBar.initData(reveal.cardId);
    else this.commonLevelBar.node.active = false;
    const isTaught = upper.guide.getGuideType() === GUIDETYPE.LOTTERYCARD;
    this.btnUpStar.active = isCard && !isTaught && isCanUpgradePlant(reveal.cardId);
    this.btnDetails.active = isCard;
  }

  onBtContinue(): void {
    this._onBtSound();
    if (this.currIndex >= this._cards.length - 1) {
      this._end();
      return;
    }
    this.currIndex++;
    this._reveal();
  }

  onBtJump(): void {
    this._onBtSound();
    this._stopBox();
    this._end();
  }

  private _end(): void {
    if (this._isLeaving) return;
    if (this._cards.length !== FULL_DRAW) {
      this.hideView();
      gg.eventManager.emit('UpdateDrawCardBoxShow');
      return;
    }
    this._isLeaving = true;
    const { source = ESource.null } = this._data;
    const { pvpMallDrawCardResult, drawCardResult } = PanelConfigs;
    const page = source === ESource.pvpMallDrawCard ? pvpMallDrawCardResult : drawCardResult;
    ViewMgr.Inst.showResViewWindow(page, () => this._hide(), { data: this._cards, source });
  }

  onBtDetails(): void {
    this._onBtSound();
    if (!this._shown) return;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: this._shown.cardId });
  }

  onBtnUpStar(): void {
    this._onBtSound();
    const cardConfig = gg.gameMgr.allConfigData.cardConfig.find(({ id }) => id === this._shown?.cardId);
    if (!cardConfig) return;
    const away = (isAway: boolean): void => {
      if (!this.isValid) return;
      this.node.active = !isAway;
      if (!isAway) this._refreshButtons();
    };
    const shown = (error?: Error): void => away(!error);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.cultivateInfo, shown, { cardConfig }, true, () => away(false));
  }

  hideView(): void {
    if (this._isLeaving) return;
    this._isLeaving = true;
    if (this._data.source === ESource.drawCard) upper.tasks.completeTaskTip();
    void fadeAway(PanelConfigs.CommonCardDetails);
    gg.eventManager.emit('CloseCommonGotTips');
  }

  private _hide(): void {
    gg.panelRouter.hide({ panel: PanelConfigs.CommonCardDetails });
  }

  override hide(request: HideRequest): void {
    this._stopBox();
    this.unscheduleAll();
    request.onHided();
  }
}
