import { Sprite } from '#engine';
import { clearPicture } from '#src/framework/loading/pictures';
import { gSlen } from '#src/framework/text/numbers';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { showRemote } from '../notices/showRemote';
import type { FeadBackChatData } from './tickets';

const PLAYER = 2;
const PHOTO = 200;
/** By how much a bubble is wider and higher than its contents. */
const MARGIN = 20;
/** Height above the bubble, where the writer and the time stand. */
const HEAD_ROOM = 34;
const GAP = 12;
const LONGEST_LINE = 478;
const LETTER = 22;
/** Distance from the middle of the list to the outer side of the bubbles. */
const EDGE = 296;

/** Draws a message as a bubble at its writer's side, as high as its text or picture. */
export function drawMessage(cell: BaseClass, message: FeadBackChatData): void {
  const own = message.user === PLAYER;
  for (const side of ['_own', '_other']) cell.$(side)!.active = (side === '_own') === own;
  const part = cell.$(own ? '_own' : '_other')!;
  setText(part.need('name'), own ? `${message.date}  你` : `客服  ${message.date}`.trim());
  void part
    .need('head')
    .needComponent(HeadIcon)
    .setData(own ? vq_common.mpsdk.userinfo?.avatarUrl : null, 0);
  const bubble = part.need('bubble');
  const [text, picture] = [bubble.need('text'), bubble.child('_btCheckImg')!];
  text.active = !message.photo;
  picture.active = !!message.photo;
  setText(text, message.desc || ' ');
  clearPicture(picture.needComponent(Sprite));
  showRemote(picture, message.photo);
  const room = message.photo ? PHOTO : Math.min(LONGEST_LINE, (gSlen(message.desc) / 2) * LETTER);
  bubble.width = room + MARGIN;
  bubble.x = (own ? 1 : -1) * (EDGE - bubble.width / 2);
  text.x = -room / 2;
  bubble.height = MARGIN + (message.photo ? PHOTO : text.height);
  cell.node.height = HEAD_ROOM + bubble.height + GAP;
  part.y = cell.node.height / 2;
}
