import { instantiate, type Node, type NodeSpec, use, VirtualList } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { group, icon, text } from '#src/ui/kit/basic';
import { greenButton, tabPages, tabs } from '#src/ui/kit/buttons';
import { editField, field, slider, switchField } from '#src/ui/kit/fields';
import { fillList, setText } from '#src/ui/kit/fill';
import { list, row, rows, scrollArea } from '#src/ui/kit/lists';
import { badge, countdown, counter, progress } from '#src/ui/kit/meters';
import { page, popup as window } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { garden } from './kit';

class Showcase extends BaseClass {
  static override readonly className: string = 'Showcase';
  _onBtGet(): void {}
  _onBtAdd(): void {}
}

const show = (stage: Node, spec: NodeSpec): Showcase => {
  const node = instantiate(spec);
  stage.addChild(node);
  return node.needComponent(Showcase);
};

const gold = 'resComm/textures/currency/JB';
const jewel = 'resComm/textures/currency/Jewel';
const energy = 'resComm/textures/currency/TL';

export function tabbed(stage: Node): void {
  garden(stage);
  const node = instantiate(
    window('任务', { size: [820, 560], panel: use(ToggleManager, { list: tabPages('day', 'week', 'long') }) }, [
      tabs('tabs', { day: '每日', week: '每周', long: '成就' }, { at: [0, 180] }),
      group('dayPage', {}, [
        list('grid', {
          row: row({ size: [150, 130] }, [icon('icon', jewel, { size: [70, 70] })]),
          columns: 4,
          size: [700, 370],
          at: [0, -50],
        }),
      ]),
      group('weekPage', {}, [
        field('ground', { size: [700, 370], at: [0, -50] }, [
          scrollArea('text', { size: [660, 340] }, [
            text('a', '很久以前，花园里住着许多小精灵。'.repeat(12), { box: 640, align: 'left', anchor: [0.5, 0.5] }),
            greenButton('go', '前往'),
            text('b', '它们每天一起玩耍，一起成长。'.repeat(12), { box: 640, align: 'left', anchor: [0.5, 0.5] }),
          ]),
        ]),
      ]),
      group('longPage', {}, [
        list('across', {
          row: row({ size: [180, 300] }, [icon('icon', gold, { size: [90, 90] })]),
          horizontal: true,
          size: [700, 330],
          at: [0, -50],
        }),
      ]),
    ]),
  );
  stage.addChild(node);
  for (const each of node.getComponentsInChildren(VirtualList)) each.count = 30;
  node.needComponent(ToggleManager).showIndex(0);
}

export function fields(stage: Node): void {
  garden(stage);
  show(
    stage,
    window('设置', { size: [760, 540], panel: use(Showcase) }, [
      field('sound', { size: [680, 200], at: [0, 90] }, [
        text('a', '音乐', { at: [-280, 50] }),
        slider('_music', { value: 0.7, at: [-60, 50] }),
        switchField('_musicOn', { on: true, at: [240, 50] }),
        text('b', '音效', { at: [-280, -40] }),
        slider('_effects', { value: 0.02, at: [-60, -40] }),
        switchField('_effectsOn', { at: [240, -40] }),
      ]),
      editField('_name', { placeholder: '请输入昵称', limit: 8, at: [-180, -70] }),
      editField('_code', { placeholder: '礼包码', align: 'center', at: [180, -70] }),
      editField('_text', { placeholder: '请写下你的意见', multiline: true, size: [680, 110], at: [0, -170] }),
    ]),
  );
}

export function counters(stage: Node): void {
  show(
    stage,
    page('计数', { panel: use(Showcase) }, [
      counter('_gold', gold, { value: '12.4W', plus: '_btAdd#1$', at: [82, 318] }),
      counter('_jewel', jewel, { value: '980', plus: '_btAdd#2$', at: [260, 318] }),
      counter('_energy', energy, { value: '28/30', plus: '_btAdd#3$', at: [440, 318] }),
      counter('_small', gold, { value: '3', size: [66, 34], at: [82, 260] }),
      counter('_long', gold, { value: '123456789', at: [260, 260] }),
      ...[0, 0.02, 0.08, 0.5, 0.97, 1].flatMap((value, i) => [
        progress(`a${i}`, { value, at: [-330, 180 - i * 44] }),
        progress(`b${i}`, { value, tone: 'green', dark: true, text: `${value * 100}/100`, at: [0, 180 - i * 44] }),
        progress(`c${i}`, { value, size: [200, 16], at: [300, 180 - i * 44] }),
      ]),
      badge('new', '新', { at: [-400, -130] }),
      badge('hot', '热卖', { at: [-330, -130], color: 0x4fb32b }),
      badge('count', '12', { at: [-260, -130] }),
      countdown('_left', { at: [-100, -130], outlined: true }),
    ]),
  );
}

const mailRow = row({ size: [640, 92] }, [
  icon('_icon', gold, { size: [60, 60], at: [-270, 0] }),
  text('_title', '', { align: 'left', at: [-220, 16], box: [330, 30] }),
  text('_from', '', { align: 'left', font: 20, color: 0x8a5a20, at: [-220, -18], box: [330, 26] }),
  greenButton('_btGet$', '领取', { size: [130, 56], font: 24, at: [236, 3] }),
]);

export function lists(stage: Node): void {
  garden(stage);
  const panel = show(
    stage,
    window('邮件', { size: [760, 540], panel: use(Showcase) }, [
      list('_list', { row: mailRow, size: [680, 340], at: [0, 50] }),
      rows('_rewards', {
        at: [0, -190],
        row: row({ size: [90, 90] }, [
          icon('icon', jewel, { size: [56, 56], at: [0, 8] }),
          text('label', '', { font: 20, at: [0, -28] }),
        ]),
      }),
    ]),
  );
  fillList(
    panel.$('_list', VirtualList),
    Array.from({ length: 50 }, (_, i) => `第${i + 1}封邮件`),
    (cell, title) => {
      setText(cell.$('_title'), title);
      setText(cell.$('_from'), '系统');
    },
  );
  panel.$('_rewards', CustomList)?.setList([1, 2, 3, 4], (_cell, count, _i, node) => setText(node, `x${count}`));
}
