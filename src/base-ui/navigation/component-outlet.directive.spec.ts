/*
 * Places the directive in a small host whose signals supply the type and the inputs, then changes
 * one signal at a time. Comparing the button element before and after shows whether the directive
 * updated the component or made a new one.
 */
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
  readonly inputs = signal<{ name?: string }>({ name: 'desk' });
  readonly switched = vi.fn();
}

it('shows a component with just the inputs and outputs it is given now', async () => {
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  const button = () => fixture.nativeElement.querySelector('button');
  await fixture.whenStable();
  const first = button();

  host.inputs.set({ name: 'floor' });
  await fixture.whenStable();
  // The names given are still `name` and `switched`, so the same component stays and only its
  // value changes.
  expect(button()).toBe(first);
  button().click();
  // The output carries the lamp's current name, so it also shows that the new input arrived.
  expect(host.switched).toHaveBeenCalledExactlyOnceWith('floor');

  host.inputs.set({});
  await fixture.whenStable();
  // An input cannot be taken back, so losing `name` makes a new lamp, which starts with its
  // default.
  expect(button().textContent).toBe('lamp');

  // Without a type the container is emptied and nothing is created in its place.
  host.type.set(undefined);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.trim()).toBe('');
});
