import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ThingDashboardComponent, ThingDetailComponent } from '@hb/things';

/** Opens the page of a new thing behind the wizard, at the fields for its name and room. */
export async function showPairedThing(
  stack: NavigationComponent | undefined,
  uid: string,
  isTablet: boolean,
): Promise<void> {
  const dashboards = isTablet ? stack?.getStackComponentsOfType(ThingDashboardComponent) : [];
  if (dashboards?.length) {
    // On tablets, the thing's page stands beside the list: a new dashboard opens with it.
    await stack?.pushComponent(ThingDashboardComponent, { selectedThingUid: uid });
    for (const dashboard of dashboards) stack?.deleteComponent(dashboard);
  } else {
    await stack?.pushComponent(ThingDetailComponent, { thingUID: uid, scrollDownOnInit: true });
  }
}

export function removeDetailViewsOfThing(
  stack: NavigationComponent | undefined,
  uid: string,
): void {
  for (const page of stack?.getStackComponentsOfType(ThingDetailComponent) ?? []) {
    if (page.thingUID() === uid) stack?.deleteComponent(page);
  }
}
