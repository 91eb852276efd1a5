import { owners } from './owners';

export type Upper = { readonly [Name in keyof typeof owners]: InstanceType<(typeof owners)[Name]> };

/** What lower code asks of the code above it. Parts that aren't plugged in yet give empty answers. */
export const upper = {} as Upper;

/** Puts the empty answers back, so that every start of the game begins with nothing plugged in. */
export function unplugAll(): void {
  for (const [name, Owner] of Object.entries(owners)) Object.assign(upper, { [name]: new Owner() });
}
unplugAll();

/** Plugs the real objects in, as in `plug({ cultivate: CultivateMgr.Inst })`. */
export function plug(real: Partial<Upper>): void {
  Object.assign(upper, real);
}
