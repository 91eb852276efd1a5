import { EAwardType } from '#src/enums/EAwardType';
import { type StaminaWay, staminaWays } from '#src/player/record/ServerRecord';
import { payAhead } from '../accounts/entries';
import { spend } from '../accounts/holdings';
import type { Call } from './Call';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

function buy({ account, now }: Call, way: StaminaWay) {
  const { physicalStrengthData: stamina } = account;
  const bought = stamina.physicalStrengthBuyDailyNum;
  const key = staminaWays[way];
  const [most, points] =
    way === 'video'
      ? [stamina.physicalStrengthAdBuyDailyMaxNum, stamina.physicalStrengthAdRecoveryNum]
      : [stamina.physicalStrengthDiamondsBuyDailyMaxNum, stamina.physicalStrengthDiamondsRecoveryNum];
  // A video that was watched brings its stamina in any case: the last points may have come back meanwhile.
  if (way === 'diamonds' && stamina.userPhysicalStrength >= stamina.maxPhysicalStrength)
    throw new Refusal(REFUSED, '体力已满');
  if (Number(bought[key] ?? 0) >= most) throw new Refusal(REFUSED, '今日次数已用完');
  if (way === 'diamonds') spend(account, EAwardType.JEWEL, stamina.physicalStrengthDiamondsBuySpendNum);
  bought[key] = Number(bought[key] ?? 0) + 1;
  stamina.userPhysicalStrength += points;
  return {
    userPhysicalStrength: stamina.userPhysicalStrength,
    // with nothing left to recover, the next period can begin now at the earliest
    physicalStrengthLastRecoveryTime:
      stamina.userPhysicalStrength < stamina.maxPhysicalStrength ? stamina.physicalStrengthLastRecoveryTime : now,
  };
}

export const physicalStrength: Requests = {
  'physicalStrength/spendPhysicalStrengthV1': (call, { spendNum }) => {
    payAhead(call, spendNum);
    return {};
  },

  'physicalStrength/adBuyPhysicalStrengthV1': (call) => buy(call, 'video'),

  'physicalStrength/diamondsBuyPhysicalStrengthV1': (call) => buy(call, 'diamonds'),
};
