import { type Node, tween } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { EIconPic } from '#src/enums/pictures';
import { ProStuck } from '#src/enums/run';
import { shuffle } from '#src/framework/data/random';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { LoadingTips_Config } from '#src/tables/configs';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PagePanel } from '#src/ui/base/PagePanel';
import { setText } from '#src/ui/kit/fill';
import { divisionPicture } from '../../seasons/divisions';
import { showPass } from '../../seasons/pass/passMark';
import { PVPMgr } from '../PVPMgr';
import type { PVPData } from '../PvpState';

interface MatchData {
  /** The talent that is already chosen; 0 for none. */
  talentId: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpMatch: MatchData;
  }
}

const SEATS = 5;
/** Seconds after which the seats fill one by one during the search; the last one only fills once there is a room. */
const ARRIVALS = [1.2, 2.6, 4.2, 6.5];
const TIP_SECONDS = 5;
/** Seconds until all seats have come up. */
const ENTRANCE = 0.7;
/** Seconds in which the title leaps to announce the search. */
const LEAP = 0.45;
/** Seconds until the room opens: the other players appear within the first one, and are then shown for three. */
const GREETING = 4;

/** What a player's card shows. */
interface Card
  extends Pick<PVPData, 'gamePassPayState' | 'headBox' | 'pvpScore' | 'sectionId' | 'userAvatar' | 'userNickName'> {
  talent: number;
}

/** The search for a room: six pots, and a spirit grows in each. */
export class PVPMatch extends PagePanel<MatchData> {
  static override readonly className: string = 'PVPMatch';
  protected override readonly panel = PanelConfigs.pvpMatch;

  private _mgr = PVPMgr.Inst;
  /** 0 until one is chosen. */
  private _talent = 0;
  private _since = 0;
  /** The seats that are still to fill, in this order. */
  private _empty = shuffle(Array.from({ length: SEATS }, (_, i) => i));
  /** False once the player or the server has ended the search. */
  private _isSearching = false;

  override async show(request: ShowRequest<MatchData>): Promise<void> {
    this._tip();
    this.schedule(this._tip, TIP_SECONDS);
    this._talent = request.data?.talentId ?? 0;
    this._drawOwn();
    this._mgr.report(ReportDef.ReportPvp8, this._talent);
    await super.show(request);
  }

  protected override fill(): void {
    if (this._talent) this._announce();
    else this._begin();
  }

  override onDestroy(): void {
    this._isSearching = false;
    super.onDestroy();
  }

  private _tip(): void {
    setText(this.$('_tips'), LoadingTips_Config.getTipWithWeight());
  }

  private _drawOwn(): void {
    const { avatarUrl, nickName } = vq_common.mpsdk.userinfo ?? {};
    const { pvpGamePassPayState = 0, pvpScore = 0, sectionId = 1 } = this._mgr.pvpPlayerData ?? {};
    drawCard(this.$('_own')!, {
      talent: this._talent,
      pvpScore,
      sectionId,
      gamePassPayState: pvpGamePassPayState,
      userAvatar: avatarUrl ?? '',
      userNickName: nickName ?? '',
      headBox: gg.userMgr.userWearHeadBoxId,
    });
  }

  /** The seats come up one after the other, and then the choice of a talent opens. */
  private _begin(): void {
    setText(this.$('_time'), '请选择天赋');
    gg.audioMgr?.playEffect('pvp/pvpQizi');
    for (let i = 0; i < SEATS; i++) {
      const seat = this.$(`_seat${i}`)!;
      const { scale } = seat;
      seat.scale = 0;
      tween(seat)
        .delay(0.08 * i)
        .to(0.3, { scale }, 'backOut')
        .start();
    }
    this.scheduleOnce(this._pick, ENTRANCE, { ignoreSpeed: true });
  }

  /** Lets the player choose a talent: without one there is no match. */
  private _pick(): void {
    const chosen = (talentId: number): void => {
      if (!this.isValid) return;
      if (!talentId) {
        this._leave();
        return;
      }
      this._talent = talentId;
      this._drawOwn();
      const icon = this.$('_own')!.need('talent');
      icon.scale = 0;
      tween(icon)
        .to(0.35, { scale: 1 }, 'backOut')
        .call(() => this._announce())
        .start();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.chooseTalent, (error) => error && chosen(0), { chosen });
  }

  /** The title leaps, and then the search begins. */
  private _announce(): void {
    setText(this.$('_time'), waitedFor(0));
    tween(this.$('_title')!)
      .to(LEAP / 3, { scale: 1.25 }, 'quadOut')
      .to((LEAP * 2) / 3, { scale: 1 }, 'backOut')
      .start();
    this.scheduleOnce(this._search, LEAP, { ignoreSpeed: true });
  }

  private async _search(): Promise<void> {
    this._isSearching = true;
    this._since = vq_common.servertime.now;
    this.$('_btCancel')!.active = true;
    this._hop();
    this.schedule(this._count, 0.25, { ignoreSpeed: true });
    this._count();
    const room = await this._mgr.requestMatch(() => this._isSearching);
    if (this._isSearching) await this._sit(room !== null);
  }

