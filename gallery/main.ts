import { provideAppInitializer } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { TOAST_CONTAINER } from '@hb/base-ui/navigation';
import { ToastContainerComponent } from '@hb/base-ui/overlays';
import { provideBackend } from '@hb/core/backend';
import { localize } from '@hb/core/startup';
import { provideFiles, provideTranslations } from '@hb/core/storage';
import { provideHomeData } from '../src/home-data';
import { provideThings } from '../src/things/provide-things';
import { GalleryComponent } from './gallery.component';

/** Puts the icon sheet into the page, as the app does. */
async function embedIcons(): Promise<void> {
  const { content } = await (await fetch('assets/icons/icons.json')).json();
  const sheet = new DOMParser().parseFromString(content, 'image/svg+xml').documentElement;
  sheet.style.display = 'none';
  document.body.append(sheet);
}

void embedIcons();
void bootstrapApplication(GalleryComponent, {
  providers: [
    { provide: TOAST_CONTAINER, useValue: ToastContainerComponent },
    provideBackend(),
    provideFiles(),
    provideTranslations(),
    provideHomeData(),
    provideThings(),
    provideAppInitializer(localize),
  ],
});
