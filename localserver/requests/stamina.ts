import { EAwardType } from '#src/framework/names/EAwardType';
import type { ServerReply } from '#src/network/messages/http';
import { less, spend } from '../accounts/holdings';
import type { Answer, Call, Requests } from './Call';
import type { SpendRequest } from './items';
import { Refusal, ResultCode } from './Refusal';

interface StaminaReply extends ServerReply {
  userPhysicalStrength: number;
  physicalStrengthLastRecoveryTime: number;
}

type Way = 'video' | 'diamonds';

function buy({ account, now }: Call, way: Way): Answer<StaminaReply> {
  const { physicalStrengthData: stamina } = account;
  const bought = stamina.physicalStrengthBuyDailyNum;
  const [key, most, points] =
    way === 'video'
      ? [1, stamina.physicalStrengthAdBuyDailyMaxNum, stamina.physicalStrengthAdRecoveryNum]
      : [2, stamina.physicalStrengthDiamondsBuyDailyMaxNum, stamina.physicalStrengthDiamondsRecoveryNum];
  if (stamina.userPhysicalStrength >= stamina.maxPhysicalStrength) throw new Refusal(ResultCode.REFUSED, '体力已满');
  if ((bought[key] ?? 0) >= most) throw new Refusal(ResultCode.REFUSED, '今日次数已用完');
  if (way === 'diamonds') spend(account, EAwardType.JEWEL, stamina.physicalStrengthDiamondsBuySpendNum);
  bought[key] = (bought[key] ?? 0) + 1;
  stamina.userPhysicalStrength += points;
  return {
    userPhysicalStrength: stamina.userPhysicalStrength,
    // with nothing left to recover, the next period can begin now at the earliest
    physicalStrengthLastRecoveryTime:
      stamina.userPhysicalStrength < stamina.maxPhysicalStrength ? stamina.physicalStrengthLastRecoveryTime : now,
  };
}

export const stamina: Requests = {
  'physicalStrength/spendPhysicalStrengthV1': ({ account: { physicalStrengthData: held } }, body: SpendRequest) => {
    held.userPhysicalStrength = less(held.userPhysicalStrength, body.spendNum, '体力不足');
    return {};
  },
  'physicalStrength/adBuyPhysicalStrengthV1': (call) => buy(call, 'video'),
  'physicalStrength/diamondsBuyPhysicalStrengthV1': (call) => buy(call, 'diamonds'),
};
