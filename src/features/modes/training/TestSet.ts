import { type Node, Toggle } from '#engine';
import { TEAMTYPE } from '#src/enums/team';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { TeamType } from '#src/ui/badges/TeamType';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { upper } from '#src/upper/index';

const STARS_EACH = 5;
/** Number of star settings that are free; the others are for holders of the lifetime card. */
const FREE_STARS = 2;

/** Settings of the training ground: team, stars and difficulty. */
export class TestSet extends PopupPanel {
  static override readonly className: string = 'TestSet';
  protected override readonly panel = PanelConfigs.testSet;

  private _lastChooseCom: TeamType | null = null;

  override show(request: ShowRequest): void {
    gg.eventManager.on('TeamItemTouch', this.onTeamChange, this);
    super.show(request);
  }

  protected override fill(): void {
    const { battle, diff, star, teamType } = upper.testGame.getTestSetMode();
    choose(this.$('_sets')!, battle);
    choose(this.$('_stars')!, Math.floor(star / STARS_EACH));
    choose(this.$('_levels')!, diff);
    const isOpenLife = gg.userMgr.isPayLifeCard();
    for (const [i, toggle] of this.$('_stars')!.children.entries()) {
      const isLocked = i >= FREE_STARS && !isOpenLife;
      toggle.need('mute').active = isLocked;
      toggle.needComponent(Toggle).interactable = !isLocked;
      if (isLocked) toggle.need('mute').on('touchEnd', () => gg.tzUtils.showToast('开启终生卡即可体验!'), this);
    }
    // Sets without a style have the style 0, which stands for all plants here.
    const teams = [...new Set([TEAMTYPE.ALL, ...GbaMgr.Inst.styles])];
    this.$('_teams', CustomList)!.setList(teams, (_cell, type, _index, row) => {
      const widget = row.needComponent(TeamType);
      widget.init(type, false);
      if (type === teamType) widget.choose();
    });
  }

  onTeamChange(widget: object): void {
    if (!(widget instanceof TeamType) || widget === this._lastChooseCom) return;
    this._lastChooseCom?.muteChoose();
    this._lastChooseCom = widget;
    this._showSets(widget.getType());
  }

  private _showSets(type: TEAMTYPE): void {
    const sets = type === TEAMTYPE.ALL ? [] : setsOf(type);
    this.$('_setsTitle')!.active = sets.length > 0;
    const toggles = this.$('_sets')!;
    for (const [i, toggle] of toggles.children.entries()) {
      toggle.active = i < sets.length;
      for (const look of toggle.children) setText(look.need('label'), sets[i]?.name ?? '');
    }
    // A style with fewer sets than the stored choice needs begins with its first one.
    const { battle } = upper.testGame.getTestSetMode();
    if (Math.max(battle, chosen(toggles)) >= sets.length) choose(toggles, 0);
  }

  onOk(): void {
    if (this.isClosing) return;
    const set = upper.testGame.getTestSetMode();
    upper.testGame.setTestSetMode({
      teamType: this._lastChooseCom?.getType() ?? set.teamType,
      battle: chosen(this.$('_sets')!),
      star: chosen(this.$('_stars')!) * STARS_EACH,
      diff: chosen(this.$('_levels')!),
    });
    this.closeWindow();
  }
}

const setsOf = (type: TEAMTYPE) => GbaMgr.Inst.getGenreTypeConfigList(type).sort((a, b) => a.itemRank - b.itemRank);

const togglesOf = (group: Node): Toggle[] => group.children.map((node) => node.needComponent(Toggle));
const chosen = (group: Node): number =>
  Math.max(
    0,
    togglesOf(group).findIndex((toggle) => toggle.checked),
  );
const choose = (group: Node, which: number): void => {
  const toggle = togglesOf(group)[which];
  if (toggle) toggle.checked = true;
};
