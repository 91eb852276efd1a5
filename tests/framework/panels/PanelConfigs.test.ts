import { expect, test } from 'vitest';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';

const records = Object.entries(PanelConfigs);

test('every panel has a path of its own', () => {
  const paths = records.map(([, { prefabPath }]) => prefabPath);
  expect(new Set(paths).size).toBe(paths.length);
});

// Closing a panel with one of these words in its path doesn't count as a return to the lobby.
test.each([
  ['GuidNew', 'GuideNew'],
  ['levelup', 'levelUp'],
  ['MainUI', 'mainUiPanel'],
])('only one path holds "%s"', (word, panel) => {
  expect(records.filter(([, { prefabPath }]) => prefabPath.includes(word)).map(([name]) => name)).toEqual([panel]);
});
