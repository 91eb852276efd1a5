import { Button, type ClickEvent, Label, RichText, VirtualList, WHITE } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { FORMATION } from '#src/enums/talents';
import { compareLists } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Talent_Config } from '#src/tables/configs';
import type { TalentRow } from '#src/tables/rows/runs';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { color } from '#src/ui/kit/look';
import { talentSouce } from '#src/ui/popups/ways/itemWays';
import { PVPMgr } from '../PVPMgr';
import { TalentMgr } from '../TalentMgr';
import { describeTalent } from '../talentInfo';

const CHOSEN = 0xf88e1c;

/** The twelve talents of which some are offered before a match. */
export class TalentMap extends PagePanel {
  static override readonly className: string = 'TalentMap';
  protected override readonly panel = PanelConfigs.talentMap;

  private readonly _mgr = TalentMgr.Inst;
  private _rows: readonly TalentRow[] = [];
  private _formation: readonly number[] = [];
  private _chosen = 0;
  private _isSaving = false;

  protected override fill(): void {
    void this._load();
  }

  private async _load(): Promise<void> {
    const home = await this._mgr.getChooseHomeData();
    if (!this.isValid) return;
    if (!home) {
      askLater(this._load, this);
      return;
    }
    this._formation = home.formation;
    this._rows = this._sorted();
    this._chosen = this._rows[0]?.id ?? 0;
    // A player with no more talents than `FORMATION` needn't choose: all of them are in.
    if (home.owned.length <= FORMATION && home.formation.length < home.owned.length) this._change(home.owned);
    else this._draw();
  }

  /** Returns all talents: unlocked ones first, then by the grade of the pass that brings them, and by its level. */
  private _sorted(): TalentRow[] {
    const keyOf = ({ id }: TalentRow): readonly number[] => {
      const { condition, level } = this._mgr.getTalentUnlockCondition(id);
      return [this._mgr.talentIsUlock(id) ? 0 : 1, condition, level];
    };
    const keys = new Map(Talent_Config.GetDataList().map((row) => [row, keyOf(row)]));
    return [...keys.keys()].sort((a, b) => compareLists(keys.get(a)!, keys.get(b)!));
  }

  private _draw(): void {
    fillList(this.$('_list', VirtualList), this._rows, (cell, row) => {
      const isOpen = this._mgr.talentIsUlock(row.id);
      const isChosen = row.id === this._chosen;
      cell.getComponent(BoxSwitch)!.index = row.isactive + (isChosen ? 2 : 0);
      loadIconSprite(cell.$('_icon'), gg.gameMgr.getPlantPicPath2(row.id, EIconPic.talent) ?? '');
      const name = cell.$('_name', Label)!;
      name.text = row.name;
      name.color = isChosen ? CHOSEN : color.ink;
      name.outline = isChosen ? { color: WHITE, width: 5 } : null;
      for (const part of ['_mask', '_locked']) cell.$(part)!.active = !isOpen;
      cell.$('_in')!.active = this._formation.includes(row.id);
    });
    for (const [i, slot] of this.$('_slots')!.children.entries()) {
      const id = this._formation[i] ?? 0;
      setText(slot.need('name'), inLines(this._rows.find((row) => row.id === id)?.name ?? ''));
      slot.getComponent(BoxSwitch)!.index = id > 0 && id === this._chosen ? 1 : 0;
      slot.need('icon').active = id > 0;
      slot.needComponent(Button).enabled = id > 0;
      if (id) loadIconSprite(slot.need('icon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.talent) ?? '');
    }
    setText(this.$('_count'), `${this._formation.length}/${FORMATION}`);
    this._tell();
  }

  private _tell(): void {
    const row = this._rows.find(({ id }) => id === this._chosen);
    this.$('_card')!.active = !!row;
    if (!row) return;
    this.$('_card', BoxSwitch)!.index = row.isactive;
    loadIconSprite(this.$('_talentIcon'), gg.gameMgr.getPlantPicPath2(row.id, EIconPic.talent) ?? '');
    setText(this.$('_talentName'), row.name);
    this.$('_des', RichText)!.text = describeTalent(row, 28);
    const isOpen = this._mgr.talentIsUlock(row.id);
    setText(this.$('_unlockTip'), isOpen ? '' : this._wayTo(row.id));
    this.$('_btTalent')!.active = isOpen;
    const isIn = this._formation.includes(row.id);
    this.$('_btTalent', BoxSwitch)!.index = isIn ? 1 : 0;
    setText(this.$('_btTalent'), isIn ? '移出编队' : '加入编队');
  }
  private _wayTo(id: number): string {
    const { condition, level } = this._mgr.getTalentUnlockCondition(id);
    const pass = `${talentSouce[condition]}${level > 0 ? `${level}级` : ''}解锁`;
    return isSold(id) ? `${pass}\n或竞技场商店兑换` : pass;
  }

  _onBtRow({ target }: ClickEvent): void {
    const row = this.getJs(target, 0)?.getData<TalentRow>();
    if (!row) return;
    this._chosen = row.id;
    PVPMgr.Inst.report(ReportDef.ReportPvp505, row.id, this._mgr.talentIsUlock(row.id) ? 1 : 0);
    this._draw();
  }
  _onBtSlot(_event: ClickEvent, slot: string): void {
    this._chosen = this._formation[Number(slot)] ?? this._chosen;
    this._draw();
  }

  _onBtTalent(): void {
    const isIn = this._formation.includes(this._chosen);
    if (this._owned < FORMATION) gg.tzUtils.showToast('请先获得更多天赋');
    else if (!isIn && this._formation.length >= FORMATION) gg.tzUtils.showToast('天赋已满');
    else {
      const rest = this._formation.filter((id) => id !== this._chosen);
      this._change(isIn ? rest : [...rest, this._chosen]);
    }
  }
  private _change(formation: readonly number[]): void {
    this._formation = formation;
    this._draw();
    void this._save();
  }
  /** Tells the server, which the player needn't wait for. Changes made meanwhile follow, so that the last one counts. */
  private async _save(): Promise<void> {
    if (this._isSaving) return;
    this._isSaving = true;
    let saved: readonly number[] | null = null;
    while (saved !== this._formation) {
      saved = this._formation;
      if (!(await this._mgr.updateChooseTalent(saved))) gg.tzUtils.showToast('网络异常!');
    }
    this._isSaving = false;
  }

  private get _owned(): number {
    return this._rows.filter(({ id }) => this._mgr.talentIsUlock(id)).length;
  }

  /** A player with enough talents fills the gaps before leaving: there is no match with gaps. */
  override _onBtClose(): void {
    const count = this._formation.length;
    if (this._owned <= FORMATION || count >= FORMATION) {
      this.closeWindow();
      return;
    }
    const sum = `<color=#FF0000>${count}</color>/<color=#34CF34>${FORMATION}</color>`;
    const text = { content: `编队中天赋未配置完（${sum}），请加入更多天赋到编队中`, rightStr: '确认' };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, leftShow: false, closeShow: false });
  }
}

/** Whether the arena's shop sells a talent. */
const isSold = (talent: number): boolean =>
  gg.gameMgr.allConfigData.pvpExchangeConfig.some(
    ({ rewardInfoBean: { detailRewardType, rewardType } }) =>
      rewardType === ERewardTypes.talent && detailRewardType === talent,
  );

/** Five letters would touch the next name: 菜场管理员 is the 管理员 of a 菜场. */
const inLines = (name: string): string => (name.length > 4 ? `${name.slice(0, 2)}\n${name.slice(2)}` : name);
