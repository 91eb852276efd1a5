import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { findChromium } from '#tools/findChromium';
import { pictures } from '#tools/vite/pictures';

if (!findChromium() && !process.env.CI)
  console.warn('The browser tests are left out: there is no Chromium on PATH or in CHROMIUM.');

// Tests begin at fixed times. In other time zones, these would be other hours and sometimes other days.
process.env.TZ = 'UTC';

/** Browser tests and tests of tools: some take long, and the game's settings would disturb the code generator. */
const apart = 'tests/{browser,tools}/**/*.test.ts';

/** Test files that are small but take long. Large files are begun first: these, begun last, would run on alone. */
const long = /(dev\/gallery|localserver\/day|tools\/month|tools\/taps)\.test\.ts$/;

class LongFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files);
    const isLong = ({ moduleId }: TestSpecification): boolean => long.test(moduleId);
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))];
  }
}

export default defineConfig({
  plugins: [pictures()],
  test: {
    // Only failing tests show their console output.
    silent: 'passed-only',
    // Long enough for busy machines: it only ends tests that hang.
    testTimeout: 600_000,
    setupFiles: ['tests/kit/setup.ts'],
    sequence: { sequencer: LongFirst },
    projects: [
      // These share their processes: loading the game anew for each file takes longer than the tests.
      { extends: true, test: { name: 'game', include: ['tests/**/*.test.ts'], exclude: [apart], isolate: false } },
      // Afterwards, as many as leave each browser a core, and some time of another one.
      { extends: true, test: { name: 'apart', include: [apart], maxWorkers: '75%', sequence: { groupOrder: 1 } } },
    ],
  },
});
