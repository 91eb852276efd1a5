import { type ConcreteComponentClass, type NodeSpec, use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import type { InviteLetter } from './InviteLetter';

export interface Letter {
  title: string;
  picture: string;
  words: string;
  /** The words on the button that leads into the mode. */
  go: string;
}

/** The prefab of an `InviteLetter`. */
export const letterView = (
  Panel: ConcreteComponentClass<InviteLetter>,
  { go, picture, title, words }: Letter,
): NodeSpec =>
  popup(title, { size: [640, 480], panel: use(Panel), behind: [turningRays(1000)] }, [
    icon('picture', picture, { size: [150, 150], at: [0, 88] }),
    text('words', `亲爱的园丁：\n${words}`, { box: 540, lineHeight: 38, at: [0, -46] }),
    greenButton('_btGo$', go, { size: [280, 72], at: [0, -164] }),
  ]);
