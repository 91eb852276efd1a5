import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plug } from '#src/upper/index';
import { preparation } from './fixture';

/** A new player’s preparation at a step of the first tutorial. */
async function taught(step: number) {
  const made = await preparation({ row: ['apple', 'blueberry'], runs: 0, save: { guide: [], guideStepN: step } });
  const { battle, open, panel, run } = made;
  plug({ guide: new Tutorial() });
  battle.left._putOffer(0, ActionPlant.ganzhe);
  panel.refreshShop();
  await open(PanelConfigs.GuideNew, { g_Type: GUIDETYPE.NEWUSER, g_step: step, isTemp: false });
  await run(0.5);
  return { ...made, card: panel.shopNode.need('cell0'), place: panel.buyedNode.need('cell2') };
}

test.each(['tapped', 'dragged'])('the lesson goes on when the card is %s into the row', async (how) => {
  const { battle, card, drag, place, run, tap } = await taught(27);
  if (how === 'dragged') drag(card, place);
  else {
    tap(card);
    await run(0.5);
    tap(place);
  }
  expect([battle.getAllPlants()[2]?.plantType, gg.gameMgr.getGuideStep()]).toEqual([ActionPlant.ganzhe, 29]);
});
