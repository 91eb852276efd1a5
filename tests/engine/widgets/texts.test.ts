import { beforeEach, describe, expect, test } from 'vitest';
import { copyNode, escapeRichText, instantiate, Label, Node, RichText, type TextBlock, use } from '#engine';
import { headless } from '#tests/kit/headless';

// Headless widths at size 20: a Chinese character 20, most Latin letters 11.2, a space 5.6.
beforeEach(() => {
  headless();
});

const linesOf = (block: TextBlock): string[] => block.lines.map((line) => line.pieces.map((p) => p.text).join(''));

function label(text: string, settings: Partial<Label> = {}, width = 100, height = 25): Label {
  const node = new Node('label');
  node.setSize(width, height);
  return node.addComponent(Label, { text, size: 20, ...settings });
}

describe('Label', () => {
  test.each([
    ['closing marks never begin a line', '今天天气好，出去玩。', ['今天天气', '好，出去', '玩。']],
    ['opening marks never end one', '今天天气「很好」', ['今天天气', '「很好」']],
    ['words stay whole, spaces at a break go', 'hello brave world', ['hello', 'brave', 'world']],
    ['a word longer than a line is cut', 'aaaaaaaaaaa', ['aaaaaaaa', 'aaa']],
    ['spaces ahead of a long word go', '  aaaaaaaaaaa', ['aaaaaaaa', 'aaa']],
    ['mixed text breaks beside a word', '获得金币abc励', ['获得金币', 'abc励']],
    ['own breaks stay, also empty lines', '一\n\n二', ['一', '', '二']],
    ['no pair of code units is parted', '😀😀😀😀😀😀', ['😀😀😀😀😀', '😀']],
  ])('of fixed width: %s', (_, text, lines) => {
    const { block, node } = label(text, { grow: 'height' });
    expect(linesOf(block)).toEqual(lines);
    expect(node.size).toEqual({ width: 100, height: 25 * lines.length });
  });

  test('knows its size at once, whatever changes, and in whatever order a prefab sets it', () => {
    const grown = label('胜利');
    expect(grown.node.size).toEqual({ width: 40, height: 25 });
    grown.size = 40;
    grown.text = '胜\n利';
    expect(grown.node.size).toEqual({ width: 40, height: 100 });

    const settings = { text: '今天天气很好', grow: 'height', size: 20 } as const;
    const node = instantiate({ name: 'a', size: [100, 10], components: [use(Label, settings)] });
    expect(node.size).toEqual({ width: 100, height: 50 });
    node.width = 60;
    expect(node.height).toBe(50);
    node.width = 40;
    expect(node.height).toBe(75);
    const copy = copyNode(node);
    copy.getComponent(Label)!.text = '好';
    expect([copy.height, node.height]).toEqual([25, 75]);
  });

  test('shrinks until it fits its node, and no further', () => {
    const name = label('一二三四五六七八九十', { grow: 'shrink' }, 100, 20);
    expect(name.node.size).toEqual({ width: 100, height: 20 });
    expect(name.block.lines).toHaveLength(1);
    expect(name.block.width).toBeGreaterThan(94);
    expect(name.block.width).toBeLessThanOrEqual(100.01);
    name.node.height = 60;
    expect(name.block.lines).toHaveLength(2);
    name.maxLines = 1;
    expect(linesOf(name.block)).toEqual([name.text]);
    name.text = '一二';
    expect(name.block.width).toBe(40);
  });

  test('shrinks a word or a number in one piece, but breaks a long name', () => {
    const linesAt = (text: string): string[] => linesOf(label(text, { grow: 'shrink' }, 60, 40).block);
    expect(linesAt('9999999/10000000')).toEqual(['9999999/10000000']);
    expect(linesAt('Alexandra_Konstantinopolous_1987').length).toBeGreaterThan(1);
  });

  test('ends in "…" within its width when there are too many lines', () => {
    const { block, node } = label('一二三四五六七八九十百千', { grow: 'height', maxLines: 2 });
    expect(linesOf(block)).toEqual(['一二三四五', '六七八九…']);
    expect(node.height).toBe(50);
  });

  test('places its lines in the space of its node', () => {
    const text = label('一二\n三', { grow: 'shrink', align: 'right', verticalAlign: 'top' }, 100, 60);
    text.node.setAnchor(0, 0);
    expect(text.corner).toEqual({ x: 60, y: 60 });
    expect(text.block.lines.map((line) => line.pieces[0]!.x)).toEqual([0, 20]);
  });

  test('stays harmless when destroyed', () => {
    const gone = label('一');
    gone.node.destroy();
    gone.text = '一二三';
    gone.size = 50;
    expect([gone.text, gone.node.width]).toEqual(['一二三', 20]);
  });
});

describe('RichText', () => {
  const rich = (text: string, settings: Partial<RichText> = {}): RichText =>
    new Node('rich').addComponent(RichText, { text, size: 20, color: 0, ...settings });

  /** Each piece with its look, such as "b i 30 ff0000 o2:000000 text". */
  const looks = (text: string): string[] =>
    rich(text).block.lines.flatMap((line) =>
      line.pieces.map(({ run }) => {
        const { bold, italic, size, color, outline } = run;
        const edge = outline && `o${outline.width}:${outline.color.toString(16)}`;
        return [bold && 'b', italic && 'i', size !== 20 && size, color !== 0 && color?.toString(16), edge, run.text]
          .filter(Boolean)
          .join(' ');
      }),
    );

  test.each([
    ['nested tags', 'a<b>b<color=#FC3939>c</c></b>d', ['a', 'b b', 'b fc3939 c', 'd']],
    ['crossed closers', '<color=#00ff00><b>a</c>b</b>c', ['b ff00 a', 'b b', 'c']],
    ['stray and missing closers', '</b>a</color><i>b', ['a', 'i b']],
    [
      'an inner colour gives way to the outer',
      '<color=#111111>a<color=#222222>b</color>c',
      ['111111 a', '222222 b', '111111 c'],
    ],
    [
      'attributes in any order',
      '<outline width=2 color=#0000ff>a</outline><outline color=#fff width=3>b',
      ['o2:ff a', 'o3:ffffff b'],
    ],
    ['sizes, good and bad', '<size=30>a</size><size=x>b', ['30 a', 'b']],
    ['what is no tag stays', 'a<3 <foo> </foo> x>y', ['a<3 <foo> </foo> x>y']],
  ])('%s', (_, text, expected) => {
    expect(looks(text)).toEqual(expected);
  });

  test('a text of a player shows as it was written', () => {
    for (const name of ['<b>boss</b>', '&lt;b&gt;', 'a & b <br/>']) {
      expect(looks(`<i>${escapeRichText(name)}</i>`)).toEqual([`i ${name}`]);
    }
  });

  test('knows its size at once, wraps across looks and gives each line the height it needs', () => {
    const text = rich('一二<b></b><size=40>三</size>四<br/>五', { maxWidth: 90, align: 'center' });
    expect(linesOf(text.block)).toEqual(['一二三', '四', '五']);
    expect(text.node.size).toEqual({ width: 80, height: 100 });
    expect(text.block.lines.map((line) => line.pieces[0]!.x)).toEqual([0, 30, 30]);
    text.text = '';
    expect(text.node.size).toEqual({ width: 0, height: 25 });
  });
});
