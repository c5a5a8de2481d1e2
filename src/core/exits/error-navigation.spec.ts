import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ErrorNavigation } from './error-navigation';

@Component({ template: '' })
class EmptyPage {}

afterEach(() => vi.restoreAllMocks());

it.each([
  [true, 'CANCEL'],
  [false, 'NETWORK'],
])('online: %s, speaks of %s and leaves the address for a reload', async (online, key) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'error', component: EmptyPage },
        { path: '', component: EmptyPage },
      ]),
    ],
  });
  await RouterTestingHarness.create('/');

  TestBed.inject(ErrorNavigation).show('CANCEL');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/error;errorKey=${key}`));
  expect(TestBed.inject(Location).path()).toBe('');
});
