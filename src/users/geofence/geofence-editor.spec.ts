/*
 * Drives a GeofenceEditor against the real store, with reports dispatched by hand in place of the
 * gateway's answers. It checks that a chosen position outlasts the answer to an earlier choice,
 * and ends once it is stored or refused.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { GeofenceEditor } from './geofence-editor';

const [school, park, lake] = [1, 2, 3].map((lng) => ({ lat: 51, lng }));

it('shows the latest choice until it is stored or refused, and then what others do', () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const store = TestBed.inject(StoreService);
  const report = (type: string, payload: object) =>
    store.dispatch({ type, payload: { uid: 'g', ...payload } });
  const answer = (position: object) => report('CHANGE_GEOFENCE_POSITION_FINISHED', position);
  report('UPDATE_GEOFENCE', { ...school, label: 'Schule', radius: 400 });
  const editor = TestBed.runInInjectionContext(() => new GeofenceEditor(signal('g')));

  editor.choosePosition(park);
  editor.choosePosition(lake);
  // The stored place becomes park while lake is chosen. They differ, so the choice stays.
  answer(park);
  expect(editor.position()).toEqual(lake);
  answer(lake);
  // The same object, not just an equal one: `position` compares with `isEqual` and keeps its
  // earlier record.
  expect(editor.position()).toBe(lake);
  answer(school);
  expect(editor.position()).toEqual(school);

  editor.choosePosition(park);
  report('CHANGE_GEOFENCE_POSITION_ERROR', park);
  expect(editor.position()).toEqual(school);
  expect(TestBed.inject(FakeCommunicationService).calls).toHaveLength(3);
});
