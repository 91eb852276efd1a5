import { type Node, toLocal, toWorld, tween, wait } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { changeRewardType, rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { playerKey } from '#src/framework/storage/playerKey';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { RewardBubble } from '#src/ui/cells/RewardBubble';
import { GuideNavigation } from './GuideNavigation';
import type { OnShown } from './PanelOpener';

/** Plants that are offered once, after so many finished runs. */
const starterPacks = [
  { plant: ActionPlant.juzi, runs: 1, reports: [ReportDef.newUserReport68, ReportDef.newUserReport69] },
  { plant: ActionPlant.mht, runs: 2, reports: [] },
];
/** Stored for a plant that is due, in place of the time at which the player saw the offer. */
const OWED = 'owed';

const BUBBLE_HEIGHT = 20;
/** The longest wait for the end of a screen recording; devices need less. */
const FILM_MS = 3000;

/** Opens the popups that many features share. */
export abstract class PopupNavigation extends GuideNavigation {
  /**
   * Opens the popup that shows new rewards, and credits them when it does. With nothing to show it stays closed, and
   * what waits for its end happens at once.
   */
  getRewardWin(rewards: readonly ServerReward[], source: string, onShown?: OnShown, onClosed?: () => void): void {
    if (changeRewardType(rewards).length > 0) {
      const data = { data: rewards, source, isNewData: true as const };
      this.showResViewWindow(PanelConfigs.commonGotTips, onShown, data, true, onClosed);
      return;
    }
    onClosed?.();
    gg.eventManager.emit('CloseCommonGotTips');
  }

  showCommonItemInfoWindow(data: (typeof PanelConfigs.commonItemInfo)['takes'], onShown?: OnShown): void {
    this.showResViewWindow(PanelConfigs.commonItemInfo, onShown, data);
  }

  /**
   * Tells what the touched thing holds: several rewards in the bubble, which a second tap closes, a single one in its own
   * window. `onDone` gets the description for the reports and the bubble's cells.
   */
  async showItemInfo(
    { node }: { node: Node | null },
    rewards: readonly ServerReward[],
    bubble: Node,
    forceBubble = false,
    onDone?: (description: string, items: Node[]) => void,
    notClickable = false,
  ): Promise<void> {
    const shown = bubble.needComponent(RewardBubble);
    const isSecondTap = bubble.active && shown.holder === node;
    bubble.active = false;
    shown.holder = node;
    if (isSecondTap) return;
    if (rewards.length > 1 || forceBubble) {
      const made = await Promise.all(
        rewards.map((reward) =>
          gg.gameMgr.initRewadItem({
            ...rewardCell(reward),
            isPlantShowNum: reward.rewardNum > 1,
            isClick: !notClickable,
          }),
        ),
      );
      const items = made.filter((item) => item !== null);
      if (bubble.isValid && node?.isValid) showBubble(bubble, node, items);
      onDone?.(rewards.map((reward) => `${reward.detailRewardType}_${reward.rewardNum},`).join(''), items);
      return;
    }
    const reward = rewards[0];
    if (!reward) return;
    const id = reward.detailRewardType;
    if (reward.rewardType === ERewardTypes.card)
      this.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: id });
    else this.showCommonItemInfoWindow({ showData: { type: 1, id } });
    onDone?.(`${id}_1`, []);
  }

  /** Notes which starter plant is due: players who go straight on to the next run are offered it after that. */
  oweStarterPack(): void {
    for (const { plant, runs } of starterPacks) if (isDue(plant, runs)) gg.storage.setItem(packKey(plant), OWED);
  }

  /** Offers a starter plant when it is time for one; otherwise `done` runs. */
  authPopFormOver(done?: () => void): void {
    const pack = starterPacks.find(({ plant, runs }) => isDue(plant, runs));
    if (!pack) {
      done?.();
      return;
    }
    const key = packKey(pack.plant);
    const shown = (error?: Error): void => {
      // Only an offer that was seen counts, since none comes twice and one of the plants is free. One that can't be loaded
      // isn't tried again after later runs: it would keep the lessons away.
      if (error) gg.storage.removeItem(key);
      else gg.storage.setItem(key, String(vq_common.servertime.now));
    };
    // An open offer keeps players from entering a battle, unless it came behind the page that leads there.
    const closed = (): void => {
      if (gg.panelRouter.isShow({ panel: gg.gameMgr.getModeGameView() })) gg.storage.setItem(key, OWED);
    };
    this.showResViewWindow(PanelConfigs.OnePricePack, shown, { plantID: pack.plant }, true, closed);
    for (const id of pack.reports) gg.userMgr.newUserReport(id, platform.version);
  }

  /**
   * Ends the screen recording and offers to share it; resolves with its length when the player has shared or dropped
   * it.
   */
  async showShareRecord(): Promise<number> {
    const device = vq_common.platform;
    // The recording's length is known only once it has ended.
    if (device.isRecording)
      await Promise.race([new Promise<void>((ended) => device.stopRecordVideo(ended)), wait(FILM_MS)]);
    const duration = device.recordVideoDuration;
    if (duration <= 0) return duration;
    return new Promise((resolve) => {
      const end = (): void => resolve(duration);
      const drop = (): void => {
        end();
        device.abortRecord();
      };
      const data = {
        isShowShare: true,
        text: {
          content: '录屏已完成，是否分享该录屏?\n<size=30>（分享最长60秒）</size>',
          leftStr: '分享录屏',
          rightStr: '放弃',
        },
        fn: () => device.shareRecordVideo({ title: 'Sorvane', desc: '今日视频分享', success: end, fail: end }),
        fnNo: drop,
        fnClose: drop,
      };
      this.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && end(), data);
    });
  }

  /** While the servers are closed, shows why and ends the game after that. Answers whether they are closed. */
  showStopServerTipWin(): boolean {
    const { config } = vq_common;
    if (!config.___UMSConfig || !config.getUms_StopServer()) return false;
    if (gg.panelRouter.isShow({ panel: PanelConfigs.nomalTipWIndow })) return true;
    this.showResViewWindow(PanelConfigs.gongGao, null, { isGongGao: false }, true, () => vq_common.platform.exit());
    return true;
  }

  openProtocolPanel(showIndex = 0, onClosed?: () => void): void {
    this.showResViewWindow(PanelConfigs.ProtocolPanel, null, { showIndex }, true, onClosed);
  }

  onshowDebugPanel(): void {}
}

/** Where it is stored that the player was offered the plant. */
const packKey = (plant: number): string => playerKey(`AUTOPOPXINSHOU${plant}_`);

function isDue(plant: number, runs: number): boolean {
  const seen = gg.storage.getItem(packKey(plant));
  return (
    vq_common.config.getUms_PayOpen() &&
    (seen === OWED || (!seen && gg.userMgr.getAllRoundNum() === runs)) &&
    !gg.gameMgr.isPlaying(GAMEMODE.nomal).playing &&
    !gg.userMgr.getOwnPlant(plant)
  );
}

/** Shows the bubble with the items above the touched node. */
function showBubble(bubble: Node, touched: Node, items: readonly Node[]): void {
  const list = bubble.need('showBg');
  for (const old of [...list.children]) old.destroy();
  for (const item of items) list.addChild(item);
  const place = bubble.parent ? toLocal(bubble.parent, toWorld(touched)) : touched.position;
  bubble.setPosition(place.x, place.y + BUBBLE_HEIGHT);
  bubble.active = true;
  bubble.scale = 0;
  tween(bubble).to(0.2, { scale: 1 }).start();
}
