import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { ConnectionEvent, createMessage, FakeCommunicationService } from '@hb/core/backend';
import { AppActions } from '@hb/core/store';
import { type BackupDisplaydata, BackupEventType, BackupService } from '@hb/gateway/data';
import { provideFakeHome } from '@hb/testing';
import { BackupHelpComponent } from './backup-help.component';
import { BackupOverviewComponent } from './backup-overview.component';

const STATUS = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json';

@Component({ template: '' })
class OtherPage extends BaseView {}

const [old, other] = ['2. Mai', '1. Mai'].map((createdDisplay, index) => ({
  uuid: `${index}`,
  type: 'MANUAL',
  description: '',
  createdDisplay,
}));

describe('BackupOverviewComponent', () => {
  let dialogs: ComponentFixture<unknown>;
  let stack: ComponentFixture<NavigationComponent>;
  let answers: Promise<BackupDisplaydata[]>[];
  const shown = () =>
    [...stack.nativeElement.querySelectorAll('.hb-backup__date')].map(({ innerText }) => innerText);
  const press = async (page: HTMLElement, label: string) => {
    const find = () =>
      [...page.querySelectorAll('button')].find(({ innerText }) => innerText === label);
    await vi.waitFor(() => expect(find()).toBeDefined());
    find()!.click();
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    dialogs = TestBed.createComponent(ModalContainerComponent);
    stack = TestBed.createComponent(NavigationComponent);
    await Promise.all([dialogs.whenStable(), stack.whenStable()]);
    const service = TestBed.inject(BackupService);
    vi.spyOn(service, 'getBackupList').mockImplementation(() => answers.shift()!);
    vi.spyOn(service, 'deleteBackup').mockResolvedValue(null);
  });

  it('does not bring a deleted backup back with a list that was on its way', async () => {
    const late = Promise.withResolvers<BackupDisplaydata[]>();
    answers = [Promise.resolve([old, other]), late.promise, Promise.resolve([other])];
    await stack.componentInstance.pushComponent(BackupOverviewComponent);
    await vi.waitFor(() => expect(shown()).toEqual(['2. Mai', '1. Mai']));

    stack.nativeElement.querySelector('.hb-backup__header').click();
    await press(stack.nativeElement, 'BACKUP_OVERVIEW.BUTTON_DELETE_BACKUP');
    TestBed.inject(FakeCommunicationService).event$.next(
      createMessage(BackupEventType.UPLOAD_SUCCESS),
    );
    await press(dialogs.nativeElement, 'BACKUP.CONFIRM_DELETE');
    await vi.waitFor(() => expect(shown()).toEqual(['1. Mai']));
    late.resolve([old, other]);
    await stack.whenStable();
    expect(shown()).toEqual(['1. Mai']);
  });

  const deletionFailed = 'BACKUP.ERROR_TITLE_DELETE';

  it.each([
    { it: 'worked without an answer', failure: 'silence', left: ['1. Mai'], message: '' },
    {
      it: 'may still work',
      failure: 'silence',
      left: ['2. Mai', '1. Mai'],
      message: 'APP.NO_ANSWER.TITLE',
    },
    {
      it: 'is refused',
      failure: { code: 500 },
      left: ['2. Mai', '1. Mai'],
      message: deletionFailed,
    },
  ])('asks for the list again after a deletion that $it', async ({ failure, left, message }) => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    vi.spyOn(TestBed.inject(BackupService), 'deleteBackup').mockRejectedValue(failure);
    const isLeft = ({ createdDisplay }: BackupDisplaydata) => left.includes(createdDisplay);
    answers = [Promise.resolve([old, other]), Promise.resolve([old, other].filter(isLeft))];
    await stack.componentInstance.pushComponent(BackupOverviewComponent);
    await vi.waitFor(() => expect(shown()).toEqual(['2. Mai', '1. Mai']));
    stack.nativeElement.querySelector('.hb-backup__header').click();
    await press(stack.nativeElement, 'BACKUP_OVERVIEW.BUTTON_DELETE_BACKUP');
    await press(dialogs.nativeElement, 'BACKUP.CONFIRM_DELETE');
    await vi.waitFor(() => {
      expect(shown()).toEqual(left);
      expect(dialogs.nativeElement.querySelector('h1, h2')?.textContent.trim() ?? '').toBe(message);
    });
  });

  it.each([
    ['is there all the same', [old, other], ''],
    ['is not there', [other], 'APP.NO_ANSWER.TITLE'],
  ])('looks for a backup without an answer, which %s', async (_, backups, message) => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    const creation = vi.spyOn(TestBed.inject(BackupService), 'createBackup');
    creation.mockRejectedValue(new Error('no answer'));
    answers = [Promise.resolve([other]), Promise.resolve(backups)];
    const { event$ } = TestBed.inject(FakeCommunicationService);
    event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    await stack.componentInstance.pushComponent(BackupOverviewComponent);
    await vi.waitFor(() => expect(shown()).toEqual(['1. Mai']));
    await press(stack.nativeElement, 'BACKUP_OVERVIEW.BUTTON_CREATE_BACKUP');
    await press(dialogs.nativeElement, 'BACKUP.CONFIRM_CREATE');
    await vi.waitFor(() => {
      expect(shown()).toHaveLength(backups.length);
      expect(dialogs.nativeElement.querySelector('h1, h2')?.textContent.trim() ?? '').toBe(message);
    });
  });

  it('shows a backup whose report got lost with the connection', async () => {
    const { event$ } = TestBed.inject(FakeCommunicationService);
    TestBed.inject(AppActions).finishGatewaySelect({ uuid: 'g1' });
    const gatewayStatus = { value: 'REGULAR', detail: 'OPERATIONAL' };
    event$.next(createMessage(STATUS, { gatewayStatus }));
    event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    answers = [Promise.resolve([other]), Promise.resolve([old, other])];
    await stack.componentInstance.pushComponent(BackupOverviewComponent);
    await vi.waitFor(() => expect(shown()).toEqual(['1. Mai']));
    event$.next(createMessage(ConnectionEvent.CLOSED));
    event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    await vi.waitFor(() => expect(shown()).toEqual(['2. Mai', '1. Mai']));
  });

  it('offers to try again when the list could not be loaded', async () => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    answers = [Promise.reject(new Error('offline'))];
    await stack.componentInstance.pushComponent(BackupOverviewComponent);
    answers = [Promise.resolve([old])];
    await press(stack.nativeElement, 'LOAD_STATE.RETRY');
    await vi.waitFor(() => expect(shown()).toEqual(['2. Mai']));
  });

  it.each([
    ['explains backups on the first visit', false],
    ['leaves alone who has gone on', true],
  ])('%s', async (_, hasGoneOn) => {
    answers = [Promise.resolve([])];
    const { componentInstance: pages } = stack;
    await pages.pushComponent(BackupOverviewComponent);
    if (hasGoneOn) await pages.pushComponent(OtherPage);
    const helpPages = () => pages.getStackComponentsOfType(BackupHelpComponent);
    if (hasGoneOn) await new Promise((resolve) => setTimeout(resolve, 1200));
    else await vi.waitFor(() => expect(helpPages()).toHaveLength(1));
    expect(helpPages()).toHaveLength(hasGoneOn ? 0 : 1);
  });
});
