/** What a frame costs while a collection of a hundred cards is scrolled down and up again. */
import { cardConfig } from '#content/battle/plantSheets';
import { director, instantiate, makeScene, ScrollView } from '#engine';
import { CultivateNew } from '#src/features/collection/cultivate/CultivateNew';
import prefab from '#src/features/collection/cultivate/cultivateNew.prefab';
import { gg } from '#src/framework/gg';
import { buildWorld } from '../../dev/world';
import { openScreen } from './screen';
import { timed } from './timed';

const SECONDS = 1;

async function openCollection(): Promise<ScrollView> {
  await openScreen();
  const stage = makeScene().addChild(instantiate({ name: 'Canvas', size: [1280, 720], at: [640, 360] }));
  buildWorld(stage);
  const owned = cardConfig.map(({ id }) => [id, JSON.stringify({ id, level: 1 + (id % 9), excessCardsNum: id % 13 })]);
  gg.userMgr.getServerData().userCardMap = Object.fromEntries(owned);
  gg.tzUtils.playCommonOpenPageAni = async () => {};
  const page = stage.addChild(instantiate(prefab)).needComponent(CultivateNew);
  await page.show({ data: undefined, onShowed() {} });
  for (let frame = 0; frame < 180; frame++) {
    await new Promise(requestAnimationFrame);
    director.step(1 / 60);
  }
  return page.node.descendant('_plants')!.needComponent(ScrollView);
}

window.measure = async () => {
  const scroll = await openCollection();
  const costs: number[] = [];
  for (const y of [scroll.content.height, 0]) {
    scroll.scrollTo({ y }, SECONDS);
    costs.push(...(await timed(SECONDS * 60, () => director.step(1 / 60))));
  }
  return costs;
};
