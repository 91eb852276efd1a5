import { Component, services } from '#engine';

/** Adds a hook after the first frame, and work that is spread over frames. */
export abstract class EnhancedComponent extends Component {
  static override readonly className: string = 'EnhancedComponent';

  override start(): void {
    this.afterStart();
  }

  /** Runs once, in the first frame after the component became active. */
  afterStart(): void {}

  /**
   * Works through `steps`, for up to `budgetMs` of each frame, and answers when all are done. The first slice runs
   * inside the call. When the component is destroyed, the remaining steps never run.
   */
  executePreFrame(steps: Iterator<unknown>, budgetMs: number): Promise<void> {
    return new Promise((resolve, reject) => {
      const slice = (): void => {
        const begun = services.wall.now();
        let done = false;
        try {
          do done = steps.next().done === true;
          while (!done && services.wall.now() - begun <= budgetMs);
        } catch (error) {
          reject(error);
          return;
        }
        if (done) resolve();
        else this.scheduleOnce(slice);
      };
      slice();
    });
  }
}
