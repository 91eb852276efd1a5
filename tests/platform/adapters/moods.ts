import { services } from '#engine';

export type Mood = 'answers' | 'is late' | 'answers twice' | 'refuses' | 'is silent';

/** What a runtime does with a question: later, and as it likes. */
export function respond(mood: Mood, good: () => void, bad: () => void): void {
  const soon = (run: () => void, ms = 1) => services.wall.setTimeout(run, ms);
  switch (mood) {
    case 'answers':
      soon(good);
      break;
    case 'is late':
      soon(good, 8000);
      break;
    case 'answers twice':
      for (const run of [good, bad, good]) soon(run);
      break;
    case 'refuses':
      soon(bad);
  }
}
