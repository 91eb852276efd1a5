import { Component, Label, Node, tween } from '#engine';
import { Headless } from '#src/engine/headless/Headless';

const COUNT = 200;
const SECONDS = 600;

class Ticker extends Component {
  static override readonly className = 'Ticker';
  ticks = 0;

  override onLoad(): void {
    this.schedule(() => {
      this.ticks++;
    }, 0.1);
  }
}

/** How much faster than real time a scene with 200 tweens and timers runs. */
export function headlessSpeedup(): number {
  const game = new Headless();
  for (let i = 0; i < COUNT; i++) {
    const node = new Node('ticker');
    node.addComponent(Label, { text: String(i) });
    node.addComponent(Ticker);
    game.root.addChild(node);
    tween(node)
      .forever(tween(node).to(0.5, { x: 100 }, 'quadOut').to(0.5, { x: 0 }))
      .start();
  }
  game.frames(600);
  const start = performance.now();
  game.frames(SECONDS * 60);
  const speedup = (SECONDS * 1000) / (performance.now() - start);
  game.end();
  return speedup;
}
