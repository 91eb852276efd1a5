import { cardConfig } from '#content/battle/plantSheets';
import { expConfig } from '#content/rewards/exp';
import { sheets } from '#content/sheets';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { newPlant } from '#src/player/record/ServerRecord';
import { MaxStar } from '#src/tables/rows/levels';
import type { Account } from '../accounts/Account';
import { newAccount } from '../accounts/newAccount';
import { keepPlant, ownPlant, owns } from '../accounts/plants';
import { raffleOf } from '../accounts/raffle';
import { grant } from '../accounts/rewards';
import { newTower } from '../accounts/tower';
import { recordOf } from '../activities/index';
import { standingOf } from '../standings/Standing';
import { impossible } from './Refusal';
import type { Requests } from './Requests';

/** Items that testers can add, by the type that their tools send. Types up to `LAST_ITEM` are item ids themselves. */
const items: Readonly<Record<number, EAwardType>> = {
  15: EAwardType.PASSEXP,
  16: EAwardType.VIT,
  18: EAwardType.PLAYEXP,
  19: EAwardType.ADFREE,
  23: EAwardType.PVPLEVEL,
  25: EAwardType.pvpGold,
  26: EAwardType.Lottery,
  29: EAwardType.DiamondOneDrawTicket,
  30: EAwardType.DiamondTenDrawTicket,
};
const LAST_ITEM = 11;

const others: Readonly<Record<number, (account: Account, num: number, detail: number) => void>> = {
  12: (account, num, plant) => grant(account, [{ itemType: ERewardTypes.card, itemId: plant, itemNum: num }]),
  13: (account, num, skin) => grant(account, [{ itemType: ERewardTypes.skin, itemId: skin, itemNum: num }]),
  14: ({ secrets }, num) => {
    secrets.passes.adventure!.level += num;
  },
  17: (account, num) => {
    const userRating = Math.min(account.userExpInfo.userRating + num, expConfig.at(-1)!.id);
    const needExp = expConfig.find(({ id }) => id === userRating)?.needExp ?? 0;
    account.userExpInfo = { userRating, userExp: 0, needExp };
  },
  20: (account, num) => {
    account.userCupNum += num;
    account.userMaxCupNum = Math.max(account.userMaxCupNum, account.userCupNum);
  },
  21: (account, num, plant) => {
    const { id } = ownPlant(account, plant);
    account.cardProficientMap[id] = Number(account.cardProficientMap[id] ?? 0) + num;
  },
  22: (account, _num, plant) => keepPlant(account, newPlant(plant, MaxStar)),
  24: (account, num) => {
    const standing = standingOf({ account }, 'rooms');
    standing.score = Math.max(0, standing.score + num);
    standing.best = Math.max(standing.best, standing.score);
  },
  // Points of an activity can only be added while it runs.
  27: (account, num) => {
    recordOf(account, 'recharge').score += num;
  },
  28: (account, num) => {
    recordOf(account, 'newYear').bags += num;
  },
  31: (account, num) => {
    raffleOf(account).wins += num;
  },
  32: (account, num) => {
    recordOf(account, 'heroes').crystals += num;
  },
};

/** Requests of the testers' tools. The server lets only testers send them. */
export const gm: Requests = {
  'gm/addUserInfo': ({ account }, { type, addNum, detailType = 0 }) => {
    const item = type <= LAST_ITEM ? (type as EAwardType) : items[type];
    if (!Number.isInteger(addNum) || type < 1) impossible();
    if (item) grant(account, [{ itemType: ERewardTypes.props, itemId: item, itemNum: addNum }]);
    else if (others[type]) others[type](account, addNum, detailType);
    else impossible();
    return {};
  },

  'gm/clearUserData': ({ account, now }) => {
    const { sessionKey } = account.secrets;
    const fresh = newAccount(now);
    Object.assign(account, fresh, { secrets: { ...fresh.secrets, sessionKey } });
    return {};
  },

  'gm/clearTowerData': ({ account: { secrets } }) => {
    secrets.tower = newTower(secrets.tower.season, secrets.tower.last);
    return {};
  },

  'gm/addUserAllCard': ({ account }) => {
    for (const { id } of cardConfig)
      if (id > 0 && !owns(account, id)) grant(account, [{ itemType: ERewardTypes.card, itemId: id, itemNum: 1 }]);
    return {};
  },

  'gm/addUserAllTalent': ({ account }) => {
    account.pvpTalentIds = sheets.Talent_Talent.map(({ id }) => String(id));
    return {};
  },
};
