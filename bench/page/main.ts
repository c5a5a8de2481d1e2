/*
 * Starts a bare navigation stack and fills it as the address asks: with the controls, with a
 * number of room screens, or with nothing.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { ControlsScreenComponent } from './controls-screen.component';
import { reading, RoomScreenComponent } from './room-screen.component';

const app = await bootstrapApplication(NavigationComponent);
const stack: NavigationComponent = app.components[0].instance;
const query = new URLSearchParams(location.search);
if (query.get('screen') === 'controls') await stack.pushComponent(ControlsScreenComponent);
/**
 * A missing parameter gives null, which becomes 0, so no screen is pushed.
 */
const screens = Number(query.get('screens'));
for (let index = 0; index < screens; index++) await stack.pushComponent(RoomScreenComponent);

/** Leaves a measure of that name in the trace. */
async function pushOnce(name: string): Promise<void> {
  const start = performance.now();
  // Awaited only below, so that the reading changes while the push is under way.
  const pushed = stack.pushComponent(RoomScreenComponent, null, true);
  // News from the home, which every living screen shows.
  reading.update((value) => value + 0.1);
  await pushed;
  performance.measure(name, { start });
  await stack.popComponent();
}
// Comes last, so its presence tells that the stack is filled.
Object.assign(window, { pushOnce });
