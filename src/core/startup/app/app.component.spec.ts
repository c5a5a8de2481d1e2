/*
 * Draws the app over a fake backend, with no database in the browser, and waits until the overview
 * of the data policy is on the screen.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CommunicationService } from '../../backend/communication.service';
import { FakeCommunicationService } from '../../backend/fake-communication.service';
import { RestEndpoint } from '../../backend/rest-endpoint';
import { provideFiles } from '../../storage/files';
import { provideTranslations } from '../../storage/translations';
import { provideFakeStartupSteps } from '../fake-startup-steps';
import { StoreStarterService } from '../store-starter.service';
import { AppComponent } from './app.component';

it('asks what it has to ask, also where nothing can be stored and all answers come at once', async () => {
  // Comes before any service is injected, so that none of them can get hold of a real database
  // first.
  vi.spyOn(globalThis, 'indexedDB', 'get').mockReturnValue(undefined as never);
  onTestFinished(() => void vi.restoreAllMocks());
  TestBed.configureTestingModule({
    providers: [
      provideFakeStartupSteps(),
      provideFiles(),
      provideRouter([]),
      provideTranslations(),
      { provide: CommunicationService, useExisting: FakeCommunicationService },
    ],
  });
  const backend = TestBed.inject(FakeCommunicationService);
  // Has to be set before the start asks for the user. The uuid is needed too, since `AppEpics`
  // treats a user without one as a failure.
  backend.answers[`GET ${RestEndpoint.USER_CONTEXT}`] = { content: { uuid: 'u1' } };
  TestBed.inject(StoreStarterService).initialize();
  const { nativeElement } = TestBed.createComponent(AppComponent);
  await vi.waitFor(() =>
    expect(nativeElement.querySelector('hb-user-data-policy-overview')).not.toBeNull(),
  );
});
