import { type NodeSpec, use } from '#engine';
import { group, type Place } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { editField } from '#src/ui/kit/fields';
import { SayBar } from './SayBar';

/** Most characters of a message: the server takes no more. */
const LONGEST = 50;

export const sayBar = (name: string, placeholder: string, { width, ...place }: Place & { width: number }): NodeSpec =>
  group(name, { ...place, size: [width, 52], extra: [use(SayBar), ...(place.extra ?? [])] }, [
    editField('_words', {
      size: [width - 166, 50],
      placeholder,
      limit: LONGEST,
      font: 21,
      at: [-83, 0],
    }),
    symbolButton('_btFace$', 'resIconPic/emoji_icon/daxiao', 'plain', { size: [50, 50], at: [width / 2 - 136, 0] }),
    greenButton('_btSend$', '发送', { size: [100, 50], font: 22, at: [width / 2 - 50, 0] }),
  ]);
