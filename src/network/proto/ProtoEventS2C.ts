import { ProtoEventType } from './ProtoEventType';
import type { ProtoMsgId } from './ProtoMsgId';

/** What a listener gets. The message counts only when `errorCode` is 0; else its fields are at their defaults. */
export interface ServerAnswer<M = object> {
  /** 0, or one of `ProtoErrorCode`. */
  errorCode: number;
  obj: M;
}

export type ServerEvent = keyof typeof ProtoEventType;

type Answers = {
  [E in ServerEvent]: [answer: ServerAnswer<ReturnType<(typeof ProtoMsgId)[(typeof ProtoEventType)[E]]['decode']>>];
};

declare module '#src/framework/events/GameEvents' {
  interface GameEvents extends Answers {}
}

const names = Object.keys(ProtoEventType).filter((name) => Number.isNaN(Number(name)));

/** The name of each server message's event on the main bus. */
export const ProtoEventS2C = Object.fromEntries(names.map((name) => [name, name])) as { [E in ServerEvent]: E };
