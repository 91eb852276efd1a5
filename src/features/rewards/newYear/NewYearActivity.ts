import { type Toggle, VirtualList } from '#engine';
import { timeLeft } from '#src/features/rewards/activities/ActivityPage';
import { type Growth, growIn } from '#src/framework/effects/listEntrance';
import { changeOpacity } from '#src/framework/effects/moves';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { offerAgain } from '#src/ui/base/offerAgain';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { ENewYearActivityType, NewYearActivityMgr } from './NewYearActivityMgr';
import { NewYearExchangeCom } from './NewYearExchangeCom';
import { NewYearGiftCom } from './NewYearGiftCom';
import { NewYearSginCom } from './NewYearSginCom';

const pages = { sign: NewYearSginCom, exchange: NewYearExchangeCom, gift: NewYearGiftCom } as const;
type PageName = keyof typeof pages;
const names = Object.keys(pages) as PageName[];
const event = (): NewYearActivityMgr => NewYearActivityMgr.Inst;

const GROWTH: Growth = { after: 0, step: 0.05, each: 0.2, easing: 'sineOut' };

/** The new-year event. It closes with its last day. */
export class NewYearActivity extends PopupPanel {
  static override readonly className: string = 'NewYearActivity';
  protected override readonly panel = PanelConfigs.NewYearActivity;

  private _page: PageName = 'sign';

  override onLoad(): void {
    gg.eventManager.on('OnUpdateRedPot', this._changed, this);
    this.$('_tabs')!.on('checked', this._onTab, this);
  }

  private _onTab({ node }: Toggle): void {
    this._onBtSound();
    this._turn(node.name as PageName);
  }

  protected override fill(): void {
    void this._onBtAgain();
  }

  async _onBtAgain(): Promise<void> {
    offerAgain(this, false);
    const isThere = await event().loadAll();
    if (!this.isValid || this.isClosing) return;
    offerAgain(this, !isThere);
    if (!isThere) return;
    if (!event().isOpen) gg.tzUtils.showToast('活动已结束');
    this._lookForEnd();
    if (this.isClosing) return;
    this.schedule(this._lookForEnd, 1);
    this.$('_pages')!.active = true;
    this._drawBags();
    this._turn(this._page);
  }

  private _lookForEnd(): void {
    setText(this.$('_time'), timeLeft(event().end));
    if (!event().isOpen) this.closeWindow();
  }

  private _changed(changed: RedPoints): void {
    if (!('newYear' in changed)) return;
    this._drawBags();
    // A new day brings its gift to a page that is open already.
    if (this.$('_pages')!.active) this._drawPage();
  }

  private _drawBags(): void {
    setText(this.$('_bags'), event().bags);
    for (const name of names)
      this.$('_tabs')!.need(name).need('red').active = event().getRedPointState(ENewYearActivityType[name]);
  }

  private _turn(page: PageName): void {
    this._page = page;
    for (const name of names) this.$(`_${name}Page`)!.active = name === page;
    this.$('_lion')!.active = page !== 'exchange';
    this._drawPage();
    if (page === 'exchange') growIn(this.$('_goods', VirtualList)!, GROWTH);
    else changeOpacity(this.$(`_${page}Page`)!);
  }

  private _drawPage(): void {
    const shown = this.$(`_${this._page}Page`)!;
    shown.needComponent<NewYearSginCom | NewYearExchangeCom | NewYearGiftCom>(pages[this._page]).draw();
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.NewYearActivity });
  }
}
