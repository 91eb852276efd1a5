import { Label, type Node, services, type Vec2, type WallTimer } from '#engine';
import { gg } from '../gg';
import { prefabs } from '../loading/prefabs';
import { findCanvas, makeNode } from './canvas';
import { hideWindowLoading, showWindowLoading } from './windowLoading';

const BLOCK = '_bkNode_block';
/** Time after which a player who waits for an answer is told so; the same as for a page that loads slowly. */
const PATIENCE_MS = 1000;

/** What a `showBlock` asks for. */
interface Wish {
  tag: number;
  position: Vec2 | null;
  seconds: number;
  spinner: boolean;
}

/** The time from a `showBlock` to the next `hideBlock`, which ends all that belongs to it. */
interface Blocking {
  /** What the last `showBlock` asked for. */
  wish: Wish;
  hideTm: WallTimer | null;
  /** Number of pieces of work that are under way. */
  works: number;
  /** Whether the loading overlay is shown because of `blockForAnswer`. */
  isTelling: boolean;
}

/** Keeps touches from the whole screen. Callers aren't counted: the first `hideBlock` frees the screen for all. */
export function makeTouchBlocker() {
  let cheche: Node | null = null;
  let loading: Promise<void> | null = null;
  /** Null while the screen is free; set also while the blocker is still loading. */
  let blocking: Blocking | null = null;

  const find = (): Node | null => findCanvas()?.child(BLOCK) ?? null;

  const load = async (): Promise<void> => {
    const node = await makeNode(prefabs.block);
    loading = null;
    if (!node) return;
    node.name = BLOCK;
    node.active = false;
    findCanvas()?.addChild(node);
  };

  const putUp = (block: Node, current: Blocking): void => {
    const { tag, position, seconds, spinner } = current.wish;
    block.active = true;
    block.setPosition(position?.x ?? 0, position?.y ?? 0);
    gg.logger.log('showblock', tag);
    services.wall.clear(current.hideTm);
    current.hideTm = seconds > 0 ? services.wall.setTimeout(() => hideBlock(tag), seconds * 1000) : null;
    if (!cheche?.isValid) return;
    if (spinner && !cheche.parent) block.addChild(cheche);
    cheche.active = spinner;
  };

  /**
   * Blocks touches; resolves when the blocker is up. With `seconds` it hides itself after that time, unless it is shown
   * again meanwhile.
   */
  const showBlock = async (tag = -1, position: Vec2 | null = null, seconds = 0, spinner = false): Promise<void> => {
    const wish: Wish = { tag, position, seconds, spinner };
    blocking ??= { wish, hideTm: null, works: 0, isTelling: false };
    blocking.wish = wish;
    if (!find()) {
      loading ??= load();
      await loading;
    }
    const block = find();
    if (block && blocking?.wish === wish) putUp(block, blocking);
  };

  const hideBlock = (tag = -1): void => {
    if (blocking?.isTelling) hideWindowLoading();
    services.wall.clear(blocking?.hideTm);
    blocking = null;
    const block = find();
    if (!block) return;
    block.active = false;
    if (cheche?.isValid) cheche.active = false;
    gg.logger.log('hideblock', tag);
  };

  /** Whether the blocker has been loaded, shown or not. */
  const isHaveBlock = (): boolean => find() !== null;

  const isBlocked = (): boolean => blocking !== null;

  const updateBlockPos = (position: Vec2): void => {
    const block = find();
    if (block?.active) block.position = position;
  };

  /** Loads the spinner; until it is there, the blocker shows none. */
  const preLoadCheChe = async (): Promise<void> => {
    if (cheche?.isValid) return;
    const node = await makeNode(prefabs.blockSpinner);
    if (cheche?.isValid) return;
    cheche = node;
    const label = node?.child('c')?.getComponent(Label);
    if (label) label.text = '首次加载较慢，请耐心等待！。。。';
  };

  /** Blocks touches until `work` succeeds or fails. Of several works, the last one to end frees the screen. */
  const blockWhile = async <T>(work: () => T | Promise<T>): Promise<T> => {
    void showBlock();
    // Set by `showBlock`, before it waits for anything.
    const mine = blocking!;
    mine.works++;
    try {
      return await work();
    } finally {
      if (--mine.works === 0 && blocking === mine) hideBlock();
    }
  };

  const tellWait = (): void => {
    // Somebody may have freed the screen meanwhile.
    if (!blocking || !find()?.active) return;
    blocking.isTelling = true;
    showWindowLoading();
  };

  /** `blockWhile` for a question to the server: if the answer takes long, the loading overlay tells the player to wait. */
  const blockForAnswer = async <T>(ask: () => T | Promise<T>): Promise<T> => {
    const telling = services.wall.setTimeout(tellWait, PATIENCE_MS);
    try {
      return await blockWhile(ask);
    } finally {
      services.wall.clear(telling);
    }
  };

  return { showBlock, hideBlock, isHaveBlock, isBlocked, updateBlockPos, preLoadCheChe, blockWhile, blockForAnswer };
}
