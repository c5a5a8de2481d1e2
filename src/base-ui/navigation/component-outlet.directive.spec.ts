import { ChangeDetectionStrategy, Component, input, output, signal, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ComponentOutletDirective } from './component-outlet.directive';

@Component({
  selector: 'hbb-test-lamp',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<button (click)="switched.emit(name())">{{ name() }}</button>`,
})
class LampComponent {
  readonly name = input('lamp');
  readonly switched = output<string>();
}

@Component({
  selector: 'hbb-test-host',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective],
  template: `
    <ng-container
      [hbbComponentOutlet]="type()"
      [hbbComponentOutletInputs]="inputs()"
      [hbbComponentOutletOutputs]="{ switched }"
    />
  `,
})
class HostComponent {
  readonly type = signal<Type<unknown> | undefined>(LampComponent);
  readonly inputs = signal({ name: 'desk' });
  readonly switched = vi.fn();
}

it('shows a component with inputs and outputs until it gets another one', async () => {
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  const button = () => fixture.nativeElement.querySelector('button');
  await fixture.whenStable();
  const first = button();

  host.inputs.set({ name: 'floor' });
  await fixture.whenStable();
  expect(button()).toBe(first);
  button().click();
  expect(host.switched).toHaveBeenCalledExactlyOnceWith('floor');

  host.type.set(undefined);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.trim()).toBe('');
});
