/*
 * Runs two overlapping checks of isFree and settles them in turn, to show that the later one takes
 * over checkedThingUID and the earlier one ends quietly.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { AlertService } from '@hb/controls';
import { provideFakeHome } from '@hb/testing';
import { ScenarioConflictService } from './scenario-conflict.service';

it('answers for the thing that the user wants to change last', async () => {
  const ask = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideFakeHome(), { provide: AlertService, useValue: { ask } }],
  });
  const service = TestBed.inject(ScenarioConflictService);
  const conflict = { title: 'In use', message: '', confirm: 'OK' };
  const isLampInUse = new Subject<boolean>();
  const isFanInUse = new Subject<boolean>();
  const lamp = service.isFree('lamp', () => firstValueFrom(isLampInUse), conflict);
  const fan = service.isFree('fan', () => firstValueFrom(isFanInUse), conflict);
  // isFree has called its callback before its first await, so firstValueFrom already listens and
  // this value is not lost. The lamp is in use, yet nothing is asked, because 'fan' has replaced
  // it.
  isLampInUse.next(true);
  expect(await lamp).toBe(false);
  expect(ask).not.toHaveBeenCalled();
  expect(service.checkedThingUID()).toBe('fan');
  isFanInUse.next(false);
  expect(await fan).toBe(true);
  expect(service.checkedThingUID()).toBeUndefined();
});
