import { expect, test, vi } from 'vitest';
import { heroPlants, heroRewards } from '#content/rewards/activities/heroes';
import { rechargeTables } from '#content/rewards/activities/recharge';
import { serverTables } from '#content/serverTables';
import { type Node, services } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GoodsId } from '#src/enums/GoodsId';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { ERechargeActivityType } from '#src/enums/recharge';
import { ERewardTypes } from '#src/enums/rewards';
import { PlantCategories } from '#src/enums/team';
import { TrophyRewardItem } from '#src/features/rewards/trophies/TrophyRewardItem';
import type { PanelRecord } from '#src/framework/contracts';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RequestPath } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { newPlant } from '#src/player/record/ServerRecord';
import { gameServer } from '#tests/kit/gameServer';
import { headless } from '#tests/kit/headless';
import { panelWorld } from '#tests/kit/panelWorld';
import { rewrite } from '#tests/kit/rewrite';
import { regular } from '#tools/regular';

const { ChoseRunePopup, CommonChosePlantPopup, commonGotTips, optionalPlant } = PanelConfigs;
const { chooseOptionalTablePlant, optionalCard, optionalRareCard, runeChoose } = ERewardTypes;
const { pitaya, violet } = ActionPlant;
const [[hero = 0] = []] = heroPlants;

interface Case {
  day?: number;
  /** Changes the tables so that a reward within the player's reach offers a choice. */
  fill(): void;
  earn?(account: Account): void;
  panel: PanelRecord;
  data?: object;
  button(panel: Node): Node;
  /** What opens the choice, if it isn't the button. */
  opener?(panel: Node): Node;
  popup: PanelRecord;
  /** The choice itself claims the reward. */
  isQuick?: true;
  isClaim?: true;
  path: RequestPath;
}

const pack = (id: number) => serverTables.giftPackConfig.find((row) => row.id === id);
const openPlant = { itemType: optionalCard, itemId: 3, itemNum: 2 };
const { RoadGrowth, ShipmasterTreasure } = ActivityLimitId;

const cases: Record<string, Case> = {
  'a newcomer’s task': {
    fill() {
      rewrite(serverTables, { optionalConfig: [{ id: 7, backGround: 3, optionalRange: [violet, pitaya] }] });
      const reward = { rewardType: chooseOptionalTablePlant, detailRewardType: 7, rewardNum: 2 };
      rewrite(serverTables.newPlayerTaskNewConfig[0], { taskRewardList: [reward] });
    },
    panel: PanelConfigs.newPlayerTaskNew,
    button: (panel) => panel.descendant('_tasks')!.descendant('_btGet')!,
    popup: CommonChosePlantPopup,
    path: 'task/getNewPlayerTaskRewardV2',
  },
  'a newcomer’s stage': {
    fill() {
      const last = { rewardType: optionalRareCard, detailRewardType: PlantCategories.Guo, rewardNum: 2 };
      rewrite(serverTables.newPlayerTaskRewardConfig[0], { strategy: String(hero), finallyRewardList: [last] });
    },
    panel: PanelConfigs.newPlayerTaskNew,
    button: (panel) => panel.descendant('_btLast')!,
    opener: (panel) => panel.descendant('_btWish')!,
    popup: optionalPlant,
    path: 'task/getNewPlayerTaskRewardV2',
  },
  'the trophy road’s guide': {
    fill() {
      const here = serverTables.pveScoreConfig.find(({ levelAward }) => levelAward === 500);
      rewrite(here, { watchReward: `${optionalRareCard}|${PlantCategories.Guo}|2` });
    },
    earn: ({ secrets }) => void (secrets.bought[GoodsId.trophyGuide] = 1),
    panel: PanelConfigs.trophyReward,
    button: (panel) =>
      panel
        .getComponentsInChildren(TrophyRewardItem)
        .flatMap((step) => step.$('_guideRewards')!.children)
        .find(({ activeInTree }) => activeInTree)!
        .descendant('_btAward')!,
    popup: CommonChosePlantPopup,
    isQuick: true,
    path: 'cup/getCupFreeRewardV2',
  },
  'a chest': {
    day: 12,
    fill: () => rewrite(pack(1081), { reward1: [openPlant] }),
    panel: PanelConfigs.timeLimitActivity,
    data: { table: ShipmasterTreasure },
    button: (panel) => panel.descendant('_btBuy')!,
    popup: CommonChosePlantPopup,
    path: 'shop/giftPackBuyV1',
  },
  'the pack of a star': {
    fill: () => rewrite(pack(heroRewards[1]!.packageId), { reward1: [openPlant] }),
    earn: ({ secrets }) => Object.assign(secrets.activities.heroes!.record, { chosen: hero }),
    panel: PanelConfigs.timeLimitActivity,
    data: { table: RoadGrowth },
    button: (panel) => panel.descendant('_btBuy')!,
    opener: (panel) => panel.descendant('_rewards')!.children.find(({ activeInTree }) => activeInTree)!,
    popup: CommonChosePlantPopup,
    path: 'shop/giftPackBuyV1',
  },
  'a star': {
    fill() {
      rewrite(heroRewards[1], { rewardInfoBean: { rewardType: optionalCard, detailRewardType: 3, rewardNum: 2 } });
    },
    earn: ({ secrets }) => Object.assign(secrets.activities.heroes!.record, { chosen: hero }),
    panel: PanelConfigs.timeLimitActivity,
    data: { table: RoadGrowth },
    button: (panel) => panel.descendant('_btGet')!,
    popup: optionalPlant,
    isQuick: true,
    isClaim: true,
    path: 'activityOfUpStar/getHeroesRoadFreeRewardV1',
  },
  'a score': {
    fill() {
      const rune = { rewardType: runeChoose, detailRewardType: 3, rewardNum: 1 };
      rewrite(rechargeTables[2].rechargeTaskRewardConfig[0], { levelReward1: [rune] });
    },
    earn: ({ secrets }) => Object.assign(secrets.activities.recharge!.record, { score: 30 }),
    panel: PanelConfigs.rechargeActivity,
    data: { toggleIndex: ERechargeActivityType.task },
    button: (panel) => panel.descendant('_btFree')!,
    popup: ChoseRunePopup,
    isQuick: true,
    path: 'activity/getTaskScoreRewardV1',
  },
};

