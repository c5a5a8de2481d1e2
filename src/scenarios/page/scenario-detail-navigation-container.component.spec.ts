/*
 * Opens the icon page inside the container and checks that picking an icon reaches the callback in
 * the page's config and also makes the container report that the page was left.
 */
import { TestBed } from '@angular/core/testing';
import { provideFakeHome } from '@hb/testing';
import { ScenarioIconOverviewComponent } from '../look/scenario-icon-overview.component';
import { ScenarioDetailNavigationContainerComponent } from './scenario-detail-navigation-container.component';

it('tells when something was chosen on its page', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const fixture = TestBed.createComponent(ScenarioDetailNavigationContainerComponent);
  const iconSelected = vi.fn();
  const config = { iconSelected, currentIconId: 'custom_tv' };
  fixture.componentRef.setInput('detailConfig', {
    component: ScenarioIconOverviewComponent,
    config,
  });
  const left = vi.fn();
  fixture.componentInstance.onNavigateBack.subscribe(left);
  // The container pushes the page in `ngOnInit`, so the grid can be queried only once the fixture
  // has settled.
  await fixture.whenStable();

  const icons = fixture.nativeElement.querySelectorAll('hb-icon-grid button');
  expect(icons).toHaveLength(74);
  icons[1].click();
  expect(iconSelected).toHaveBeenCalledWith('scenario-away-from-home');
  // Leaving may finish after the click has returned, so this polls; an immediate check could come
  // too early.
  await vi.waitFor(() => expect(left).toHaveBeenCalledTimes(1));
});
