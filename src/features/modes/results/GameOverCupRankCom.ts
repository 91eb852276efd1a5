import { Label, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { RankType } from '#src/network/messages/RankType';
import { askRanks } from '#src/network/requests/ranks';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { color } from '#src/ui/kit/look';
import { CustomList } from '#src/ui/widgets/CustomList';
import { upper } from '#src/upper/index';
import { type CupMove, type CupPlace, type Listed, moveOf, neighboursOf, UNCOUNTED } from './cupPlaces';

const KEY = 'MY_OLD_CUP_RANK_DATA';
/** Titles by phase of the newcomers' contest; after it, the title names the player's part of the trophy road. */
const titles = ['新人挑战赛排名', '乱斗精英赛', '乱斗大师赛'];
const WON_INK = 0xb35114;
const STEP = 74;
const LOOK_SECONDS = 1.5;
const MOVE_SECONDS = 0.7;

/** The player's place among the neighbours on the leaderboard; a good run moves it past them. */
export class GameOverCupRankCom extends BaseClass {
  static override readonly className: string = 'GameOverCupRankCom';

  /** Stores the player's new place, and shows the move to it if the page is still open. True when it is shown. */
  async init(isWon: boolean): Promise<boolean> {
    const phase = upper.meleeRank.loopPhase || 1;
    setText(
      this.$('_rankTitle'),
      titles[phase - 1] ?? `${gg.gameMgr.getPveRankSegment(gg.userMgr.getCup())}阶乱斗场排名`,
    );
    const medal = titles.length + 1 - phase;
    this.$('_phase')!.active = medal > 0;
    if (medal > 0) loadIconSprite(this.$('_phase'), `resComm/textures/symbol/medal${medal}`);
    this.$('_places')!.active = false;
    const ranks = await askRanks(RankType.LD_WINNUM);
    if (!ranks?.own) return false;
    const listed = { own: ranks.own, rows: ranks.rows };
    const contest = medal > 0 ? phase : 0;
    const move = moveOf(listed, lastPlace(contest), isWon, contest > 0);
    gg.storage.setItem(KEY, JSON.stringify({ ...move.after, contest, player: vq_common.mpsdk.openid }));
    if (!this.isValid || !this.node.activeInTree) return false;
    this._show(move, listed, isWon);
    return true;
  }

  private _show({ after, before, way }: CupMove, listed: Listed, isWon: boolean): void {
    const own = this.$('_ownPlace')!;
    this.$('_places')!.active = true;
    own.getComponent(BoxSwitch)!.index = isWon ? 1 : 0;
    // Dark text can't be read on the grey plate.
    for (const name of ['_place', '_cups'])
      own.getComponent(BaseClass)!.$(name, Label)!.color = isWon ? WON_INK : color.white;
    const show = (place: CupPlace, isBelow: boolean): void => {
      drawPlace(own.getComponent(BaseClass)!, place);
      const others = neighboursOf(place, listed, isBelow);
      this.$('_others')!.y = isBelow ? STEP / 2 : -STEP / 2;
      this.$('_others', CustomList)!.setList(others, (cell, other) => drawPlace(cell!, other));
    };
    // A player who climbs begins below the others and ends above them.
    show(way === 0 ? after : before, way > 0);
    own.y = way > 0 ? -STEP : STEP;
    if (way === 0) return;
    const others = this.$('_others')!;
    tween(others).delay(LOOK_SECONDS).to(0.25, { opacity: 0 }).start();
    tween(own)
      .delay(LOOK_SECONDS)
      .to(0.15, { scale: 1.1 })
      .to(MOVE_SECONDS, { y: way * STEP }, 'sineInOut')
      .call(() => {
        show(after, way < 0);
        tween(others).to(0.3, { opacity: 255 }).start();
      })
      .to(0.2, { scale: 1 }, 'backOut')
      .start();
  }
}

/** A place as older versions stored it has neither a player nor a contest. */
type StoredPlace = CupPlace & { player?: string | null; contest?: number };

/**
 * The player's last place in this phase of the newcomers' contest, or after it for 0. Null if there is none, or somebody
 * else has played on this device since.
 */
function lastPlace(phase: number): CupPlace | null {
  try {
    const place = JSON.parse(gg.storage.getItem(KEY) ?? 'null') as StoredPlace | null;
    const { openid } = vq_common.mpsdk;
    const isOwn = (place?.player ?? openid) === openid && (place?.contest ?? phase) === phase;
    return typeof place?.ranking === 'number' && isOwn ? place : null;
  } catch {
    return null;
  }
}

function drawPlace(cell: BaseClass, { avatar, headBox, ranking, score }: CupPlace): void {
  cell.$('_head', HeadIcon)!.setData(avatar, headBox);
  setText(cell.$('_place'), `第${ranking >= UNCOUNTED ? `${UNCOUNTED}+` : ranking + 1}名`);
  setText(cell.$('_cups'), Math.max(1, score));
}
