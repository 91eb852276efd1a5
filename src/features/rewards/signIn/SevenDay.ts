import type { ClickEvent, Node } from '#engine';
import type { SignRecord, SignWeek } from '#src/battle/run/signIn';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { DayType } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { type SignInRow, serverTables } from '#src/tables/server/index';
import { AskingPage } from '#src/ui/base/AskingPage';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { WelfareCenterMgr } from '../welfare/WelfareCenterMgr';

interface SignDay {
  /** Its place in the table. */
  day: number;
  signType: DayType;
  name: string;
  rewards: readonly ServerReward[];
  /** Shown in place of the first reward's own picture. */
  picture?: string;
}

const numerals = ['1', '2', '3', '4', '5', '6', '七'];
const CELL = 124;

/** Rewards for signing in daily, a week at a time; a missed day can be made up. */
export class SevenDay extends AskingPage {
  static override readonly className: string = 'SevenDay';

  private _today = 0;
  private _isReported = false;

  override show(request: ShowRequest): void {
    gg.audioMgr?.playEffect('main/main_fanye');
    super.show(request);
  }

  protected override async ask(): Promise<(() => void) | null> {
    const record = await new Promise<SignRecord | null>((told) => gg.gameMgr.getSignHomeData(told));
    return (
      record &&
      (() => {
        WelfareCenterMgr.Inst.signData = record;
        this.$('_week')!.active = true;
        this._draw(gg.gameMgr.getSignShowData(record));
      })
    );
  }

  private _draw({ isFristLoop, signData }: SignWeek): void {
    const week = Object.entries(signData).map(([day, { isCurrentDay, signType }]): SignDay => {
      if (isCurrentDay) this._today = Number(day);
      const row = serverTables.allConfigData.signInConfig.find(({ days }) => String(days) === day);
      return { day: Number(day), signType, ...rewardsOf(row, isFristLoop) };
    });
    const looked = (day: SignDay): void => this._report(ReportDef.P20103, day, day.rewards);
    this.$('_award', CustomList)!.setList(week.slice(0, -1), (cell, day, i) => drawDay(cell!, day, i, looked));
    const last = this.$('_last', BaseClass)!;
    last.saveData(week.at(-1));
    drawDay(last, week.at(-1)!, week.length - 1, looked);
    if (this._isReported) return;
    this._isReported = true;
    const { userRating } = gg.userMgr.getPlayerData();
    vq_common.mpsdk.reportEvent(ReportDef.P20101, String(userRating), String(this._today));
  }

  private _report(id: number, { day }: SignDay, rewards: readonly ServerReward[]): void {
    const items = rewards.map(({ detailRewardType, rewardNum }) => `${detailRewardType}_${rewardNum},`).join('');
    vq_common.mpsdk.reportEvent(id, items, `${this._today}_${day}`);
  }

  _onBtDay({ target }: ClickEvent): Promise<void> | void {
    const day = this.getJs(target)?.getData<SignDay>();
    if (!day || !isOpen(day)) return;
    const isToday = day.signType === DayType.CURDAY;
    const report = (rewards: readonly ServerReward[]): void => {
      ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port04);
      this._report(ReportDef.P20102, day, rewards);
    };
    return buy(
      {
        price: 'free',
        source: '签到奖励',
        take: () =>
          isToday ? claim('signIn/signInV1', {}) : claim('signIn/supplementarySignInV1', { days: String(day.day) }),
        bought: ({ rewards }) => {
          WelfareCenterMgr.Inst.setSignDay(day.day);
          report(rewards);
        },
        failed: () => report([]),
        redraw: () => void this._onBtAgain(),
      },
      this,
    );
  }
}

const isOpen = ({ signType }: SignDay): boolean => signType === DayType.CURDAY || signType === DayType.CANSIGN;

/** Returns what a day brings. The first time through the table has rewards of its own. */
function rewardsOf(row: SignInRow | undefined, isFirst: boolean): Pick<SignDay, 'name' | 'rewards' | 'picture'> {
  if (isFirst && row?.type1 != null)
    return { name: row.name1 ?? '', rewards: row.rewardInfoBeanList1 ?? [], picture: pictureOf(row.icon1) };
  return { name: row?.name ?? '', rewards: row?.rewardInfoBeanList ?? [], picture: pictureOf(row?.icon) };
}

/** Returns the path of an icon, whose name has nine letters before its number. */
const pictureOf = (icon?: string): string | undefined =>
  icon ? gg.gameMgr.getPlantPicPath2(Number(icon.slice(9)), EIconPic.sign_icon) : undefined;

function drawDay(cell: BaseClass, day: SignDay, i: number, looked: (day: SignDay) => void): void {
  const isReady = isOpen(day);
  const isSigned = day.signType === DayType.SIGNED;
  cell.getComponent(BoxSwitch)!.index = isReady ? 1 : 0;
  setText(cell.$('_day'), `第${numerals[i]}天`);
  setText(cell.$('_name'), day.signType === DayType.CANSIGN ? '补签' : day.name);
  cell.$('_got')!.active = isSigned;
  for (const name of ['_canReward', '_redpot', '_btDay']) cell.$(name)!.active = isReady;
  showRewards(cell.$('_rewards')!, day, isReady, () => looked(day));
}

/** A tap takes the rewards of a day that can be claimed; on the rewards of other days it tells what they are. */
function showRewards(row: Node, { picture, rewards }: SignDay, isReady: boolean, looked: () => void): void {
  row.scale = Math.min(0.8, row.width / (CELL * Math.max(1, rewards.length)));
  row.getComponent(CustomList)!.setList(rewards, (_cell, reward, i, item) => {
    const isPlantShowNum = reward.rewardType === ERewardTypes.card && reward.rewardNum > 1;
    const own = i ? undefined : picture;
    void gg.gameMgr.initRewadItem({ ...rewardCell(reward), isClick: !isReady, isPlantShowNum, picture: own }, item);
    item.offTarget(row);
    if (!isReady) item.on('touchEnd', looked, row);
  });
}
