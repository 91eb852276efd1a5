import { type Node, tween } from '#engine';
import { headName } from '#src/battle/fight/heads';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PassState } from '#src/network/messages/passes';
import type { GivenRow } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { divisionPicture } from '../../seasons/divisions';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { ArenaMainMgr } from '../hub/ArenaMainMgr';
import { showUnits } from '../lineups/lineupCells';
import { Battle1v1Mgr } from '../match/Battle1v1Mgr';
import { arenaPass } from '../season/arenaPass';
import { type Found, Search } from './Search';

interface MatchData {
  /** Place of the row that goes into the match, from 1; `lineup` is the row itself. */
  team: number;
  lineup: GivenRow;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    MateGame1v1: MatchData;
  }
}

/** Seconds for which the rival is shown before the match opens. */
const GREETING = 5;
/** Longer names are cut. */
const NAME_LENGTH = 8;

/** The search for a rival. */
export class MateGame1v1 extends BaseClass<MatchData> {
  static override readonly className: string = 'MateGame1v1';

  private _search: Search | null = null;

  override show({ data, onShowed }: ShowRequest<MatchData>): void {
    onShowed();
    if (!this.isValid || !data) return;
    this._drawOwn(data.lineup);
    this._search = new Search(data.team, (found) => this._found(found));
    this._search.begin();
  }
  override onDestroy(): void {
    this._search?.drop();
    super.onDestroy();
    // The player may have left unaware of a rival, without a network or called to the tournament: `resume` enters that
    // match as soon as it can.
    if (gg.gameMgr.getGameMode() !== GAMEMODE.battle1v1) void ArenaMainMgr.Inst.resume();
  }

  private _drawOwn(row: GivenRow): void {
    const { avatarUrl: avatar = '', nickName: name = '' } = vq_common.mpsdk.userinfo ?? {};
    const { score = 0, sectionId: division = 1 } = prepare1v1Mgr.INST.soloHomePage ?? {};
    const player = { name, avatar, headBox: gg.userMgr.userWearHeadBoxId, userId: '' };
    const card = this.$('_own')!;
    drawCard(card, { player, score, division, row, pass: PassState.none });
    void arenaPass.ask().then((home) => home && card.isValid && drawPass(card, home.state));
  }

  private _found(found: Found): void {
    if (!this.isValid) return;
    // From now on the player can't leave.
    this._search = null;
    for (const name of ['_btCancel', '_btClose']) this.$(name)!.active = false;
    setText(this.$('_title'), '匹配成功');
    gg.audioMgr?.stopBgm();
    gg.audioMgr?.playEffect('game1v1/matchSuccess');
    const rival = this.$('_rival')!;
    this.$('_unknown')!.active = false;
    drawCard(rival, found);
    rival.active = true;
    rival.scale = 0;
    tween(rival).to(0.35, { scale: 1 }, 'backOut').start();
    this.scheduleOnce(() => void this._enter(), GREETING, { ignoreSpeed: true });
  }

  private async _enter(): Promise<void> {
    if ((await Battle1v1Mgr.Inst.goOn(() => this.isValid)) || !this.isValid) return;
    gg.tzUtils.showToast('战斗已结束');
    gg.audioMgr?.playBgm();
    this._leave();
  }

  /** Leaves the search, unless a rival was found in the same moment: then the match begins. */
  async _onBtCancel(): Promise<void> {
    if (!(await this._search?.cancel())) return;
    this._search = null;
    this._leave();
  }
  _onBtClose(): Promise<void> {
    return this._onBtCancel();
  }
  private _leave(): void {
    if (this.isValid) void fadeAway(PanelConfigs.MateGame1v1);
  }
}

function drawCard(card: Node, { division, pass, player, row, score }: Found): void {
  setText(card.need('name'), headName(player.name, NAME_LENGTH));
  setText(card.need('score'), score);
  loadIconSprite(card.need('division'), divisionPicture(division));
  void card.need('head').needComponent(HeadIcon).setData(player.avatar, player.headBox);
  drawPass(card, pass);
  showUnits(card.need('row'), row);
}

/** The card of a player with a pass looks richer. */
function drawPass(card: Node, pass: PassState): void {
  card.getComponent(BoxSwitch)!.index = pass;
}
