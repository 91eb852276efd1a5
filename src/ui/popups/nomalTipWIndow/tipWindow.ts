import { type ConcreteComponentClass, Label, Layout, type NodeSpec, RichText, ref, use, WayOut } from '#engine';
import { group, icon, richText, withMore } from '#src/ui/kit/basic';
import { blueButton, closeButton, greenButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import type { nomalTipWIndow } from './nomalTipWIndow';

/** Builds the window of a question; other notices that look the same pass their own panel. */
export function tipWindow(panel: ConcreteComponentClass<nomalTipWIndow>): NodeSpec {
  const settings = {
    title: ref('title', Label),
    message: ref('message', RichText),
    leftButton: ref('leftButton'),
    leftLabel: ref('content/buttons/leftButton/label', Label),
    shareMark: ref('content/buttons/leftButton/share'),
    rightButton: ref('rightButton'),
    rightLabel: ref('content/buttons/rightButton/label', Label),
    closeButton: ref('closeBtn'),
  };
  const left = greenButton('leftButton', '放弃', { size: [210, 70] });
  const share = icon('share', 'resComm/textures/symbol/share', { size: [36, 36], at: [-70, 1], active: false });
  return popup('提示', { size: [620, 384], panel: use(panel, settings), close: false }, [
    richText('message', '', { font: 26, align: 'center', width: 520, at: [0, 38], color: color.ink }),
    group('buttons', { size: [560, 76], at: [0, -126], extra: [use(Layout, { spacingX: 44, align: 'center' })] }, [
      calling(withMore(left, share), panel, 'onOK'),
      calling(
        blueButton('rightButton', '再想想', { size: [210, 70], extra: [use(WayOut, { enabled: false })] }),
        panel,
        'onNo',
      ),
    ]),
    calling(closeButton({ at: [299, 181] }, 'closeBtn'), panel, 'onClose'),
  ]);
}
