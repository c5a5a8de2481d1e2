import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

interface Choice {
  readonly button: object;
  readonly group: unknown;
}

/** Tells all radio buttons of the app which one was chosen, so that the others of its group give way. */
@Injectable({ providedIn: 'root' })
export class RadiobuttonService {
  readonly choices = new Subject<Choice>();
}
