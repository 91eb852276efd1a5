import { plainWorld } from '#src/battle/core/plainWorld';
import { computeFight } from '#src/battle/core/record/computeFight';
import { rowNow } from '#src/battle/run/rowNow';
import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import { gg } from '#src/framework/gg';
import type { RoomFight } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';

/** "id,shell,level,health,attack,…": the numbers after the level are bonuses, which are 0 for a new plant. */
function readUnit(text: string): GivenServerUnit {
  const [id = 0, shell, star, buffHp, buffAtt, tempBuffHp, tempBuffAtt, eatSelfNum, eatLSJNum] = text
    .split(',')
    .map(Number);
  const bonuses = { buffHp, buffAtt, tempBuffHp, tempBuffAtt, eatSelfNum, eatLSJNum };
  return { id, haveShell: shell === 1, star: star || 1, ...bonuses };
}

/** Computes a fight of the player's current row against `row`, in the form in which ranked rooms send it. */
export function fightAgainst(row: string): RoomFight {
  const world = plainWorld(gg.gameMgr.battle.world);
  const record = computeFight(world, rowNow().battleRoundList, row.split('|').map(readUnit));
  return { ...record, leftPlayer: vq_common.mpsdk.openid ?? '' };
}
