import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { provideFakeHome } from '@hb/testing';
import { ThingIconOverviewComponent } from './thing-icon-overview.component';

describe('ThingIconOverviewComponent', () => {
  const iconSelected = vi.fn();
  let fixture: ComponentFixture<NavigationComponent>;
  let stack: NavigationComponent;

  beforeEach(async () => {
    iconSelected.mockClear();
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    fixture = TestBed.createComponent(NavigationComponent);
    stack = fixture.componentInstance;
  });

  async function open(currentIconId: string): Promise<HTMLButtonElement[]> {
    // Two pages lie below: if one too many closed, the test would see it.
    await stack.pushComponent(ThingIconOverviewComponent);
    await stack.pushComponent(ThingIconOverviewComponent);
    await stack.pushComponent(ThingIconOverviewComponent, { currentIconId, iconSelected });
    await fixture.whenStable();
    return [...stack.peekViewStack()!.elementRef.nativeElement.querySelectorAll('button')];
  }
  const marked = (icons: HTMLButtonElement[]) =>
    icons.flatMap(({ ariaPressed }, index) => (ariaPressed === 'true' ? index : []));

  it('begins with the present icon, and closes once after a choice', async () => {
    const icons = await open('custom_lamp-desk');
    expect(icons).toHaveLength(60);
    expect(icons[0].querySelector('use')!.getAttribute('href')).toBe('#custom_lamp-desk');
    expect(marked(icons)).toEqual([0]);
    icons[1].click();
    icons[2].click();
    await vi.waitFor(() => expect(marked(icons)).toEqual([1]));
    await vi.waitFor(() => expect(stack.viewStack()).toHaveLength(2));
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(stack.viewStack()).toHaveLength(2);
    expect(iconSelected.mock.calls).toEqual([['custom_ceiling-lamp']]);
  });

  it('tells nothing when the choice stays the same, and leaves no other page', async () => {
    const icons = await open('custom_tv');
    icons[0].click();
    stack.peekViewStack()!.navigateBack(false);
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(stack.viewStack()).toHaveLength(2);
    expect(iconSelected).not.toHaveBeenCalled();
  });

  it('marks none when the present icon is not among them', async () => {
    const icons = await open('no-support');
    expect(icons).toHaveLength(60);
    expect(marked(icons)).toEqual([]);
  });
});
