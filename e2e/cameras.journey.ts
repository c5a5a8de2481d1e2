/*
 * Runs the page of a camera through lapsed addresses, renewed pictures, the gallery of stored
 * pictures and a photo of the device itself, on a phone and on a desktop. The tests of a group
 * share one variable for the camera page, which is set anew before each of them. What the screen
 * shows is checked together with the requests that the simulated home has counted, since a picture
 * that is no longer fetched can't be told from the screen alone. Failures and delays are ordered
 * from the home before the tap that meets them.
 */
import type { Locator, Page } from '@playwright/test';
import { App } from './support/app';
import { expect, test } from './support/journey';
import { Things } from './support/things';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

/** What the page of the simulated home's camera shows, or its view over the whole screen. */
class Camera {
  readonly picture: Locator;
  readonly video: Locator;
  /** The mark that shows on the video while it plays. */
  readonly live: Locator;

  /**
   * With a page, the locators search all of it. With the dialog, they stay inside the full screen
   * view, so its controls are not mixed up with those of the page below.
   */
  constructor(private readonly view: Page | Locator) {
    this.picture = view.getByRole('img', { name: 'Livebild' });
    this.video = view.locator('video');
    this.live = view.getByText('LIVE', { exact: true });
  }

  /**
   * The name has to match exactly, because "Vollbild" is also the beginning of "Vollbild beenden".
   */
  tap(button: string): Promise<void> {
    return this.view.getByRole('button', { name: button, exact: true }).click();
  }

  /** Passes once the video has gone on for a moment. */
  async expectToPlay(): Promise<void> {
    await expect(this.live).toBeVisible();
    // The mark alone could stand over a frozen frame, so the playback time has to grow beyond its
    // first value.
    const time = () => this.video.evaluate((video: HTMLVideoElement) => video.currentTime);
    const start = await time();
    await expect.poll(time).toBeGreaterThan(start);
  }
}

