import { randomUUID } from 'node:crypto';
import { perHome } from '../domain';
import type { Home } from '../home/home';
import { Refusal, type FirmwareUpdate, type GatewayStatus } from '../home/records';
import { DAY } from '../home/time';
import { Pace } from './pace';

interface Backup {
  uuid: string;
  type: 'INITIAL' | 'MANUAL' | 'PERIODIC' | 'SYSTEM' | 'FIRMWARE_UPDATE';
  backupCreated: string;
  description?: string;
}

const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

const tasks = (count: number) => Array.from({ length: count }, () => ({ status: 'PENDING' }));
const phases = [
  ['EXECUTING_PRE_TASKS', 'preUpdateTasks'],
  ['RUNNING', 'updateTasks'],
  ['EXECUTING_POST_TASKS', 'postUpdateTasks'],
] as const;

/** What keeps the gateway busy for a while: updates of its firmware, and backups. */
class Works {
  readonly pace = new Pace();
  firmware = { currentVersion: '4.2.1', lastUpdatedAt: daysAgo(41) };
  backups: Backup[] = [
    { uuid: randomUUID(), type: 'PERIODIC', backupCreated: daysAgo(2) },
    { uuid: randomUUID(), type: 'PERIODIC', backupCreated: daysAgo(9) },
    {
      uuid: randomUUID(),
      type: 'MANUAL',
      backupCreated: daysAgo(23),
      description: 'Vor dem Umbau im Wohnzimmer',
    },
    { uuid: randomUUID(), type: 'FIRMWARE_UPDATE', backupCreated: daysAgo(41) },
    { uuid: randomUUID(), type: 'INITIAL', backupCreated: daysAgo(417) },
  ];
  private isCancelled = false;

  constructor(private readonly home: Home) {}

  async update(): Promise<void> {
    const { status, availableVersion } = this.home.status.firmwareStatus;
    if (status !== 'UPDATE_AVAILABLE' || !availableVersion || this.isBusy()) {
      this.home.announce('trigger-firmware-update-failed-v1', { message: 'NO_UPDATE_POSSIBLE' });
      return;
    }
    this.isCancelled = false;
    const update = { preUpdateTasks: tasks(2), updateTasks: tasks(3), postUpdateTasks: tasks(1) };
    this.tell('UPDATING', 'PENDING', update);
    await this.pace.next();
    for (const [detail, name] of phases) {
      for (const task of update[name]) {
        task.status = 'EXECUTING';
        this.tell('UPDATING', detail, update);
        await this.pace.next();
        if (this.isCancelled) return this.finish('FIRMWARE_UPDATE_FINISHED_CANCELLED');
        task.status = 'SUCCESS';
      }
    }
    this.firmware = { currentVersion: availableVersion, lastUpdatedAt: daysAgo(0) };
    this.home.status.firmwareStatus = { status: 'UP_TO_DATE', mandatory: false };
    this.tell('INITIALIZING', 'STARTING_ECL', null);
    await this.pace.next();
    return this.finish('FIRMWARE_UPDATE_FINISHED_SUCCESS');
  }

  /** Cancels the update, which is possible only while it is being prepared. */
  cancelUpdate(): void {
    const { value, detail } = this.home.status.gatewayStatus;
    const isPossible = value === 'UPDATING' && ['PENDING', 'EXECUTING_PRE_TASKS'].includes(detail);
    if (isPossible) this.isCancelled = true;
    else this.home.announce('cancel-firmware-update-failed-v1', { message: 'TOO_LATE' });
  }

  startBackup(description: string): void {
    this.start(async () => {
      this.tell('INITIALIZING', 'CREATING_BACKUP');
      await this.pace.next();
      const backupCreated = daysAgo(0);
      this.backups.unshift({ uuid: randomUUID(), type: 'MANUAL', backupCreated, description });
      this.finish();
      this.home.announce('backup.backup-upload-success-event-v1', {});
    });
  }

  startRestoring(uuid: string): void {
    if (!this.backups.some((backup) => backup.uuid === uuid)) {
      throw new Refusal(404, `there is no backup ${uuid}`);
    }
    this.start(async () => {
      for (const detail of ['RESTORING_BACKUP', 'APPLYING_INBOX']) {
        this.tell('INITIALIZING', detail);
        await this.pace.next();
      }
      this.finish();
    });
  }

  /** Starts a work, a moment later, so that the app first hears that its request was accepted. */
  private start(work: () => Promise<void>): void {
    if (this.isBusy()) throw new Refusal(409, 'the gateway is busy');
    setTimeout(() => void work(), 100).unref();
  }

  private isBusy(): boolean {
    return this.home.status.gatewayStatus.detail !== 'OPERATIONAL';
  }

  private finish(info?: string): void {
    this.tell('REGULAR', 'OPERATIONAL', null, info);
    // Apps that connect later are not told again.
    this.home.status.gatewayStatus.info = ALIVE;
  }

  private tell(
    value: string,
    detail: string,
    firmwareUpdate: FirmwareUpdate | null = null,
    info?: string,
  ): void {
    const gatewayStatus = { value, detail, info: info ? `GATEWAY-STATUS.${info}` : ALIVE };
    const change: Partial<GatewayStatus> = { gatewayStatus, firmwareUpdate };
    this.home.setStatus(change);
  }
}

const ALIVE = 'GATEWAY-STATUS.WEBSOCKET_CONNECTION_ALIVE';

export const worksOf = perHome((home) => new Works(home));
