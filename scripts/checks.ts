import { type ChildProcess, spawn } from 'node:child_process';

/** A command to run. One marked as "tests" also fails when it reports no test. */
type Check = readonly [name: string, command: string, kind?: 'tests'];

interface Result {
  readonly passed: number;
  readonly failed: number;
}

/** The checks of a step run side by side, the steps one after the other. */
const steps: readonly (readonly Check[])[] = [
  [
    ['Format', 'prettier --check .'],
    ['Lint', 'eslint .'],
    ['Types of the app', 'ngc -p tsconfig.app.json --noEmit'],
    ['Types of its tests', 'tsc -p tsconfig.spec.json --noEmit'],
    ['Types of the tools', 'tsc -p tsconfig.node.json'],
    ['Production build', 'npm run build'],
  ],
  // These read the icons and illustrations that the build has made.
  [
    ['Texts, icons, illustrations', 'npm run test:assets', 'tests'],
    ['Simulated home', 'npm run test:simulator', 'tests'],
  ],
  // Tests in a browser run alone, or a busy moment of the machine would look like a fault.
  [['Units and components', 'npm run test:units', 'tests']],
  [['Journeys', 'npm run e2e', 'tests']],
];

/** Only a check that hangs takes this long. */
const TIME_LIMIT = 15 * 60_000;
const LINES_OF_A_FAILURE = 80;

const running = new Set<ChildProcess>();

async function run([name, command, kind]: Check): Promise<Result> {
  const start = Date.now();
  const { code, output } = await execute(command);
  const seconds = Math.round((Date.now() - start) / 1000);

  const { passed, failed } = kind ? countTests(output) : { passed: 1, failed: 0 };
  const isFine = code === 0 && passed > 0 && failed === 0;
  // A command may fail without a failed test. That counts as one failure.
  const result = isFine ? { passed, failed } : { passed: kind ? passed : 0, failed: failed || 1 };

  console.log(`${isFine ? '✔' : '✘'} ${name} (${seconds} s${kind ? `, ${inWords(result)}` : ''})`);
  if (!isFine) {
    const tail = output.trimEnd().split('\n').slice(-LINES_OF_A_FAILURE);
    console.log([`\n$ ${command}`, ...tail].join('\n    '), '\n');
  }
  return result;
}

function execute(command: string): Promise<{ code: number | null; output: string }> {
  const child = spawn(command, {
    shell: true,
    // Makes a process group, so that the command can be stopped with all that it has started.
    detached: true,
    env: { ...process.env, NO_COLOR: '1', FORCE_COLOR: undefined },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  running.add(child);
  const limit = setTimeout(() => stop(child), TIME_LIMIT);
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text: string) => (output += text));
  }
  return new Promise((resolve) => {
    child.on('close', (code) => {
      clearTimeout(limit);
      running.delete(child);
      resolve({ code, output });
    });
  });
}

function stop({ pid }: ChildProcess): void {
  if (pid) process.kill(-pid);
}

/** Both test runners end with lines such as "Tests  2 failed | 30 passed" or "2 failed". */
function countTests(output: string): Result {
  const summary = output.match(/^ +(Tests +)?\d+ (passed|failed).*$/gm)?.join() ?? '';
  const count = (outcome: string) =>
    Number(summary.match(new RegExp(`(\\d+) ${outcome}`))?.[1] ?? 0);
  return { passed: count('passed'), failed: count('failed') };
}

function inWords({ passed, failed }: Result): string {
  return `${passed} passed, ${failed} failed`;
}

process.on('SIGINT', () => process.exit(130));
process.on('exit', () => running.forEach(stop));

const results: Result[] = [];
for (const step of steps) results.push(...(await Promise.all(step.map(run))));
const sum = (outcome: keyof Result) =>
  results.reduce((total, result) => total + result[outcome], 0);
const total = { passed: sum('passed'), failed: sum('failed') };
console.log(`\n${inWords(total)}`);
if (total.failed) process.exitCode = 1;
