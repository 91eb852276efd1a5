import { services } from '#engine';

export type Mood = 'answers' | 'is late' | 'answers twice' | 'refuses' | 'is silent';

/** Answers a question as a runtime in this mood does, and never at once. */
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
