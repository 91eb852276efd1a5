import { type NodeSpec, use } from '#engine';
import { CHAT_LENGTH } from '#src/network/messages/chat';
import { group, type Place } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { editField } from '#src/ui/kit/fields';
import { SayBar } from './SayBar';

export const sayBar = (name: string, placeholder: string, { width, ...place }: Place & { width: number }): NodeSpec =>
  group(name, { ...place, size: [width, 52], extra: [use(SayBar), ...(place.extra ?? [])] }, [
    editField('_words', {
      size: [width - 166, 50],
      placeholder,
      limit: CHAT_LENGTH,
      font: 21,
      at: [-83, 0],
    }),
    symbolButton('_btFace$', 'resIconPic/emoji_icon/daxiao', 'plain', { size: [50, 50], at: [width / 2 - 136, 0] }),
    greenButton('_btSend$', '发送', { size: [100, 50], font: 22, at: [width / 2 - 50, 0] }),
  ]);
