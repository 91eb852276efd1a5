import type { BookGoods } from '#src/features/shop/buying/bookGoods';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import type { PassHome, PassPrizes, PassSource, PassTrack } from '../seasons/pass/PassMode';

/** The pass of a mode that is one book of rewards: it is bought once, and its levels are earned bit by bit. */
export interface BookMode extends PassSource, BookGoods {
  /** The word behind the price on the button that sells it; 进阶 when absent. */
  readonly offer?: string;
  /** What the button says once the book is bought; without it, there is no button any more. */
  readonly bought?: string;
  /** The season's phase, from 1, where the book has a title and a sign for each. */
  readonly phase?: number;
  /** Stands on the bar once the last level is reached. */
  readonly full: string;
  /** Told when the book ends; the next one begins at once. */
  readonly ended?: string;
  /** Whether no reward stands out, and those that are still ahead aren't darkened. */
  readonly isPlain?: true;
  /** The player has tried to buy the book. */
  sold?(isBought: boolean, refusal?: ServerReply): void;
}

interface BookRequests {
  /** Each resolves to null when the server doesn't answer or refuses. */
  ask(): Promise<PassHome | null>;
  choose(isPaid: boolean, step: number, plantId: number): Promise<object | null>;
  claim(): Promise<PassPrizes | null>;
}

/** The replies of books tell only what is new, so the book is asked for after each change. */
export function bookRequests({ ask, choose, claim }: BookRequests): Pick<PassSource, 'ask' | 'choose' | 'claim'> {
  const tracks = async (): Promise<PassTrack[]> => {
    const home = await ask();
    return home ? [home.free, home.paid] : [];
  };
  return {
    ask,
    choose: async (isPaid, step, plantId) => ((await choose(isPaid, step, plantId)) ? tracks() : null),
    claim: async () => {
      const reply = await claim();
      if (!reply) return null;
      const claimed = await tracks();
      // Another device may have taken everything.
      if (reply.rewards.length === 0) gg.tzUtils.showToast('已全部领取');
      return { ...reply, claimed };
    },
  };
}
