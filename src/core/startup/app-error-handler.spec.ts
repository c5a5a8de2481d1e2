/*
 * Boots a small app in which one card throws while it is drawn and the next one is sound. The
 * handler has to report the error and draw again, so that the sound card's text appears after all.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppErrorHandler } from './app-error-handler';

@Component({
  selector: 'hb-faulty-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `{{ fail() }}`,
})
class FaultyCardComponent {
  fail(): string {
    throw new Error('broken');
  }
}

@Component({
  selector: 'hb-sound-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `{{ 'Lampe' }}`,
})
class SoundCardComponent {}

@Component({
  selector: 'hb-test-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FaultyCardComponent, SoundCardComponent],
  template: `<hb-faulty-card /><hb-sound-card />`,
})
class HomeComponent {}

it('draws what a faulty card has left blank', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  // The host must be in the document first, because bootstrapping looks it up by the component's
  // selector.
  const host = document.createElement('hb-test-home');
  document.body.append(host);
  const app = await bootstrapApplication(HomeComponent, {
    providers: [{ provide: ErrorHandler, useClass: AppErrorHandler }],
  });
  // The second drawing runs in a timer, so the text is not there at once.
  await vi.waitFor(() => expect(host.textContent).toBe('Lampe'));
  expect(log).toHaveBeenCalledWith('ERROR', expect.objectContaining({ message: 'broken' }));
  // This app was started without TestBed, which therefore will not clean it up.
  app.destroy();
});
