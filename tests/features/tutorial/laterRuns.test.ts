import { expect, test } from 'vitest';
import { services } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { MainUI } from '#src/features/lobby/MainUI';
import { GuideNew } from '#src/features/tutorial/GuideNew';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

const { CULCARDLEVEL, TEAMEDIT, TEAMEDITCHOOSE } = GUIDETYPE;

/** Comes home from a run and does what the tutorial asks for, as long as it asks. */
async function comeHome(lessons: readonly GUIDETYPE[], server: object = {}) {
  const guide = regular.guide.filter((type) => !lessons.includes(type as GUIDETYPE));
  const { answer, data } = gameServer(() => services.wall.now());
  const world = await panelWorld({ save: { ...regular, guide }, server: { ...data, ...server } });
  plug({ guide: new Tutorial() });
  world.server.game = answer;
  // Modules take real time to load.
  const { GuideNew: overlay, cultivateInfo, cultivateNew, mainUiPanel, teamEditorChoose } = PanelConfigs;
  for (const panel of [overlay, cultivateInfo, cultivateNew, teamEditorChoose]) await gg.panelRouter.loadAsync(panel);
  const lobby = await world.open(mainUiPanel, { muteEmitBackMain: true });
  ViewMgr.Inst.MainUINode = lobby;
  lobby.needComponent(MainUI).needGuidNew();
  await world.run(1);
  const seen: string[] = [];
  for (let taps = 0; taps < 20; taps++) {
    const guide = world.isOpen(overlay) && world.panelOf(overlay).needComponent(GuideNew);
    if (guide) {
      const step = `${GUIDETYPE[guide.getGuideType()]} ${guide.getGuideStep()}`;
      if (!seen.includes(step)) seen.push(step);
      world.tap(guide.senceBtnNode.active ? guide.senceBtnNode : guide.maskGuideNode.hole);
    }
    await world.run(1.5);
  }
  return { ...world, seen };
}

test('after his first run the player is led to his teams', async () => {
  const { isOpen, seen } = await comeHome([TEAMEDIT, TEAMEDITCHOOSE]);
  expect(seen).toEqual(['TEAMEDIT 0', 'TEAMEDIT 1', 'TEAMEDITCHOOSE 0']);
  expect(isOpen(PanelConfigs.teamEditorChoose)).toBe(true);
});

test('who can raise a spirit is led to the button that does it', async () => {
  const apple = JSON.stringify({ id: 1, level: 1, excessCardsNum: 9 });
  const { seen, server } = await comeHome([CULCARDLEVEL], { userCardMap: { 1: apple }, goldCoin: 9999 });
  expect(seen).toEqual([0, 1, 2, 3].map((step) => `CULCARDLEVEL ${step}`));
  expect(server.to('card/cardUpgradeV1')).toHaveLength(1);
});
