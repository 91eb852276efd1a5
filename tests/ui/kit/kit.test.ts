import { beforeEach, expect, test } from 'vitest';
import { type ClickEvent, EditBox, instantiate, Label, ProgressBar, Slider, toWorld, use, VirtualList } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { buildRoot } from '#src/framework/root';
import { BaseClass } from '#src/ui/base/BaseClass';
import { text } from '#src/ui/kit/basic';
import { greenButton, pictureButton } from '#src/ui/kit/buttons';
import { editField, slider } from '#src/ui/kit/fields';
import { fillList, setText } from '#src/ui/kit/fill';
import { list, row } from '#src/ui/kit/lists';
import { counter } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { headless } from '#tests/kit/headless';

class MailPanel extends BaseClass {
  static override readonly className: string = 'MailPanel';
  taken: unknown[] = [];
  _onBtGet({ target }: ClickEvent): void {
    this.taken.push(this.getJs(target)?.getData());
  }
}

let game: Headless;
beforeEach(() => {
  game = headless();
  buildRoot();
});

const mailRow = row({ size: [400, 80] }, [text('_title', ''), greenButton('_btGet$', '领取', { at: [120, 0] })]);

test('a row of a long list hands its own item to the panel, also after scrolling', () => {
  const root = instantiate(
    popup('邮件', { size: [600, 400], panel: use(MailPanel) }, [list('_list', { row: mailRow, size: [500, 300] })]),
  );
  game.root.addChild(root);
  const panel = root.needComponent(MailPanel);
  const mails = panel.$('_list', VirtualList)!;
  fillList(
    mails,
    Array.from({ length: 200 }, (_, i) => `mail ${i}`),
    (cell, title) => setText(cell.$('_title'), title),
  );
  expect(mails.scroll.content.children.length).toBeLessThan(8);
  for (const index of [1, 150]) {
    mails.scrollToRow(index);
    const shown = mails.rowAt(index)!;
    expect(shown.needComponent(BaseClass).$('_title', Label)?.text).toBe(`mail ${index}`);
    game.tap(shown.need('_btGet'));
  }
  expect(panel.taken).toEqual(['mail 1', 'mail 150']);
});

test('sliders, edit fields and counters show the values that they are declared with', () => {
  const music = instantiate(slider('_music', { value: 0.7 }));
  expect(music.needComponent(Slider).progress).toBe(0.7);
  expect(music.getComponentInChildren(ProgressBar)?.progress).toBe(0.7);

  const name = instantiate(editField('_name', { placeholder: '昵称', size: [300, 50] }));
  expect(name.needComponent(EditBox).hint).toMatchObject({ text: '昵称', node: { width: 272 } });

  const gold = instantiate(counter('_gold', 'gold', { value: '5' }));
  setText(gold, 12);
  expect(gold.getComponentInChildren(Label)?.text).toBe('12');
});

test('a click on the name below a picture button is one on the button', () => {
  const button = game.root.addChild(instantiate(pictureButton('_btMall', 'mall', '商城', { at: [300, 300] })));
  let clicks = 0;
  button.on('click', () => clicks++);
  const { x, y } = toWorld(button);
  game.tap({ x, y: y - button.height / 2 - 8 });
  game.tap({ x: x + button.width, y });
  expect(clicks).toBe(1);
});
