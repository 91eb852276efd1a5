/** First in, first out. */
export class Queue<T> {
  protected readonly items: T[] = [];

  /** Adds an item; false for null and undefined, which aren't added. */
  push(item: T | null | undefined): boolean {
    if (item === null || item === undefined) return false;
    this.items.push(item);
    return true;
  }

  pop(): T | undefined {
    return this.items.shift();
  }

  /** The oldest item. */
  first(): T | null {
    return this.items[0] ?? null;
  }

  /** The newest item. */
  last(): T | null {
    return this.items.at(-1) ?? null;
  }

  size(): number {
    return this.items.length;
  }

  isEmpty(): boolean {
    return this.items.length === 0;
  }

  clear(): void {
    this.items.length = 0;
  }
}

/** Last in, first out. */
export class Stack<T> extends Queue<T> {
  override pop(): T | undefined {
    return this.items.pop();
  }
}
