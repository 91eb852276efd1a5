import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { expect, test } from 'vitest';

const root = join(import.meta.dirname, '..');

const imports = (targets: string): RegExp => new RegExp(`from '(${targets})`);
const DOM = /\b(document|window)\.(add|body|create|device|get|inner|location|match|query|request)/;

/**
 * Folders of features that other features may open only by their panel records. The lobby and the tutorial may import
 * all of them.
 */
const wings = readdirSync(join(root, 'src/features'), { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && !['lobby', 'tutorial', 'minigames'].includes(entry.name))
  .map(({ name }) => name);

/** What the files of a folder may not contain. Layers know those below them, never those above. */
const rules: { folders: string[]; except?: string[]; forbids: RegExp; because: string }[] = [
  {
    folders: ['src/engine/'],
    forbids: imports('#(src/(?!engine/)|assets|content|localserver)/'),
    because: 'the engine knows nothing of the game',
  },
  {
    folders: ['src/engine/'],
    except: ['src/engine/draw/', 'src/engine/browser/'],
    forbids: imports('#src/engine/(draw|browser)/'),
    because: 'the engine runs without a screen',
  },
  { folders: ['src/'], except: ['src/engine/draw/'], forbids: imports("pixi\\.js'"), because: 'only draw/ draws' },
  {
    folders: ['src/'],
    except: ['src/engine/draw/', 'src/engine/browser/'],
    forbids: DOM,
    because: 'only draw/ and browser/ know the page',
  },
  {
    folders: ['src/framework/', 'src/platform/', 'src/network/', 'src/tables/', 'src/player/'],
    forbids: imports('#src/(ui|start|features)/'),
    because: 'services know no screens; they ask through `upper`',
  },
  {
    folders: ['src/upper/'],
    forbids: imports('#src/(battle|ui|start|features)/'),
    because: 'everybody may import it',
  },
  {
    folders: ['src/ui/', 'src/player/'],
    forbids: imports('#src/battle/'),
    because: 'a run is asked for through `gg.gameMgr`',
  },
  {
    folders: ['src/ui/', 'src/battle/', 'src/start/'],
    forbids: imports('#src/features/'),
    because: 'features are opened by their panel records',
  },
  ...wings.map((wing) => ({
    folders: [`src/features/${wing}/`],
    // The tools for testers may use all features.
    except: ['src/features/menu/debug/'],
    forbids: imports(`#src/features/(?!${wing}/|collection/|shop/buying/)`),
    because: 'features of another wing are opened by their panel records',
  })),
  {
    folders: ['src/features/minigames/'],
    forbids: imports('#src/features/(?!minigames/)'),
    because: 'a mini-game knows no other feature',
  },
  {
    folders: ['src/'],
    except: ['src/engine/'],
    forbids: imports('#src/engine/(?!browser/)'),
    because: 'the engine is imported as #engine',
  },
  {
    folders: ['core', 'units', 'plants', 'foods', 'runes', 'cards', 'talents', 'bosses'].map((f) => `src/battle/${f}/`),
    forbids: imports(
      '#(content|assets)/|#src/(framework/(?!data/)|ui|start|network|platform|player|battle/(run|prepare|screen))/',
    ),
    because: 'a battle runs without a game around it',
  },
  {
    folders: ['src/'],
    except: ['src/platform/', 'src/start/login/'],
    forbids: /\bserverURL/,
    because: 'requests are named by their path in the catalogue',
  },
  {
    folders: ['src/features/'],
    // A floor's curtain opens on the next fight, which frees the screen itself.
    except: ['src/features/modes/endless/GameFighting_Forever.ts'],
    forbids: /\bshowBlock\(/,
    because: 'features block the screen with `blockWhile`, which frees it however the work ends',
  },
  {
    folders: ['src/'],
    except: ['src/ui/spare/', 'src/framework/spare/', 'src/framework/TzUtils.ts'],
    forbids: imports('#src/(ui|framework)/spare/'),
    because: 'the game does without what is spare',
  },
  {
    folders: ['src/', 'content/'],
    forbids: imports('#content/giftCodes'),
    because: 'gift codes must not reach the players',
  },
  { folders: ['src/'], forbids: imports('#localserver/'), because: 'the game talks to its server over the network' },
  {
    folders: ['src/', 'assets/', 'content/'],
    forbids: /^(await|(export )?(const|let) [^=]*= await)\b/,
    because: 'Safari runs modules too early that import one which still waits at its top level',
  },
  {
    folders: ['src/', 'assets/', 'content/'],
    forbids: /\(\?<[!=]/,
    because: 'Safari 16 refuses the file of a lookbehind',
  },
];

function* sources(folder: string): Generator<string> {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) yield* sources(path);
    else if (path.endsWith('.ts')) yield path;
  }
}

test('every folder imports only what it may', () => {
  const found: string[] = [];
  for (const path of ['src', 'assets', 'content'].flatMap((folder) => [...sources(join(root, folder))])) {
    const name = relative(root, path);
    const own = rules.filter(
      ({ folders, except = [] }) => folders.some((f) => name.startsWith(f)) && !except.some((f) => name.startsWith(f)),
    );
    const lines = readFileSync(path, 'utf8').split('\n');
    lines.forEach((line, i) => {
      const code = line
        .replace(/\/\/.*|^\s*\*.*/, '')
        // relative paths count as what they lead to
        .replace(/from '(\.[^']*)'/, (_, to: string) => `from '#${join(dirname(name), to)}'`);
      for (const { forbids, because } of own) if (forbids.test(code)) found.push(`${name}:${i + 1} ${because}`);
    });
  }
  expect(found).toEqual([]);
});

/** What is filled only while the game runs. */
const running = ['src/framework/gg.ts', 'src/platform/vq_common.ts', 'src/tables/configs.ts', 'src/upper/index.ts'];

/** The game's files that a file loads. Those that it imports only for their types aren't loaded. */
function loadedBy(name: string): string[] {
  const code = readFileSync(join(root, name), 'utf8');
  return [...code.matchAll(/^(?:import|export) (?!type )[\w\s{},*]*from '([#.][^']*)'/gm)]
    .map(([, to]) => `${to!.startsWith('#') ? to!.slice(1) : join(dirname(name), to!)}.ts`)
    .filter((path) => existsSync(join(root, path)));
}

test('what the server shares with the game works without a running game', () => {
  const own = [...sources(join(root, 'localserver'))].map((path) => relative(root, path));
  const ways = new Map(own.map((name) => [name, name]));
  // This also goes through the files that are added meanwhile.
  for (const [name, way] of ways)
    for (const next of loadedBy(name)) if (!ways.has(next)) ways.set(next, `${way} > ${next}`);
  expect(running.flatMap((name) => ways.get(name) ?? [])).toEqual([]);
});
