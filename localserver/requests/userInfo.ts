import { randomInt } from 'node:crypto';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { dayFacts } from '../accounts/dayFacts';
import { ageOf, mayPlay } from '../accounts/playTime';
import { changeProfile, mayBeShown } from '../accounts/profile';
import { hasRaffleReward } from '../accounts/raffle';
import { hasFreeGold } from '../accounts/randomShop';
import { rankedFacts } from '../accounts/rankedFacts';
import { hasRoadReward } from '../accounts/road';
import { canSign } from '../accounts/signIn';
import { hasDayGift, hasTaskReward } from '../accounts/tower';
import { isRed } from '../activities/index';
import { dayAt } from '../calendar';
import { showLooks } from '../ladders/index';
import { renew } from '../market/market';
import { refundsOf } from '../market/Renting';
import { hasPassReward } from '../standings/passes';
import { dueLevels } from './levelPackage';
import { type Requests, reads } from './Requests';

function shuffled(text: string): string {
  const left = [...text];
  return [...text].map(() => left.splice(randomInt(left.length), 1)[0]).join('');
}

/**
 * The scrambler needs at least 33 different characters, none of them lower-case. With the letters in front, ordinary
 * text comes out half as long.
 */
const newSessionKey = () => shuffled('ABCDEFGHIJKLMNOPQRSTUVWXYZ') + shuffled('0123456789!#$%()*+,-.:;=?@');

export const userInfo: Requests = {
  'userInfo/login': (call, { nickName, avatar }) => {
    const isFirstLogin = call.register();
    const { account, now } = call;
    if (isFirstLogin) changeProfile(account, nickName || `玩家${call.store.countPlayers() + 1}`, '');
    account.avatar = [account.avatar, avatar].find(mayBeShown) ?? '';
    account.secrets.sessionKey = newSessionKey();
    renew(call);
    // The player's search ended with the page that asked; a room that it still found would begin without the player.
    call.store.rooms.searches.ranked.cancel(call.player);
    const { secrets, ...record } = account;
    // the client takes a last login at the time of registration for the first day
    if (!TimeUtils.IsSameDay(now, account.registerTime)) account.lastLoginTime = now;
    const { boxes: unopenedBoxes, sessionKey: sk } = secrets;
    const clock = { nowTime: now, timezoneOffset: new Date(now).getTimezoneOffset() };
    const data = { ...record, ...rankedFacts(call), ...clock, unopenedBoxes, sk, userAge: ageOf(call) };
    return { canPlayGame: mayPlay(call), isFirstLogin, data };
  },

  // Asked every few seconds, and before anything else that the client asks, so the record isn't parsed for it.
  'userInfo/getSessionKey': reads((call, { session_key }) => {
    // On the socket, a page is silent while it keeps hearing from the server. A page that another device has replaced asks
    // here, too, but the player has left it.
    if (!session_key || session_key === call.sessionKey) call.store.rooms.heard(call.player, call.now);
    return {
      session_key: call.sessionKey || call.account.secrets.sessionKey,
      canPlayGame: mayPlay(call),
      day: dayAt(call.now).begin,
      timezoneOffset: new Date(call.now).getTimezoneOffset(),
      refunded: refundsOf(call),
    };
  }),

  'userInfo/getDayFactsV1': reads((call) => ({ data: dayFacts(call) })),

  'userInfo/modifyV1': (call, { nickName, avatar }) => {
    changeProfile(call.account, nickName, avatar);
    showLooks(call);
    return {};
  },

  // Nobody here has a second account that could be the primary one.
  'userInfo/getOpenIdV1': reads(() => ({})),
  'userInfo/getUserAccountV1': reads(() => ({})),

  'userInfo/getServerConfig': reads(() => ({
    serverNameConfig: [{ serverName: '本地服务器', realName: 201, show: 1, markers: 0 }],
  })),

  'userInfo/getRedPointDataV1': reads(({ account, now }) => {
    const { free, paid } = dueLevels(account);
    return {
      data: {
        bossBookRewardsNotReceived: hasPassReward(account, 'bosses'),
        cupFreeRewardsNotReceived: hasRoadReward(account),
        fiveDayContinuousRechargeRedPointState: isRed(account, 'fiveDays'),
        flRaffleTicketActivityRedPointState: hasRaffleReward(account),
        levelPackageRewardsNotReceived: free.length + paid.length > 0,
        meleeBookRewardsNotReceived: hasPassReward(account, 'adventure'),
        pvpGamePassRewardsNotReceived: hasPassReward(account, 'rooms'),
        randomShopFreeGoodsState: hasFreeGold(account.secrets.randomShop),
        sevenDayActivityRedPointState: isRed(account, 'week'),
        signInRedPointState: canSign(account),
        soloGamePassRewardsNotReceived: hasPassReward(account, 'arena'),
        towerDayFreeNotReceived: hasDayGift(account, now),
        towerPassRewardsNotReceived: hasPassReward(account, 'tower'),
        towerPassTaskRewardsNotReceived: hasTaskReward(account),
        userHaveRemainingDrawNum: isRed(account, 'slots'),
        xsHeroesRoadRedPointState: isRed(account, 'heroes'),
      },
    };
  }),
};
