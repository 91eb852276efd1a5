import { type ClickEvent, type Node, VirtualList } from '#engine';
import { headName } from '#src/battle/fight/heads';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ExcitingBattleInfo, PlayerInfo } from '#src/network/proto/messages';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, sayWhyEmpty, setText } from '#src/ui/kit/fill';
import { WAITING } from '#src/ui/kit/hubs';
import { divisionPicture } from '../../seasons/divisions';
import { askBattles, askReplay, likeBattle } from './askReplays';

const NAME_LENGTH = 8;

/** Matches that are worth a look. */
export class PlayBackListPanel extends PopupPanel {
  static override readonly className: string = 'PlayBackListPanel';
  protected override readonly panel = PanelConfigs.playBackListPanel;

  protected override async fill(): Promise<void> {
    // The answer may take a while: if there are too few replays, the server first has some matches played.
    sayWhyEmpty(this.$('_note'), WAITING);
    const battles = await askBattles();
    if (!this.isValid) return;
    sayWhyEmpty(this.$('_note'), battles.length > 0 ? '' : '还没有精彩对局');
    fillList(this.$('_list', VirtualList), battles, (cell, battle) => {
      drawPlayer(cell.$('_left')!, battle.leftPlayer, battle.leftSectionId);
      drawPlayer(cell.$('_right')!, battle.rightPlayer, battle.rightSectionId);
      setText(cell.$('_btLike'), battle.likes);
    });
  }

  async _onBtLike({ target }: ClickEvent): Promise<void> {
    const cell = this.getJs(target);
    const battle = cell?.getData<ExcitingBattleInfo>();
    const likes = battle ? await likeBattle(battle.id) : null;
    if (!battle || likes === null) return;
    battle.likes = likes;
    // The list row may show another match by now.
    if (cell?.isValid && cell.getData() === battle) setText(cell.$('_btLike'), likes);
  }

  async _onBtWatch({ target }: ClickEvent): Promise<void> {
    const battle = this.getJs(target)?.getData<ExcitingBattleInfo>();
    const first = battle && (await askReplay(battle.id, 1));
    if (!this.isValid) return;
    if (first)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.PlaybackFight_1v1Battle, null, { first, rounds: battle.round });
    else gg.tzUtils.showToast('回放已过期');
  }
}

function drawPlayer(node: Node, player: PlayerInfo | null, division: number): void {
  setText(node.need('name'), headName(player?.name, NAME_LENGTH));
  loadIconSprite(node.need('division'), divisionPicture(division));
  void node.need('head').needComponent(HeadIcon).setData(player?.avatar, 0);
}
