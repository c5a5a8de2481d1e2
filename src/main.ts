import { ChangeDetectionStrategy, Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';

@Component({
  selector: 'hb-router',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `hearth bloom`,
})
class RouterComponent {}

void bootstrapApplication(RouterComponent);
