import { instantiate, type Node, tween } from '#engine';
import { isNewToPass, isPassExperience } from '#src/battle/run/passExperience';
import { ProStuck, SHORT_RUNS } from '#src/enums/run';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { group } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { From } from '#src/ui/popups/ways/menus';

const CELL = 124;
/** Pixels that a reward drops down to its place. */
const DROP = 40;
/** Seconds between one reward and the next. */
export const REWARD_SECONDS = 0.16;

/** Leaves out experience for the pass: newcomers get it, too, but aren't told of it yet, and each day has a limit. */
export async function withoutPassExperience(rewards: readonly ServerReward[]): Promise<readonly ServerReward[]> {
  const at = rewards.findIndex(isPassExperience);
  if (at < 0) return rewards;
  const isNew = isNewToPass(gg.userMgr.getAllRoundNum());
  const hasBook = gg.gameMgr.checkProUnlock(ProStuck.LuanDouBook).unLock;
  const isOver = isNew || (hasBook && (await LuanDouBookRequest.getInstance().isExpLimit(false)));
  return isOver ? rewards.toSpliced(at, 1) : rewards;
}

/** Shows rewards side by side, smaller if there are many. With `delay` (seconds) they come in one by one after it. */
export function fillRow(row: Node, rewards: readonly ServerReward[], usual: number, delay?: number): void {
  const scale = Math.min(usual, row.width / (CELL * Math.max(1, rewards.length)));
  for (const [i, reward] of rewards.entries()) {
    const corner = { at: [60 * scale - 25, 46 * scale], zIndex: 1, color: color.green } as const;
    const at = [(i - (rewards.length - 1) / 2) * CELL * scale, 0] as const;
    // The reward cell shows itself once its picture has come, so the node around it is hidden and moved instead.
    const parent = instantiate(group('place', { at }, reward.isExtra ? [badge('extra', '额外', corner)] : []));
    row.addChild(parent);
    const cell = { ...rewardCell(reward), isPlantShowNum: reward.rewardNum > 1 };
    void gg.gameMgr.initRewadItem({ ...cell, parent, scale, from: From.gameResult });
    if (delay === undefined) continue;
    Object.assign(parent, { opacity: 0, y: DROP });
    tween(parent)
      .delay(delay + i * REWARD_SECONDS)
      .call(() => gg.audioMgr?.playEffect('game/getPlantEff'))
      .to(0.3, { opacity: 255, y: 0 }, 'backOut')
      .start();
  }
}

/** Tells what the next runs unlock. */
export function unlockHint(): string {
  const runs = gg.userMgr.getAllRoundNum();
  const bold = (when: string, what: string): string =>
    `<b>${when}解锁<outline color=#fff3cf width=3><color=#C5831F>${what}</color></outline></b>`;
  if (runs <= SHORT_RUNS) return bold(runs === SHORT_RUNS ? '下局' : `${SHORT_RUNS - runs}局后`, '10胜模式');
  const { unLock, unLockNum } = gg.gameMgr.checkProUnlock(ProStuck.SecretTreasure);
  if (unLock) return '';
  const left = unLockNum - runs - 1;
  return bold(left === 0 ? '下一局' : `${left}局后`, '宝藏秘境');
}
