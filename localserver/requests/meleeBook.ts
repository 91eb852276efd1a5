import { BOOK_DAY, meleeBookConfig } from '#content/shop/meleeBook';
import { seasonAt } from '../calendar';
import { chooseForPass, chosenOn, claimedOn, claimPass, passOf } from '../standings/passes';
import { type Requests, reads } from './Requests';

const BOOK = 'adventure';
const PAID = 1;

/** The pass book of adventures. */
export const meleeBook: Requests = {
  'meleeBook/getConfigV1': reads(() => ({ ...meleeBookConfig, buyLevelConfig: [] })),

  'meleeBook/homepageV1': reads(({ account, now }) => {
    const { free, level, paid, pay, points, today } = passOf(account, BOOK);
    return {
      level,
      payState: paid,
      magicCrystalNum: points,
      dailyMagicCrystalNum: today,
      dailyMagicCrystalMaxNum: BOOK_DAY,
      loopPhase: Math.max(1, account.secrets.contest.phase),
      resetTime: seasonAt(now).end,
      receivedFreeLevelMap: claimedOn(free),
      receivedPayLevelMap: claimedOn(pay),
      meleeBookFreeChooseCardMap: chosenOn(free),
      meleeBookPayChooseCardMap: chosenOn(pay),
    };
  }),

  'meleeBook/chooseCardV1': ({ account }, { cardId, id, payState }) => {
    chooseForPass(account, BOOK, payState === PAID, id, cardId);
    return {};
  },

  'meleeBook/getRewardsV1': ({ account }) => ({ rewards: claimPass(account, BOOK) }),
};
