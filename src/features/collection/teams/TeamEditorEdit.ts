import { type Node, ToggleGroup, VirtualList } from '#engine';
import { compareLists } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ranks, slotsOf } from '#src/player/teams/defaultTeams';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';
import type { TeamByRank } from '#src/player/teams/TeamUpkeep';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { CardConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PagePanel } from '#src/ui/base/PagePanel';
import { fillList, setText } from '#src/ui/kit/fill';
import { From } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { upper } from '#src/upper/index';
import { countSchools } from './schoolCounts';
import { fillSpirit, showOwned } from './spiritCell';
import { TeamEditorChoose } from './TeamEditorChoose';

interface EditData {
  teamIndex: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    teamEditorEdit: EditData;
  }
}

const PER_LINE = 10;

/** Changes who is in a team, tier by tier. Nothing counts before it is saved. */
export class TeamEditorEdit extends PagePanel<EditData> {
  static override readonly className: string = 'TeamEditorEdit';
  protected override readonly panel = PanelConfigs.teamEditorEdit;

  private _teamIndex = 1;
  private _teamData: TeamByRank = {};

  /** The tier that is shown. */
  private get _rank(): number {
    return this.$('_ranks', ToggleGroup)!.index + 1;
  }

  private get _isTryUse(): boolean {
    return this._teamIndex === EditorTeamNum.TeamTryUse;
  }
  /** Whether the plant may join: the player's own, and in the trial team those that the season lends. */
  private _has(id: number): boolean {
    return !!gg.userMgr.getOwnPlant(id) || this._isLent(id);
  }
  private _isLent(id: number): boolean {
    return this._isTryUse && upper.pvp.editor_isTryPlant(id, gg.userMgr.getOwnPlant(id));
  }

  override onLoad(): void {
    this.$('_ranks')!.on('checked', this.onToggle, this);
  }

  protected override fill(data?: EditData): void {
    if (!data?.teamIndex) return;
    this._teamIndex = data.teamIndex;
    this._teamData = gg.userMgr.formatTeamDataToObj(data.teamIndex);
    setText(this.$('_teamName'), this._isTryUse ? '试用编队' : (gg.userMgr.getTeamName(data.teamIndex) ?? ''));
    countSchools(this.$('_schools')!, gg.userMgr.getTeamData(data.teamIndex));
    this._draw();
  }

  onToggle(): void {
    this._draw();
    this.$('_pool', VirtualList)!.scroll.scrollTo({ x: 0, y: 0 });
  }

  private _draw(): void {
    const own = this._teamData[this._rank] ?? [];
    const places = Array.from({ length: slotsOf(this._rank) }, (_, i) => own[i] ?? null);
    this.$('_slots', CustomList)!.setList(places, (cell, id) => fillSpirit(cell!, id, this._isTryUse));
    const lines: CardConfigRow[][] = [];
    for (const [i, plant] of this._poolOf(this._rank).entries()) {
      if (i % PER_LINE === 0) lines.push([]);
      lines.at(-1)!.push(plant);
    }
    fillList(this.$('_pool', VirtualList), lines, (line, plants) => {
      line.$('_line', CustomList)!.setList(plants, (cell, { id }) => {
        fillSpirit(cell!, id, this._isTryUse);
        cell!.$('_chosen')!.active = own.includes(id);
        showOwned(cell!, this._has(id));
        cell!.node.opacity = this._has(id) ? 255 : 140;
      });
    });
    this._drawCounts();
  }

  /** Every tier shows how full it is, so that the player needn't learn it from a refusal to save. */
  private _drawCounts(): void {
    for (const [i, tab] of this.$('_ranks')!.children.entries()) {
      const rank = i + 1;
      const own = this._teamData[rank]?.length ?? 0;
      const isFull = own >= this._needed(rank);
      setText(tab.need('count'), `${own}/${this._needed(rank)}`);
      tab.need('red').active = !isFull;
    }
  }

