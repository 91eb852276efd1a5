import { type Node, VirtualList } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import type { GuideNew } from '../GuideNew';
import { ends } from './battle';
import { draws, firstDraw } from './lobby';
import { at } from './places';
import { onlyIf, opens, type Steps, strong } from './Steps';

const inCentre = (name: string): Node | null =>
  gg.panelRouter.getPanel(PanelConfigs.welfareCenter)?.descendant(name) ?? null;

/** Victories that bring the ticket, in one run or in several. */
const VICTORIES = 10;

/** How many of them are still missing. */
const victoriesLeft = (): number => VICTORIES - WelfareCenterMgr.Inst.getTenWinProgress();
const isTicketAhead = (): boolean => victoriesLeft() > 0;

/** Tells the player what the first ten victories bring, unless they have won as many by now. */
export const wayOfVictories: Steps = {
  0: opens(PanelConfigs.welfareCenter),
  1: onlyIf(isTicketAhead, (guide) => {
    const reward = inCentre('_steps')?.getComponent(VirtualList)?.rowAt(0)?.descendant('_reward')?.children[0];
    const text = `再获得${victoriesLeft()}次胜利，即可领取${strong('十抽召唤券')}`;
    guide.showMaskGuide({ text, at: at(reward), wait: 'prompt' });
  }),
  2: onlyIf(isTicketAhead, (guide) => guide.showMaskGuide({ at: at(inCentre('_btGoto')), finger: true })),
  3: ends(GUIDETYPE.WINGETLOTTERYTICKACTIVE),
};

const SINGLE_DRAWS = 200;

/** Leads to the ticket that ten victories have brought, and shows what it is good for. */
const ticketDraw: Steps = {
  0: wayOfVictories[0]!,
  1: (guide) => {
    if (!gg.panelRouter.isShow({ panel: PanelConfigs.welfareCenter })) {
      guide.jumpGuide();
      return;
    }
    const reward = inCentre('_steps')?.getComponent(VirtualList)?.rowAt(0)?.descendant('_btGet');
    // It may have been taken already, or be still to come.
    if (reward?.getComponent(PriceButton)?.offer === 'claim' && reward.active)
      guide.showMaskGuide({ at: at(reward), finger: true });
    else guide.showNextGuide();
  },
  2: (guide) => {
    const text = '我们可以在神树召唤中获得新的精灵，点击去看看';
    guide.showMaskGuide({ text, at: at(inCentre('_btDraw')), finger: true });
  },
  3: (guide) => draws(guide, gg.userMgr.getServerData().diamonds >= SINGLE_DRAWS ? '_btDraw#1|1' : '_btDraw#1|10'),
  4: firstDraw[3]!,
  5: firstDraw[4]!,
  6: firstDraw[5]!,
  7: ends(GUIDETYPE.LOTTERYCARD),
};

function hasTicket(): boolean {
  const raffle = WelfareCenterMgr.Inst;
  const hasWon = !isTicketAhead() || gg.userMgr.tenWin_teamArr.length > 0;
  return hasWon && raffle.getWinRewardExist();
}

/** Players who have won ten times come to the tree by way of their ticket, others straight from the lobby. */
export const eitherDraw: Steps = Object.fromEntries(
  Object.keys(ticketDraw)
    .map(Number)
    .map((step) => [
      step,
      (guide: GuideNew) => {
        const show = (hasTicket() ? ticketDraw : firstDraw)[step];
        if (show) show(guide);
        else guide.onBtnHide();
      },
    ]),
);
