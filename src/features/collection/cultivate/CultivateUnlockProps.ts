import { Label, RichText } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { EFightItemUnlockTypes, fightItemUnlockLabels } from '#src/enums/rewards';
import { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { succeeds } from '#src/network/requests/succeeds';
import { vq_common } from '#src/platform/vq_common';
import { isTrophyRoadOpen, isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { FightItemConfigRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fitText, setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { arrive } from '#src/ui/popups/ways/jumps';
import { BookType } from '#src/ui/popups/ways/menus';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { upper } from '#src/upper/index';
import { CultivateMgr } from './CultivateMgr';
import { itemText } from './words';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateUnlockProps: FightItemConfigRow;
  }
}

const { cultivateNew, cultivateUnlockProps, firstCharge, pvpView, trophyReward, ValuableBookEntrance } = PanelConfigs;

/** Panels that hand out the items which aren't sold. Events have none. */
const givers: Readonly<Partial<Record<EFightItemUnlockTypes, PanelRecord>>> = {
  [EFightItemUnlockTypes.pvpPass]: ValuableBookEntrance,
  [EFightItemUnlockTypes.firstRecharge]: firstCharge,
  [EFightItemUnlockTypes.luandou]: ValuableBookEntrance,
  [EFightItemUnlockTypes.trophyReward]: trophyReward,
};
/** Features without which the player can't use what the place sells. */
const needs: Readonly<Partial<Record<EFightItemUnlockTypes, ProStuck>>> = {
  [EFightItemUnlockTypes.pvpPass]: ProStuck.PVP,
  [EFightItemUnlockTypes.luandou]: ProStuck.LuanDouBook,
};
const TEXT_HEIGHT = 110;

/** An item for the shop of the runs: what it does, and how it is unlocked. */
export class CultivateUnlockProps extends PopupPanel<FightItemConfigRow> {
  static override readonly className: string = 'CultivateUnlockProps';

  protected override readonly panel = cultivateUnlockProps;
  protected override readonly exit = 'fade';
  private _prop: FightItemConfigRow | null = null;

  protected override fill(prop?: FightItemConfigRow): void {
    if (!prop) return;
    this._prop = prop;
    const { itemId, itemName, rank, unlock, unlockNum } = prop;
    setTitle(this.content.need('titlePlate/title').needComponent(Label), itemName);
    setText(this.$('_name'), itemName);
    loadIconSprite(this.$('_icon'), gg.gameMgr.getFoodPicPath(itemId));
    this.$('_tier', CustomSprite)!.index = rank - 1;
    const info = this.$('_info', RichText)!;
    info.text = itemText(prop);
    fitText(info, TEXT_HEIGHT);
    const price = this.$('_price')!;
    price.active = this.$('_btUnlockProps')!.active = unlock > 0;
    setText(price, unlockNum);
    if (unlock > 0) loadIconSprite(price.need('icon'), gg.gameMgr.getPlantPicPath2(unlock, EIconPic.award_item) ?? '');
    const way: string | undefined = fightItemUnlockLabels[unlock as EFightItemUnlockTypes];
    this.$('_btGotoUnlock')!.active = !!way;
    setText(this.$('_btGotoUnlock'), way ?? '');
    report(ReportDef.P5012, itemId, unlockNum);
  }

  async _onBtUnlockProps(): Promise<void> {
    const prop = this._prop;
    if (!prop || this.isClosing) return;
    const { itemId, itemName, unlock } = prop;
    const cultivate = CultivateMgr.Inst;
    if (!cultivate.unlockNumMeet(prop)) {
      gg.tzUtils.showToast(unlock === 1 ? '钻石不足' : '金币不足');
      report(ReportDef.P5014, itemId, unlock);
      return;
    }
    if (!(await succeeds((done, fail) => cultivate.unlockProps(prop, done, fail)))) return;
    gg.tzUtils.showToast(`解锁道具#${itemName}#`);
    report(ReportDef.P5013, itemId, unlock);
    gg.eventManager.emit('Item_Data_Update');
    this.closeWhenDone();
  }

  _onBtGotoUnlock(): void {
    const way = this._prop?.unlock as EFightItemUnlockTypes;
    const giver = givers[way];
    if (!giver || !vq_common.config.getUms_PayOpen()) {
      gg.tzUtils.showToast('暂未开放');
      return;
    }
    if (way === EFightItemUnlockTypes.trophyReward && !isTrophyRoadOpen()) {
      gg.tzUtils.showToast('奖杯指南未解锁');
      return;
    }
    const feature = needs[way];
    if (feature !== undefined && !isUnlocked(feature)) return;
    const arrived = (error?: Error): void => {
      if (!error) gg.panelRouter.hideOpen(cultivateUnlockProps, cultivateNew);
    };
    if (way === EFightItemUnlockTypes.pvpPass) {
      void arrive(pvpView, upper.pvp.enterPVP(false), () => {
        arrived();
        ViewMgr.Inst.showResViewWindow(giver, null, BookType.GatePass);
      });
      return;
    }
    const book = way === EFightItemUnlockTypes.luandou ? BookType.LuandouBook : undefined;
    ViewMgr.Inst.showResViewWindow(giver, arrived, book);
  }
}

const report = (id: number, itemId: number, value: number): void =>
  vq_common.mpsdk.reportEvent(id, String(itemId), [value, ReportDef.getDiamondDes()].join('_'));
