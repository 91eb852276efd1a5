import { type Node, tween } from '#engine';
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
import { setText } from '#src/ui/kit/fill';
import { showPass } from '../../seasons/pass/passMark';
import { divisionPicture } from '../../seasons/SegmentUiCom';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { ArenaMainMgr } from '../hub/ArenaMainMgr';
import { showLineup } from '../lineups/lineupCells';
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
    this.schedule(this._count, 0.25, { ignoreSpeed: true });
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
    void arenaPass.ask().then((home) => home && card.isValid && showPass(card.need('pass'), home.state));
  }

  private _count(): void {
    const passed = Math.floor((vq_common.servertime.now - (this._search?.since ?? 0)) / 1000);
    setText(this.$('_time'), `等待时间：${passed}秒`);
  }

  private _found(found: Found): void {
    if (!this.isValid) return;
    // From now on the player can't leave.
    this._search = null;
    this.unschedule(this._count);
    for (const name of ['_btCancel', '_btClose']) this.$(name)!.active = false;
    setText(this.$('_title'), '匹配成功');
    setText(this.$('_time'), '即将进入战斗');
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
    if ((await Battle1v1Mgr.Inst.goOn()) || !this.isValid) return;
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
  setText(card.need('name'), player.name || '匿名玩家');
  setText(card.need('score'), score);
  loadIconSprite(card.need('division'), divisionPicture(division));
  void card.need('head').needComponent(HeadIcon).setData(player.avatar, player.headBox);
  showPass(card.need('pass'), pass);
  showLineup(card.need('row'), row);
}
