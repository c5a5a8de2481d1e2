/*
 * Starts the simulator with the port and home size from the environment, prints its address, and
 * turns a taken port into a readable hint.
 */
import { startSimulator } from './server';

const { PORT = '4200', HOME_SIZE } = process.env;

try {
  const simulator = await startSimulator({
    port: Number(PORT),
    thingCount: HOME_SIZE ? Number(HOME_SIZE) : undefined,
    reportInterval: 10_000,
  });
  console.log(`hearth bloom runs at ${simulator.url}`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${PORT} is taken. Choose another one: PORT=4300 npm start`);
  process.exitCode = 1;
}
