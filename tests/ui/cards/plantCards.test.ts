import { expect, test, vi } from 'vitest';
import { Label, ProgressBar, Sprite } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import * as plantSkills from '#src/framework/text/plantSkills';
import { CommonLevelBar } from '#src/ui/cards/CommonLevelBar';
import { ShowPlantInfo } from '#src/ui/cards/ShowPlantInfo';
import { levelBar } from '#src/ui/kit/badges';
import { plantBlock } from '#src/ui/kit/plantBlock';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { cardWorld } from '../cardWorld';

const owning = (level: number, excessCardsNum = 0) => ({ getMyPlant: (id: number) => ({ id, level, excessCardsNum }) });

function blockWorld(level = 0, late = false) {
  const world = cardWorld({ late, player: level ? owning(level) : {} });
  const block = world.put(plantBlock('plant')).needComponent(ShowPlantInfo);
  const stars = () =>
    block.layoutLevel!.node.children.filter((star) => star.needComponent(CustomSprite).index === 1).length;
  const picture = () => block.icon.needComponent(Sprite).picture?.path;
  return { ...world, block, stars, picture };
}

test('a neutral plant has no school icon, and the card of the mall its own picture and no stars', async () => {
  const { block, picture, game, stars } = blockWorld(4);
  block.isMallEnter = true;
  block.updatePlantInfo(ActionPlant.strawberry, undefined, 2);
  await game.run(0.1);
  expect([block.labType!.text, block.typeIcon!.index]).toEqual(['中立系', -1]);
  expect([picture(), stars()]).toEqual(['resPreLoad/icon_tj_new/tj_1_2', 0]);
});

test.each([
  ['not owned', 0, undefined, 0, '2'],
  ['owned', 4, undefined, 3, '3'],
  ["another player's level", 4, 10, 9, '3'],
  ['more levels than stars', 4, 99, 15, '3'],
])('stars and strength: %s', (_, own, level, expected, attack) => {
  const { block, stars } = blockWorld(own);
  block.updatePlantInfo(ActionPlant.strawberry, level);
  expect([stars(), block.atk.text]).toEqual([expected, attack]);
});

test('a skill text shrinks to fit its background, which is hidden when there is no text', () => {
  const { block } = blockWorld();
  const skill = vi.spyOn(plantSkills, 'getPlantSkill');
  const show = (text: string) => {
    skill.mockReturnValue(text);
    block.updatePlantInfo(ActionPlant.strawberry);
    return block.skill!.active && block.labDetail.node.height * block.labDetail.node.scale <= block.skill!.height;
  };
  expect([show('长'.repeat(400)), show('')]).toEqual([true, false]);
});

test('of two plants shown in a row the second stays, whichever picture arrives first', async () => {
  const { block, arrive, picture } = blockWorld(0, true);
  block.updatePlantInfo(ActionPlant.strawberry);
  block.updatePlantInfo(ActionPlant.pear);
  await arrive('yc_2');
  await arrive('yc_1');
  expect(picture()).toBe('resIconBigPlant/icon_yc/yc_2');
});

test.each([
  ['not owned', null, null],
  ['on the way', { id: 1, level: 4, excessCardsNum: 4 }, { stars: '3', count: '4/8', fill: 0.5 }],
  ['more than enough', { id: 1, level: 4, excessCardsNum: 12 }, { stars: '3', count: '12/8', fill: 1 }],
  ['at the top', { id: 1, level: 16, excessCardsNum: 5 }, null],
  ['without a price', { id: 999_999, level: 4, excessCardsNum: 5 }, null],
])('level bar of a plant: %s', (_, plant, expected) => {
  const { put } = cardWorld({ player: { getOwnPlant: () => plant } });
  const bar = put(levelBar('bar')).needComponent(CommonLevelBar);
  bar.initData(plant?.id ?? 1);
  const shown = bar.node.active && {
    stars: bar.$('_levelText', Label)!.text,
    count: bar.$('_labText', Label)!.text,
    fill: bar.$('_nodeBar', ProgressBar)!.progress,
  };
  expect(shown || null).toEqual(expected);
});
