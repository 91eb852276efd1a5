import { expect, test, vi } from 'vitest';
import { sheets } from '#content/sheets';
import { assets, type Node, seededRandom, services } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { CardRun } from '#src/features/minigames/cardRun/CardRun';
import { cardOf, drawCard, fightOut } from '#src/features/minigames/cards/Card';
import { Duel } from '#src/features/minigames/duel/Duel';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { gameBundles } from '#src/start/packages/gameBundles';
import { Card_Level_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { prefabModules } from '#tests/kit/prefabs';

const rows = sheets.Card_card;
const card = (att: number, hp: number) => ({ cardId: 1, att, hp });

test('two cards strike at the same time until one or both are dead', () => {
  expect(fightOut(card(2, 5), card(1, 3))).toEqual([
    [4, 1],
    [3, 0],
  ]);
  expect(fightOut(card(3, 3), card(3, 3))).toEqual([[0, 0]]);
  expect(fightOut(card(5, 1), card(3, 3), Number.NEGATIVE_INFINITY)).toEqual([[-2, -2]]);
});

test('a card that can’t strike is never dealt', () => {
  const [plant] = rows;
  const weak = { ...plant!, cardID: 7, attackhp1: '0|9' };
  const dealt = Array.from({ length: 20 }, (_, i) => drawCard([weak, plant!], () => i / 20).cardId);
  expect(new Set(dealt)).toEqual(new Set([plant!.cardID]));
});

test('a duel takes three to five turns, and a player without cards has lost even if the rival has none', () => {
  const ends = new Set<string>();
  for (let seed = 1; seed <= 1000; seed++) {
    const random = seededRandom(seed);
    const duel = new Duel(rows, random);
    let turns = 0;
    while (duel.state === 'playing') {
      expect(duel.laid === null).toBe(turns % 2 === 0);
      if (duel.play(Math.floor(random() * 3))) turns++;
    }
    ends.add(duel.state);
    expect(turns).toBeGreaterThanOrEqual(3);
    expect(turns).toBeLessThanOrEqual(5);
    expect(duel.state === 'lost').toBe(duel.own.every(({ hp }) => hp === 0));
  }
  expect(ends.size).toBe(2);
});

test('the fifth victory wins a run, and each one before it offers two different foods', () => {
  const ends = new Set<string>();
  for (let seed = 1; seed <= 1000; seed++) {
    const random = seededRandom(seed);
    const run = new CardRun(cardOf(rows.find(({ cardID }) => cardID === ActionPlant.taozi)!), rows, random);
    let meals = 0;
    while (run.state !== 'won' && run.state !== 'lost') {
      expect(run.eat(0)).toBeNull();
      run.attack(Math.floor(random() * 2));
      if (run.state !== 'eating') break;
      expect(run.attack(0)).toBeNull();
      expect(run.foods[0]!.id).not.toBe(run.foods[1]!.id);
      const { hp } = run.self;
      const food = run.eat(1)!;
      expect(run.self.hp).toBe(hp + food.hp);
      meals++;
    }
    ends.add(run.state);
    if (run.state === 'won') expect(meals).toBe(4);
  }
  expect([...ends].sort()).toEqual(['lost', 'won']);
});

test('while the opponent leads, a tap on the card that has just fought says so, too', async () => {
  const [plant] = rows;
  const [strong, weak] = ['1|9', '1|1'].map((attackhp1) => ({ ...plant!, attackhp1 }));
  vi.spyOn(Card_Level_Config, 'GetDataList').mockReturnValue([strong!, weak!]);
  const { open, run, tap, toasts } = await panelWorld();
  // Both sides draw in turn: the player gets the strong cards.
  let draws = 0;
  services.random = () => (draws++ % 2) / 2;
  const card = (await open(PanelConfigs.cardFight2)).descendant('_btCard#0')!;
  tap(card);
  await run(2.2);
  tap(card);
  expect(toasts).toEqual(['等待对方出牌']);
});

/** Taps anywhere on its buttons, until the result is there. */
test.each(['cardFight1', 'cardFight2'] as const)(
  '%s comes to its end by random taps, also when the network is lost meanwhile, and counts once',
  async (name) => {
    const { open, tap, run, isOpen, panelOf } = await panelWorld();
    const file = `/assets/${PanelConfigs.pvpResult.prefabPath}.ts`;
    let hasNetwork = true;
    let result: Promise<unknown> | null = null;
    const load = (): Promise<unknown> =>
      (result ??= hasNetwork ? prefabModules[file]!() : Promise.reject(new TypeError('Failed to fetch')));
    assets.setSource(gameBundles({ ...prefabModules, [file]: load }, { base: '', bundles: {} }));
    const heard = vi.spyOn(upper.counters, 'hear');
    for (let game = 1; game <= 10; game++) {
      const random = seededRandom(game);
      services.random = random;
      const panel = await open(PanelConfigs[name]);
      await result;
      hasNetwork = false;
      const buttons = [...panel.need('cards').children].filter((node: Node) => node.name.startsWith('_bt'));
      for (let taps = 0; taps < 600 && !isOpen(PanelConfigs.pvpResult); taps++) {
        const button = buttons[Math.floor(random() * buttons.length)]!;
        if (button.active) tap(button);
        await run(0.3);
      }
      expect(isOpen(PanelConfigs.pvpResult)).toBe(true);
      await run(2);
      tap(panelOf(PanelConfigs.pvpResult).descendant('_btGround')!);
      await run(0.5);
      expect([isOpen(PanelConfigs.pvpResult), isOpen(PanelConfigs[name])]).toEqual([false, false]);
    }
    expect(heard.mock.calls.filter(([deed]) => deed === 'cardGameOver')).toHaveLength(10);
  },
);