/** The parts of the page that change within a second. */
async function watchChanges(): Promise<string[]> {
  // The function runs in the browser through page.evaluate and can use nothing from this module.
  // The set folds repeated changes, so an image that gets two new sources leaves one entry, "IMG
  // src".
  const seen = new Set<string>();
  const observer = new MutationObserver((records) => {
    for (const { attributeName, target, type } of records) {
      // Records of added or removed nodes have no attribute name, so their type takes its place: a
      // node added to a div gives "DIV childList".
      seen.add(`${target.nodeName} ${attributeName ?? type}`);
    }
  });
  // Attributes and added or removed nodes are observed, text that changes within its node is not.
  observer.observe(document, { attributes: true, childList: true, subtree: true });
  await new Promise((resolve) => setTimeout(resolve, 1000));
  observer.disconnect();
  return [...seen];
}

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    let camera: Camera;
    test.beforeEach(async ({ app, page }) => {
      // A lapsed address answers with 403, which the camera services log.
      app.expectErrors(403, /Could not load camera image/, /Cannot access (url|camera video)/);
      await app.startFirst();
      await new Things(page).open('Kamera Einfahrt');
      camera = new Camera(page);
    });

    async function openGallery(app: App): Promise<void> {
      // Callers can go on at once, as the gallery is in view when this returns.
      await app.follow(app.page.getByRole('button', { name: 'Bilder ansehen' }));
      await expect(app.page.locator('hb-thing-image-gallery')).toBeVisible();
    }

    test('picture and video come back when their addresses have lapsed', async ({ home, page }) => {
      await expect(camera.picture).toBeVisible();
      await home.letCameraAddressesLapse();
      // The picture has to vanish first. Without this check, the old one still on screen would
      // satisfy the next line. The mark of the video is treated the same way below.
      await expect(camera.picture).toBeHidden();
      await expect(camera.picture).toBeVisible();

      await camera.tap('Video');
      await camera.expectToPlay();
      await home.letCameraAddressesLapse();
      await expect(camera.live).toBeHidden();
      await camera.expectToPlay();

      await camera.tap('Vollbild');
      const fullscreen = new Camera(page.getByRole('dialog'));
      await fullscreen.tap('Qualität: LOW');
      await fullscreen.expectToPlay();
      // Compares width and height only, as the viewport has no x or y.
      expect(await fullscreen.video.boundingBox()).toMatchObject(viewport);
      await fullscreen.tap('Vollbild beenden');
      await camera.expectToPlay();
    });

    test('a new picture changes nothing else, and none comes while the page is covered', async ({
      app,
      home,
      page,
    }) => {
      await expect(camera.picture).toBeVisible();
      // Each try watches for a whole second and is repeated while other parts still change after
      // the opening. An empty list fails too, so at least one new source has to arrive within the
      // second.
      await expect.poll(() => page.evaluate(watchChanges)).toEqual(['IMG src']);

      const countPictures = () => home.countRequests('live.jpg');
      const expectRest = async () => {
        await expect(camera.picture).toBeHidden();
        // A request that was already on its way may still be counted in this half second. After
        // it, the count has to stand still for 1.5 s, longer than the second in which a visible
        // picture was renewed.
        await page.waitForTimeout(500);
        const before = await countPictures();
        await page.waitForTimeout(1500);
        expect(await countPictures()).toBe(before);
      };
      await openGallery(app);
      await expectRest();
      await app.tabs.getByText('Räume').click();
      await expectRest();
    });

    test('stored pictures are found by day, saved and deleted', async ({ app, home, page }) => {
      app.expectErrors(503);
      // Only one request fails, so the tap on "Noch einmal versuchen" gets its answer.
      await home.disturb({ request: '/summary', status: 503, times: 1 });
      await openGallery(app);
      await camera.tap('Noch einmal versuchen');
      const days = page.locator('hb-thing-image-gallery [aria-expanded]');
      await expect(days).toHaveCount(6);
      await days.nth(1).click();
      const pictures = page.locator('hb-stored-image-tile img');
      await expect(pictures).toHaveCount(14);
      await pictures.nth(2).click();
      // The number runs across the days: the third picture of the second day is number 8, because
      // five newer or older ones of the first day come before it.
      await expect(page.getByText('8 von 60')).toBeVisible();
      // The wait starts before the tap, as a download that begins earlier would be missed.
      const download = page.waitForEvent('download');
      await camera.tap('Bild speichern');
      expect((await download).suggestedFilename()).toMatch(/^Kamera Einfahrt_.*\.jpg$/);
      await expect(page.getByText('Bild gespeichert')).toBeVisible();

      await home.disturb({ request: 'DELETE', status: 503, times: 1 });
      await camera.tap('Bild löschen');
      await expect(page.getByText('Bild nicht gelöscht')).toBeVisible();
      // A button takes no second press within half a second.
      await page.waitForTimeout(500);
      await camera.tap('Bild löschen');
      await expect(pictures).toHaveCount(13);
    });

    test('a slow deletion closes its own picture, and no other', async ({ app, home, page }) => {
      await openGallery(app);
      await page.locator('hb-thing-image-gallery [aria-expanded]').nth(1).click();
      const pictures = page.locator('hb-stored-image-tile img');
      const detail = page.locator('hb-thing-image-detail');
      // Three seconds leave time to move on to the next picture while the deletion of the first is
      // still under way.
      await home.disturb({ request: 'DELETE', delay: 3000 });

      await pictures.nth(2).click();
      await expect(page.getByText('8 von 60')).toBeVisible();
      await camera.tap('Bild löschen');
      await page.getByRole('group', { name: '8 von 60' }).press('ArrowRight');
      const next = page.getByText('9 von 60');
      await expect(next).toBeVisible();
      // The time identifies the picture. After the deletion its number changes from "9 von 60" to
      // "8 von 59", but the time has to stay, or another picture has taken its place.
      const time = await detail.locator('.image-detail__time').textContent();
      await expect(page.getByText('8 von 59')).toBeVisible();
      await expect(detail.locator('.image-detail__time')).toHaveText(time!);

      await camera.tap('Bild löschen');
      // Leaves the picture while its deletion is still waiting. When that ends, 14 pictures less
      // two make 12, and the gallery must not be closed along with a picture that is already gone.
      await page.getByRole('button', { name: 'Zurück' }).click();
      await expect(detail).toHaveCount(0);
      await expect(pictures).toHaveCount(12);
      await expect(page.locator('hb-thing-image-gallery')).toBeVisible();
    });

    test('a device gets a photo, which the next phone shows too', async ({
      browser,
      home,
      page,
    }) => {
      const chooser = page.waitForEvent('filechooser');
      await camera.tap('Bild des Geräts ändern');
      await camera.tap('Foto aufnehmen');
      await (await chooser).setFiles('simulator/cameras/clip/pictures/3.jpg');
      const findPicture = (view: Page) => view.locator('hb-thing-image-selector hb-coin-image');
      await expect(findPicture(page)).toBeVisible();
      // The next phone starts only after a further request for this data. If it started sooner, it
      // could load before the photo has reached the home.
      await expect.poll(() => home.countRequests('things-meta')).toBeGreaterThan(1);

      // A new context shares no storage with the first one, so the photo can't come from the
      // browser's own data.
      const context = await browser.newContext({ baseURL: process.env['APP_URL'], viewport });
      const next = new App(await context.newPage(), home, []);
      await next.startFirst();
      await new Things(next.page).open('Kamera Einfahrt');
      await expect(findPicture(next.page)).toBeVisible();
      await context.close();
    });
  });
}
