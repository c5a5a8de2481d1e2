import { Injectable } from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';
import { Subject } from 'rxjs';

interface Choice {
  readonly button: object;
  readonly group: string;
}

/** Tells all radio buttons of the app which one was chosen, so that the others of its group give way. */
@Injectable({ providedIn: 'root' })
export class RadiobuttonService {
  readonly choices = new Subject<Choice>();
  private readonly groups = new WeakMap<object, string>();

  /** The group of all buttons in a view that have no group name. */
  groupOf(view: object): string {
    const group = this.groups.get(view) ?? NumberUtils.uuidv4();
    this.groups.set(view, group);
    return group;
  }
}
