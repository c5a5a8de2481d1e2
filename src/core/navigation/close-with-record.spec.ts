import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { closeWithRecord } from './close-with-record';

const isThere = signal(true);

@Component({
  selector: 'hb-test-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class PageComponent extends BaseView {}

@Component({
  selector: 'hb-test-record-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class RecordPageComponent extends BaseView {
  constructor() {
    super();
    closeWithRecord(this, isThere);
  }
}

it.each([
  ['on top', [PageComponent, RecordPageComponent], [PageComponent]],
  [
    'below another one',
    [PageComponent, RecordPageComponent, PageComponent],
    [PageComponent, PageComponent],
  ],
  ['that is all there is', [RecordPageComponent], [RecordPageComponent]],
])('closes the page of a deleted record: one %s', async (_name, pages, left) => {
  isThere.set(true);
  const fixture = TestBed.createComponent(NavigationComponent);
  const stack = fixture.componentInstance;
  const show = async () => {
    await fixture.whenStable();
    return stack.viewStack().map(({ constructor }) => constructor);
  };
  await show();
  for (const page of pages) await stack.pushComponent<BaseView>(page);
  expect(await show()).toEqual(pages);
  isThere.set(false);
  await vi.waitFor(async () => expect(await show()).toEqual(left));
});
