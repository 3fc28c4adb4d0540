/** The device's store for tests: it can be looked into, be slow, and run full. */
export class MemoryPreferences {
  /** Milliseconds that the next writes take, one after another. */
  delays: number[] = [];
  /** How many characters of values fit in. */
  room = Infinity;

  constructor(public stored: Record<string, string> = {}) {}

  async get(key: string): Promise<string | null> {
    return this.stored[key] ?? null;
  }

  async set(key: string, value: string): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve, this.delays.shift() ?? 0));
    const others = Object.entries(this.stored).filter(([name]) => name !== key);
    if (others.reduce((sum, [, text]) => sum + text.length, value.length) > this.room) {
      throw new Error('full');
    }
    this.stored[key] = value;
  }

  async remove(key: string): Promise<void> {
    delete this.stored[key];
  }

  async keys(): Promise<string[]> {
    return Object.keys(this.stored);
  }
}
