import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ErrorNavigation } from './error-navigation';

@Component({ template: '' })
class EmptyPage {}

it('hands the page its key and leaves the address for a reload', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'error', component: EmptyPage },
        { path: '', component: EmptyPage },
      ]),
    ],
  });
  await RouterTestingHarness.create('/');

  TestBed.inject(ErrorNavigation).show('NETWORK');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/error;errorKey=NETWORK'));
  expect(TestBed.inject(Location).path()).toBe('');
});
