import type { ServerReply } from '#src/network/messages/http';
import type { PassHome, PassPrizes, PassSource, PassTrack } from '../seasons/pass/PassMode';

/** The pass of a mode that is one book of rewards: it is bought once, and its levels are earned bit by bit. */
export interface BookMode extends PassSource {
  /** Id of the goods that sell the book now. */
  readonly goods: number;
  /** The word behind the price on the button that sells it; 进阶 when absent. */
  readonly offer?: string;
  /** The price without a coupon, when the player has one. */
  readonly fullPrice?: number;
  /** The season's phase, from 1, where the book has a title and a sign for each. */
  readonly phase?: number;
  /** For reports: the player has tried to buy it. */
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
      return reply && { ...reply, claimed: await tracks() };
    },
  };
}
