import type { GameMgr } from '#src/battle/run/GameMgr';
import { gg } from '#src/framework/gg';
import type { UserMgr } from '#src/player/UserMgr';
import { plug, type Upper } from '#src/upper/index';
import { owners } from '#src/upper/owners';

export type Answers = { [Name in keyof Upper]?: Partial<Upper[Name]> } & {
  gameMgr?: Partial<GameMgr>;
  userMgr?: Partial<UserMgr>;
};

/**
 * Plugs in owners that give these answers; all their others stay empty. The run hub and the player's record keep their
 * own, where they have been built.
 */
export function answer({ gameMgr = {}, userMgr = {}, ...answers }: Answers): void {
  gg.gameMgr = answering(gg.gameMgr, gameMgr);
  gg.userMgr = answering(gg.userMgr, userMgr);
  for (const [name, members] of Object.entries(answers)) {
    plug({ [name]: Object.assign(new owners[name as keyof Upper](), members) });
  }
}

/** Gives the owner these members. They are defined anew, since some have no setter. */
function answering<T extends object>(owner: T | undefined, members: Partial<T>): T {
  return Object.defineProperties(
    owner ?? ({} as T),
    Object.getOwnPropertyDescriptors(members) as PropertyDescriptorMap,
  );
}
