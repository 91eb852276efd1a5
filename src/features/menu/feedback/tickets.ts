import { JSUtils } from '#src/framework/data/JSUtils';
import { JSON_TYPE } from '#src/network/http/send';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';

export enum FeadBackSmallType {
  None = 0,
  FunctionError = 1,
  PaymentIssues = 2,
  GameDropFrame = 3,
  Other = 4,
}

export enum FeadBackOrderStatus {
  Untreated = 1,
  Processing = 2,
  Processed = 3,
}

/** A ticket. */
export interface FeadBackHistoryChatData {
  key: string;
  type: FeadBackSmallType;
  title: string;
  /** The first message. */
  desc: string;
  create_date: string;
  status: FeadBackOrderStatus;
}

/** A message of a ticket's conversation. */
export interface FeadBackChatData {
  /** 2 is the player, anybody else the customer service. */
  user: number;
  desc: string;
  /** Address of a picture, or nothing. */
  photo: string;
  date: string;
}

/** Whether the customer service has written since the player looked. */
export interface FeadBackRedData {
  key: string;
  new: number;
}

type Fields = Readonly<Record<string, unknown>>;

const OK = 200;

/** The site of the customer service. It isn't the game's server: what comes from there is checked here. */
export const site = {
  get address(): string {
    return deployment.miniGames.feedbackUrl;
  },

  get own(): Fields {
    const { gameid } = vq_common.config;
    return { gameid, openid: vq_common.mpsdk.openid };
  },

  /** Asks the site; null when it can't be reached or refuses. `tell` does the same with a POST. */
  ask: (path: string, fields: Fields = {}): Promise<Fields | null> =>
    call(path, fields, 'GET', 'application/x-www-form-urlencoded'),

  tell: (path: string, fields: Fields): Promise<Fields | null> => call(path, fields, 'POST', JSON_TYPE),

  /** Sends a picture and resolves with its address on the site; null when it couldn't be sent. */
  upload: (imagePath: string): Promise<string | null> =>
    new Promise((resolve) =>
      vq_common.platform.uploadFile({
        serverUrl: `${site.address}tie/upload`,
        imagePath,
        name: 'image',
        data: site.own,
        sucess: resolve,
        complete: () => resolve(null),
      }),
    ),
};

function call(path: string, fields: Fields, method: 'GET' | 'POST', type: string): Promise<Fields | null> {
  return new Promise((resolve) => {
    const heard = (text: string): void => resolve(read(path, text));
    JSUtils.sendMsg(site.address + path, { ...site.own, ...fields }, method, type, heard, () => resolve(null));
  });
}

/** Reads an answer of the site; null for a failure. Some answers wrap their fields in `data`. */
function read(path: string, text: string): Fields | null {
  try {
    const answer: Fields = Object(JSON.parse(text));
    if (Number(answer.code) === OK) return { ...answer, ...Object(answer.data) };
    console.log('FeadBackMgr', path, answer.code);
  } catch {
    console.log('FeadBackMgr', path, 'is unreadable');
  }
  return null;
}

const records = (list: unknown): Fields[] => (Array.isArray(list) ? list.map(Object) : []);
const words = (value: unknown): string => String(value ?? '');

export const readTickets = (list: unknown): FeadBackHistoryChatData[] =>
  records(list).map(({ key, type, title, desc, create_date, status }) => ({
    key: words(key),
    type: Number(type),
    title: words(title),
    desc: words(desc),
    create_date: words(create_date),
    status: Number(status),
  }));

export const readMessages = (list: unknown): FeadBackChatData[] =>
  records(list).map(({ user, desc, photo, date }) => ({
    user: Number(user),
    desc: words(desc),
    photo: words(photo),
    date: words(date),
  }));

export const readMarks = (list: unknown): FeadBackRedData[] =>
  records(list).map((mark) => ({ key: words(mark.key), new: Number(mark.new) }));
