import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent, type Observable } from 'rxjs';

/** What happens to the app on a phone. Of these, a browser only has the back button. */
@Injectable({ providedIn: 'root' })
export class EventListenerService {
  private readonly document = inject(DOCUMENT);

  onBackButton(): Observable<Event> {
    return fromEvent(this.document, 'backbutton');
  }

  /** Another app comes in front. */
  onPause(): Observable<Event> {
    return fromEvent(this.document, 'pause');
  }

  onResume(): Observable<Event> {
    return fromEvent(this.document, 'resume');
  }
}