  /** The empty seats hop one after the other: the search has begun. */
  private _hop(): void {
    for (let i = 0; i < SEATS; i++) {
      const seat = this.$(`_seat${i}`)!;
      const { y } = seat;
      tween(seat)
        .delay(0.08 * i)
        .to(0.14, { y: y + 16 }, 'quadOut')
        .to(0.18, { y }, 'quadIn')
        .start();
    }
  }

  private async _sit(hasRoom: boolean): Promise<void> {
    this._isSearching = false;
    this.$('_btCancel')!.active = false;
    if (hasRoom) this._succeed();
    // A new season may have begun during the search, and which plants are lent now depends on the room.
    const look = () => Promise.all([this._mgr.look(true), this._mgr.requestPVPHomePage()]);
    const isThere = hasRoom && (await look())[0];
    if (!this.isValid) return;
    if (isThere) this._greet();
    else this._leave();
  }

  private _count(): void {
    const passed = vq_common.servertime.now - this._since;
    setText(this.$('_time'), waitedFor(passed));
    if (this._isSearching && passed >= (ARRIVALS[SEATS - this._empty.length] ?? Number.POSITIVE_INFINITY) * 1000)
      this._fill();
  }

  /** A bud comes up in the next pot. */
  private _fill(): void {
    const pot = this.$(`_seat${this._empty.pop()}`);
    if (!pot) return;
    pot.need('empty').active = false;
    for (const name of ['full', 'bud']) pot.need(name).active = true;
    const bud = pot.need('bud');
    const { scale, y } = bud;
    Object.assign(bud, { scale: 0, y: y - 40 });
    tween(bud).to(0.35, { scale, y }, 'backOut').start();
    gg.audioMgr?.playEffect('pvp/pvp_matchGou');
  }

  /** There is a room: all seats are taken at once, before it has told by whom. */
  private _succeed(): void {
    this.unschedule(this._count);
    this.$('_btClose')!.active = false;
    while (this._empty.length > 0) this._fill();
    setText(this.$('_title'), '匹配成功');
    this.$('_time')!.active = false;
    gg.audioMgr?.playEffect('pvp/pvp_matchok');
  }

  /** Opens the buds, which shows the other players. */
  private _greet(): void {
    for (const [i, player] of this._mgr.pvpDataList.entries()) {
      const card = this.$(`_seat${i}`)?.need('card');
      if (!card) continue;
      drawCard(card, { ...player, talent: player.arenaTalentIds[0] ?? 0 });
      const { scale } = card;
      Object.assign(card, { active: true, scale: 0 });
      tween(card)
        .delay(0.3 + 0.12 * i)
        .to(0.25, { scale }, 'backOut')
        .start();
    }
    gg.userMgr.addPvpMatchNum();
    vq_common.mpsdk.reportEvent(ReportDef.PvpMathOK);
    this._mgr.report(ReportDef.ReportPvp10, this._talent, this._mgr.pvpDataList.length);
    this.scheduleOnce(this._enter, GREETING, { ignoreSpeed: true });
  }

  private _enter(): void {
    const room = this._mgr.roomInfo;
    if (!room) {
      this._leave();
      return;
    }
    const { costTl } = gg.gameMgr.checkProUnlock(ProStuck.PVP);
    this._mgr.enterRoom(room, () => {
      gg.userMgr.changeCurrency(-costTl, Ecurrency.TL, true, null, true);
      // The server may book the payment late: a player who comes back to the room before that mustn't pay twice.
      room.unpaid = 0;
      gg.panelRouter.hideOpen(PanelConfigs.pvpMatch, PanelConfigs.pvpView);
    });
  }

  override _onBtClose(): Promise<void> | void {
    if (this._isSearching) return this._onBtCancel();
  }
  async _onBtCancel(): Promise<void> {
    this._isSearching = false;
    const waited = vq_common.servertime.now - this._since;
    this._mgr.report(ReportDef.ReportPvp9, this._talent, waited, this._empty.length);
    const room = await gg.tzUtils.blockForAnswer(() => this._mgr.requestCancelMatch());
    if (this.isValid) await this._sit(room !== null);
  }

  private _leave(): void {
    this._isSearching = false;
    if (this.isValid) this.closeWindow();
  }
}

const waitedFor = (passed: number): string => `等待时间：${TimeUtils.getTimeMMSS(passed)}`;

function drawCard(card: Node, player: Card): void {
  const { gamePassPayState, headBox, pvpScore, sectionId, talent, userAvatar, userNickName } = player;
  setText(card.need('name'), userNickName || '匿名玩家');
  setText(card.need('score'), pvpScore);
  loadIconSprite(card.need('division'), divisionPicture(sectionId));
  void card.need('head').needComponent(HeadIcon).setData(userAvatar, headBox);
  card.need('talent').active = talent > 0;
  if (talent > 0) loadIconSprite(card.need('talent'), gg.gameMgr.getPlantPicPath2(talent, EIconPic.talent) ?? '');
  showPass(card.need('pass'), gamePassPayState);
}