test.each(Object.entries(cases))(
  'the reward that %s leaves open is chosen once, and given once',
  async (_name, row) => {
    row.fill();
    headless();
    let ahead = 0;
    const game = gameServer(() => services.wall.now() + ahead);
    ahead = (row.day ?? 0) * DAY;
    const data = game.own((account) => {
      account.userCardMap[hero] = JSON.stringify(newPlant(hero));
      Object.assign(account, { userCupNum: 500, userMaxCupNum: 500 });
      row.earn?.(account);
    });
    const save = { ...regular, roundAllNum: 9, newPlayerTaskDataNew: { genreId: 1, taskId: 2, completeNum: 0 } };
    const { isOpen, open, panelOf, run, server, tap } = await panelWorld({ save, server: data });
    vq_common.servertime.setServertime(services.wall.now() + ahead);
    server.game = game.answer;
    vi.spyOn(vq_common.config, 'openLimitActivity').mockReturnValue(true);
    vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
    const { plantAscendHelp, RechargeTask, shipmasterTreasure } = PanelConfigs;
    for (const panel of [plantAscendHelp, RechargeTask, shipmasterTreasure, row.popup, commonGotTips] as PanelRecord[])
      await gg.panelRouter.loadAsync(panel);
    const panel = await open(row.panel, row.data);
    await run(1);

    const press = async (button: Node) => {
      tap(button);
      await run(1);
    };
    await press((row.opener ?? row.button)(panel));
    const popup = panelOf(row.popup);
    const second = popup.descendant('plants')!.need('view/content').children[1]!;
    const { value } = second.data as { value: number };
    tap(second);
    expect(server.to(row.path)).toEqual([]);
    server.spoil(row.path, 'lose');
    await press(popup.descendant(row.isClaim ? '_btGet' : '_btConfirm')!);
    if (!row.isQuick) await press(row.button(panel));
    await run(20);
    expect([server.to(row.path).length, isOpen(commonGotTips)]).toEqual([2, true]);
    gg.panelRouter.hide({ panel: commonGotTips });
    await run(1);
    await press(row.button(panel));
    await run(5);
    let owned: unknown;
    game.own(({ secrets, userCardMap }) => {
      owned = row.popup === ChoseRunePopup ? secrets.runes.map(({ id }) => id) : JSON.parse(userCardMap[value] ?? '{}');
    });
    if (row.popup === ChoseRunePopup) expect(owned).toEqual([value]);
    else {
      const two = { ...newPlant(value), excessCardsNum: 1 };
      expect([owned, gg.userMgr.getMyPlant(value)]).toEqual([two, two]);
    }
  },
);