  /**
   * How many plants of a tier the team needs: as many as it has places for, or fewer if the player doesn't have that
   * many.
   */
  private _needed(rank: number): number {
    return Math.min(slotsOf(rank), this.getTotalByRank(rank));
  }

  getTotalByRank(rank: number): number {
    if (!this._isTryUse) return gg.userMgr.getCardByRank(rank).length;
    return gg.gameMgr.allConfigData.cardConfig.filter((row) => row.rank === rank && this._has(row.id)).length;
  }

  private _poolOf(rank: number): CardConfigRow[] {
    const plants = gg.gameMgr.allConfigData.cardConfig.filter((row) => row.rank === rank && row.id > 0);
    const team = this._teamData[rank];
    if (!team) return plants;
    const levelOf = (id: number): number => gg.userMgr.getMyPlant(id)?.level ?? 0;
    const order = ({ id, quality }: CardConfigRow): number[] => [
      Number(this._has(id)),
      Number(team.includes(id)),
      Number(this._isLent(id)),
      quality,
      levelOf(id),
    ];
    return plants.toSorted((a, b) => compareLists(order(b), order(a)));
  }

  /** A tap takes a spirit out of the team, or into it. */
  onBtCard(node: Node): void {
    const item = node.getComponent(BaseClass)?.getData<CardConfigRow | number | null>();
    const team = this._teamData[this._rank];
    if (!item) return;
    this._onBtSound();
    if (typeof item === 'number') this._teamData[this._rank] = (team ?? []).filter((id) => id !== item);
    else if (!team || team.includes(item.id) || !this._has(item.id)) return;
    else if (team.length >= slotsOf(this._rank)) {
      gg.tzUtils.showToast('配置已满');
      return;
    } else team.push(item.id);
    this._draw();
  }

  onBtTouchLong(node: Node): void {
    const item = node.getComponent(BaseClass)?.getData<CardConfigRow | number | null>();
    const cardId = typeof item === 'number' ? item : item?.id;
    if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId, from: From.teamEditor });
  }

  checkSaveData(): boolean {
    const missing = ranks.find((rank) => this._teamData[rank] && this._teamData[rank].length < this._needed(rank));
    if (missing) {
      gg.tzUtils.showToast(`${missing}阶上阵精灵未配置完`);
      return false;
    }
    const isSameSize = this._edited().length === gg.userMgr.getTeamData(this._teamIndex).length;
    if (!isSameSize) gg.tzUtils.showToast('植物总数不对');
    return isSameSize;
  }

  private _edited(): number[] {
    return gg.userMgr.formatTeamDataToArray(this._teamData);
  }

  _onBtSave(): void {
    if (!this.checkSaveData()) return;
    const { tzUtils, userMgr } = gg;
    const team = this._edited();
    userMgr.setTeamData(this._teamIndex, team);
    userMgr.saveData(2);
    gg.eventManager.emit('onTeamChange');
    vq_common.mpsdk.reportEvent(ReportDef.P7012, String(this._teamIndex), JSON.stringify(team));
    TeamEditorChoose.instance?.showIndex(this._teamIndex - 1);
    tzUtils.showToast('已保存');
    countSchools(this.$('_schools')!, team);
  }

  override _onBtClose(): void {
    const saved = gg.userMgr.getTeamData(this._teamIndex);
    const edited = this._edited();
    const ask = (content: string, leftStr: string, rightStr: string, fn: () => void, fnNo?: () => void): void => {
      const text = { content, leftStr, rightStr };
      const loss = fnNo ? 'right' : 'left';
      ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, loss, fn, fnNo });
    };
    const leave = (): void => this.closeWindow();
    if (edited.length !== saved.length) ask('队伍尚未编辑完毕,是否放弃编辑?', '放弃', '继续编辑', leave);
    else if (edited.some((id) => !saved.includes(id)))
      ask(
        '队伍尚未保存,是否保存?',
        '保存',
        '放弃',
        () => {
          this._onBtSave();
          leave();
        },
        leave,
      );
    else leave();
  }
}
