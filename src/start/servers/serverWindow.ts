import { Button, instantiate, Label, type Node, type NodeSpec, use } from '#engine';
import type { ServerEntry } from '#src/network/messages/requests/userInfo';
import { box, fill, group, text } from '#src/ui/kit/basic';
import { closeButton } from '#src/ui/kit/buttons';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes, buttonShade, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { dim, titlePlate } from '#src/ui/kit/windows';

const ROW = [560, 66] as const;

const badge = (name: string, caption: string, tone: 'green' | 'orange'): NodeSpec =>
  box(name, { ...buttonStyles[tone], radius: 14, lip: undefined }, { size: [92, 38], at: [212, 0], active: false }, [
    text('caption', caption, { font: textSize.tiny, edge: buttonShade[tone] }),
  ]);

const row = box('item', boxes.row, { size: ROW, extra: [use(Button)] }, [
  text('serverName', '', { align: 'left', at: [-250, 0], box: [390, 40] }),
  badge('icon_new', '新服', 'green'),
  badge('icon_zj', '最近', 'orange'),
]);

/** The servers to choose from. Hidden until it is filled. */
export const serverWindow = (name: string): NodeSpec =>
  group(name, { size: [1280, 720], active: false, extra: [fill] }, [
    dim(),
    box('window', boxes.window, { size: [680, 520] }, [
      scrollArea('serverList', { size: [600, 400], at: [0, -20] }, []),
      titlePlate('选择服务器', { at: [0, 255] }),
      closeButton({ at: [329, 249] }, 'btnClose'),
    ]),
  ]);

/** The line that names the chosen server, with the button that opens the list. */
export const chosenServer = (name: string, place: { at: readonly [number, number] }): NodeSpec =>
  box(name, boxes.pill, { ...place, size: [440, 54] }, [
    text('serverName', '', { color: color.white, align: 'left', at: [-200, 0], box: [250, 36] }),
    box('btnChoose', buttonStyles.plain, { size: [140, 46], at: [146, 0], extra: [use(Button)] }, [
      text('label', '点击选服', { font: textSize.small }),
    ]),
  ]);

export function writeServer(line: Node, entries: readonly ServerEntry[], id: number | null): void {
  const entry = entries.find(({ realName }) => realName === id);
  const label = line.descendant('serverName')?.getComponent(Label);
  if (label) label.text = entry?.serverName ?? '请选择服务器';
}

export function fillServers(
  window: Node,
  entries: readonly ServerEntry[],
  chosen: number | null,
  pick: (id: number) => void,
): void {
  const content = window.descendant('serverList')!.need('view/content');
  for (const old of [...content.children]) old.destroy();
  for (const { serverName, realName, show, markers } of entries) {
    if (show !== 1) continue;
    const item = instantiate(row);
    item.need('serverName').getComponent(Label)!.text = serverName;
    item.need('icon_new').active = markers === 1;
    item.need('icon_zj').active = markers !== 1 && realName === chosen;
    item.on('click', () => pick(realName), item);
    content.addChild(item);
  }
  window.active = true;
}
