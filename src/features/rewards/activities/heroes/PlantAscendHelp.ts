import type { ClickEvent } from '#engine';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { warningOf } from '#src/ui/popups/optionalPlant/warningOf';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { ActivityPage } from '../ActivityPage';
import { HeroBoard } from './HeroBoard';
import { buyHeroPack, HeroRoad } from './HeroRoad';
import { HeroTasks } from './HeroTasks';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const pages = { path: HeroRoad, tasks: HeroTasks, blessing: HeroBoard } as const;
type PageName = keyof typeof pages;
const names = Object.keys(pages) as PageName[];

/** The player chooses a plant, and is rewarded for what becomes of it. */
export class PlantAscendHelp extends ActivityPage {
  static override readonly className: string = 'PlantAscendHelp';

  protected override readonly staysKnown = true;
  private _page: PageName = 'path';
  private _wanted = 0;
  /** The plant whose figure stands beside the lists. */
  private _shown = 0;

  override onLoad(): void {
    super.onLoad();
    gg.eventManager.on('OnUpdateRedPot', this._drawReds, this);
  }

  protected override get mgr(): PlantAscendHelpMgr {
    return PlantAscendHelpMgr.Inst;
  }

  protected override get end(): number {
    return this.mgr.getActivityEndTime(this._page);
  }

  /** Each visit begins with the road. */
  override show(request: ShowRequest): void {
    this._page = 'path';
    super.show(request);
  }

  protected override draw(): void {
    const plant = this.mgr.getActivityChoosePlant();
    this.$('_choice')!.active = plant === 0;
    this.$('_road')!.active = plant !== 0;
    if (plant === 0) {
      this._drawChoice();
      return;
    }
    for (const name of names) {
      this.$(`_btPage#${name}`)!.needComponent(BoxSwitch).index = name === this._page ? 1 : 0;
      this.$(`_${name}`)!.active = name === this._page;
    }
    this.$(`_${this._page}`)!.needComponent<HeroRoad | HeroTasks | HeroBoard>(pages[this._page]).draw();
    this.$('_plant')!.active = this._page !== 'blessing';
    if (plant !== this._shown) showLiving({ cardId: plant }, this.$('_own')!);
    this._shown = plant;
    setText(this.$('_about'), this.mgr.getActivityPlantInfo());
    const pack = this.mgr.unlockPack;
    this.$('_btUnlock')!.active = !gg.userMgr.getOwnPlant(plant) && !!pack;
    if (pack) this.$('_btUnlock', PriceButton)!.show({ yuan: pack.payNum }, `${pack.payNum}元解锁`);
    this._drawReds({ limitTimeActivity: true });
  }

  private _drawReds(changed: RedPoints): void {
    if (!('limitTimeActivity' in changed) || !this.mgr.getActivityChoosePlant()) return;
    for (const name of names) this.$(`_btPage#${name}`)!.need('red').active = this.mgr.getRedPoint(name);
    this.$('_blessing', HeroBoard)!.drawCrystals();
  }

  private _drawChoice(): void {
    this._wanted ||= this.mgr.activityCardIdArray[0] ?? 0;
    this.$('_plants', CustomList)!.setList(this.mgr.activityCardIdArray, (cell, plant) => {
      showLiving({ cardId: plant }, cell!.$('_living')!);
      setText(cell!.$('_name'), plantRow(plant)?.name ?? '');
      setText(cell!.$('_words'), this.mgr.getActivityPlantInfo(plant));
    });
    this._mark();
  }

  private _mark(): void {
    for (const [i, plant] of this.mgr.activityCardIdArray.entries()) {
      const card = this.$('_plants')!.children[i]!.descendant('_btPlant')!;
      card.needComponent(BoxSwitch).index = plant === this._wanted ? 1 : 0;
    }
  }

  _onBtPlant({ target }: ClickEvent): void {
    this._wanted = this.getJs(target)?.getData<number>() ?? this._wanted;
    this._mark();
  }

  _onBtLook({ target }: ClickEvent): void {
    look(this.getJs(target)?.getData<number>());
  }

  _onBtOwn(): void {
    look(this.mgr.getActivityChoosePlant());
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.duanWu });
  }

  async _onBtConfirm(): Promise<void> {
    const plant = this._wanted;
    if (!plant) {
      gg.tzUtils.showToast('未选择精灵');
      return;
    }
    const isNew = !gg.userMgr.getOwnPlant(plant);
    if (!isNew && !(await agrees(warningOf(plant), { yes: '确定', no: '取消' }))) return;
    await this.mgr.heroesRoadChooseCard(plant);
    if (this.isValid) this.draw();
  }

  _onBtPage(_event: ClickEvent, name: string): void {
    this._page = name as PageName;
    this.draw();
  }

  _onBtUnlock(): Promise<void> | void {
    const row = this.mgr.unlockRow;
    if (row) return buyHeroPack(row, this, { redraw: () => this.draw() });
  }
}

function look(cardId = 0): void {
  if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId });
}
