import { beforeEach, expect, it } from 'vitest';
import type { GatewayStatus } from '../home/records';
import { startTestHome, type App } from '../testing';

const home = await startTestHome();
let app: App;
beforeEach(async () => {
  app = await home.startAfresh();
  await home.steer('PUT', 'pace');
});

function latestStatus(): string {
  const statuses = app.events('gateway-status-update-event-v2') as GatewayStatus[];
  const { gatewayStatus, firmwareUpdate } = statuses.at(-1)!;
  const tasks = Object.values(firmwareUpdate ?? {}).flat() as { status: string }[];
  const done = tasks.filter(({ status }) => status === 'SUCCESS').length;
  return [gatewayStatus.detail, gatewayStatus.info.replace(/.*[._]/, ''), done].join(' ');
}

it('updates its firmware step by step, and can be stopped only at the beginning', async () => {
  const firmwareStatus = {
    status: 'UPDATE_AVAILABLE',
    availableVersion: '4.3.0',
    mandatory: false,
  };
  await home.steer('PUT', 'status', { firmwareStatus });
  for (const stopAfter of [1, undefined]) {
    await app.request('trigger-firmware-update-v1', {});
    for (let step = 0; step < 8 && !latestStatus().startsWith('OPERATIONAL'); step++) {
      if (step === stopAfter) await app.request('cancel-firmware-update-v1', {});
      await home.steer('POST', 'pace');
      if (step === 3) await expect.poll(latestStatus).toBe('RUNNING ALIVE 3');
    }
    await expect.poll(latestStatus).toBe(`OPERATIONAL ${stopAfter ? 'CANCELLED' : 'SUCCESS'} 0`);
  }
  const path = `/gateway-service/api/v1/gateways/${home.gateway}/firmwares`;
  expect(await (await home.request('GET', path)).json()).toMatchObject({ currentVersion: '4.3.0' });
});

it('makes a backup and restores it', async () => {
  const folder = `/gateway-service/api/v1/gateways/${home.gateway}/backups`;
  const list = async () => (await home.request('GET', folder)).json();
  const before = await list();
  await app.request('backup.backup-create-start-request-v1', {
    type: 'MANUAL',
    description: 'Neu',
  });
  await expect.poll(latestStatus).toContain('CREATING_BACKUP');
  await home.steer('POST', 'pace');
  await app.bodies('backup.backup-upload-success-event-v1', 1);
  const [backup, ...others] = await list();
  expect([backup.description, others]).toEqual(['Neu', before]);

  await app.request('backup.backup-restore-start-request-v1', { uuid: backup.uuid });
  await expect.poll(latestStatus).toContain('RESTORING_BACKUP');
  await home.steer('DELETE', 'pace');
  await expect.poll(latestStatus, { timeout: 4000 }).toContain('OPERATIONAL');
  expect((await home.request('DELETE', `${folder}/${backup.uuid}`)).status).toBe(204);
  expect(await list()).toEqual(before);
});

it('is found and registered by somebody who has no gateway yet', async () => {
  const ask = async (method: string, path: string, headers: object, body?: object) => {
    const response = await fetch(`${home.url}/user-service/api/v1/${path}`, {
      method,
      headers: { 'Content-Type': 'application/json', ...headers },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };
  const authorization = `ForeignAccess neu-service`;
  const context = 'functions/get-user-context-by-auth-header';
  expect((await ask('GET', context, { authorization })).gateways).toEqual({});
  // The scan works without a login: a cookie tells whose browser it is.
  const [serialNumber] = await ask('GET', 'functions/ip-scan', { cookie: 'simulated-home=neu' });
  const gateway = await ask('PUT', 'gateways', { authorization }, { serialNumber });
  expect((await ask('GET', context, { authorization })).gateways).toEqual({
    [gateway.uuid]: gateway,
  });
});
