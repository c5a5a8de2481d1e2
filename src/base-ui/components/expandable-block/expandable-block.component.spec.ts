/*
 * Puts a list of fixed height into the block and measures the height of the whole block as it
 * opens, collapses and stops being expandable. Each change goes through a helper that first lets
 * Angular render and then waits for the animations, so the tests measure only heights at rest.
 */
import { TestBed } from '@angular/core/testing';
import { ExpandableBlockComponent } from './expandable-block.component';

describe('ExpandableBlockComponent', () => {
  async function createBlock(expandable: boolean) {
    const list = document.createElement('div');
    list.style.height = '400px';
    const fixture = TestBed.createComponent(ExpandableBlockComponent);
    const element: HTMLElement = fixture.nativeElement;
    element.querySelector('.hbb-expandable-block__clip')?.append(list);
    const setExpandable = async (value: boolean) => {
      fixture.componentRef.setInput('expandable', value);
      await fixture.whenStable();
      await settled();
    };
    // Must run after rendering, for only then do the animations of the new state exist to be
    // waited for.
    const settled = () =>
      Promise.all(element.getAnimations({ subtree: true }).map((animation) => animation.finished));
    fixture.componentRef.setInput('label', 'Räume');
    await setExpandable(expandable);
    return {
      setExpandable,
      height: () => element.offsetHeight,
      toggle: async () => {
        element.querySelector('button')!.click();
        await fixture.whenStable();
        await settled();
      },
    };
  }

  it('shows the start of a long list, and all of it after a tap', async () => {
    const { height, toggle } = await createBlock(true);
    expect(height()).toBe(180);
    await toggle();
    // 400 of the list and 40 of the strip.
    expect(height()).toBe(440); // The strip with the arrow has its own place.
    await toggle();
    expect(height()).toBe(180);
  });

  it('shows all of a list that is no longer expandable', async () => {
    const { height, setExpandable } = await createBlock(true);
    // Also takes the strip away, hence 400 and not 440.
    await setExpandable(false);
    expect(height()).toBe(400);
  });
});
