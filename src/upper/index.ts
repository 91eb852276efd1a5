import { owners } from './owners';

export type Upper = { readonly [Name in keyof typeof owners]: InstanceType<(typeof owners)[Name]> };

/** What lower code asks of the code above it. Who isn't plugged in yet gives empty answers. */
export const upper = {} as Upper;

/** Every start of the game begins with nobody plugged in. */
export function unplugAll(): void {
  for (const [name, Owner] of Object.entries(owners)) Object.assign(upper, { [name]: new Owner() });
}
unplugAll();

/** Puts the real ones in, as in `plug({ cultivate: CultivateMgr.Inst })`. */
export function plug(real: Partial<Upper>): void {
  Object.assign(upper, real);
}
