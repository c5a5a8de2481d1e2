/*
 * Draws two step buttons on one page and checks in the DOM that the page's busy flag locks and
 * frees them together. A press on the first button raises the flag, both buttons read it through
 * the page, and the test lowers it by hand.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CommunicationService } from '../../backend/communication.service';
import { FakeCommunicationService } from '../../backend/fake-communication.service';
import { provideFiles } from '../../storage/files';
import { StepButtonComponent } from './step-button.component';
import { StepPageComponent } from './step-page.component';

@Component({
  selector: 'hb-test-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page [isBusy]="isBusy()">
      <hb-step-button label="Next" (pressed)="sendOnce()" />
      <hb-step-button label="Skip" />
    </hb-step-page>
  `,
})
class StepComponent {
  /**
   * Reaches the buttons through the page's input, so after each change the test has to wait for a
   * new drawing before it reads the DOM.
   */
  readonly isBusy = signal(false);
  sent = 0;

  sendOnce(): void {
    this.sent++;
    this.isBusy.set(true);
  }
}

describe('StepPageComponent', () => {
  it('takes no press while a request runs, and lets the next one in after it', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        provideTranslateService(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
      ],
    });
    const fixture = TestBed.createComponent(StepComponent);
    await fixture.whenStable();
    const [next, skip] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');

    next.click();
    await fixture.whenStable();
    // Skip was not pressed. It locks too, because a button's lock depends on the page's flag and
    // not on which button began the work.
    expect([next.disabled, skip.disabled]).toEqual([true, true]);
    // Plays the end of the request, since nothing in the component lowers the flag.
    fixture.componentInstance.isBusy.set(false);
    await fixture.whenStable();
    expect([next.disabled, skip.disabled]).toEqual([false, false]);
  });
});
