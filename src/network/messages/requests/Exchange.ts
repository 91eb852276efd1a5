/** One request: what its body holds beside the player, and what a good reply holds beside `error`. */
export interface Exchange<Body extends object = object, Reply extends object = object> {
  body: Body;
  reply: Reply;
}

/** By id: a mark or another id. */
export type TextById = Readonly<Record<string, string>>;
/** By id. */
export type CountById = Readonly<Record<string, number>>;
/** By id; the server writes some of them as texts. */
export type StateById = Readonly<Record<string, number | string>>;
