import type { ClickEvent } from '#engine';
import type { SignRecord, SignWeek } from '#src/battle/run/signIn';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { DayType } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { Card_Level_Config } from '#src/tables/configs';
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
const LAST_DAY = 6;
/** The ground behind the last day's item. Those of plants follow it, by rarity. */
const LAST_GROUND = 1;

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
    this.$('_award', CustomList)!.setList(week.slice(0, -1), (cell, day, i) => drawDay(cell!, day, i));
    const last = this.$('_last', BaseClass)!;
    const lastDay = week.at(-1)!;
    last.saveData(lastDay);
    drawDay(last, lastDay, week.length - 1);
    setGrey(last.node.need('present'), lastDay.signType === DayType.SIGNED);
    if (this._isReported) return;
    this._isReported = true;
    const { userRating } = gg.userMgr.getPlayerData();
    vq_common.mpsdk.reportEvent(ReportDef.P20101, String(userRating), String(this._today));
  }

  private _report(id: number, { day }: SignDay, rewards: readonly ServerReward[]): void {
    const items = rewards.map(({ detailRewardType, rewardNum }) => `${detailRewardType}_${rewardNum},`).join('');
    vq_common.mpsdk.reportEvent(id, items, `${this._today}_${day}`);
  }

  /** Takes what a day brings, or tells it if the day can't be signed. */
  _onBtDay({ target }: ClickEvent): Promise<void> | void {
    const day = this.getJs(target)?.getData<SignDay>();
    if (!day) return;
    if (!isOpen(day)) {
      const looked = (): void => this._report(ReportDef.P20103, day, day.rewards);
      return ViewMgr.Inst.showItemInfo({ node: target }, day.rewards, this.$('_bubble')!, false, looked);
    }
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

function drawDay(cell: BaseClass, day: SignDay, i: number): void {
  const { name, picture, rewards, signType } = day;
  const isReady = isOpen(day);
  cell.getComponent(BoxSwitch)!.index = isReady ? 1 : 0;
  setText(cell.$('_day'), `第${numerals[i]}天`);
  setText(cell.$('_name'), name);
  cell.$('_got')!.active = signType === DayType.SIGNED;
  for (const mark of ['_canReward', '_redpot']) cell.$(mark)!.active = isReady;
  const [lead] = rewards;
  if (!lead) return;
  const isPlant = lead.rewardType === ERewardTypes.card;
  const rarity = isPlant ? (Card_Level_Config.getDataByCardId(lead.detailRewardType)?.quality ?? 1) : 0;
  cell.$('_ground', BoxSwitch)!.index = isPlant ? LAST_GROUND + rarity : i === LAST_DAY ? LAST_GROUND : 0;
  // Only a day with a single reward tells its count; a tap tells the others.
  const num = rewards.length === 1 ? lead.rewardNum : 0;
  const item = cell.$('_reward')!.need('rewardItemNew');
  void gg.gameMgr.initRewadItem({ ...rewardCell(lead), num, picture, isClick: false }, item);
}
