import { ChangeDetectionStrategy, Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ModalContainerComponent, ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { StoreService } from '@hb/core/store';
import { CameraService, FakeCameraService, NoPhotoError } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { ThingMetaInfoService } from '@hb/things/data';
import { ThingImageSelectorComponent } from './thing-image-selector.component';

@Component({
  selector: 'hb-test-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ModalContainerComponent, ThingImageSelectorComponent],
  template: `
    <hb-thing-image-selector thingUID="lamp" color="room-red" />
    <hbb-modal-container />
  `,
})
class PageComponent {}

describe('ThingImageSelectorComponent', () => {
  let camera: FakeCameraService;
  let fixture: ComponentFixture<PageComponent>;
  const change = vi.fn<ThingMetaInfoService['changeMetaInfo']>();

  beforeEach(async () => {
    camera = new FakeCameraService();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: CameraService, useValue: camera }],
    });
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.inject(ThingMetaInfoService).changeMetaInfo = change.mockReset();
    fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
  });

  async function select(action: string): Promise<void> {
    fixture.nativeElement.querySelector('button').click();
    const name = `button[name=action-bar-image_${action}]`;
    const button = await vi.waitUntil(() => document.querySelector<HTMLElement>(name));
    button.dispatchEvent(new MouseEvent('click'));
    await fixture.whenStable();
  }
  const hasImage = () => fixture.nativeElement.querySelector('hb-coin-image') !== null;
  const skips = () => TestBed.inject(StoreService).getState().app.skipReloadApp;

  it('shows a new photo at once', async () => {
    change.mockReturnValue(new Promise(() => undefined));
    await select('take-image');
    await vi.waitFor(() => expect(hasImage()).toBe(true));
    expect(change).toHaveBeenCalledExactlyOnceWith('lamp', { image: camera.photo });
  });

  it('goes back to the former picture when the new one cannot be stored', async () => {
    change.mockRejectedValue(new Error('offline'));
    await select('select-image');
    await vi.waitFor(() => expect(TestBed.inject(ToastService).toasts()).toHaveLength(1));
    await vi.waitFor(() => expect(hasImage()).toBe(false));
  });

  it('keeps a newer photo when an earlier one cannot be stored', async () => {
    const first = Promise.withResolvers<void>();
    change.mockReturnValueOnce(first.promise).mockReturnValue(new Promise(() => undefined));
    await select('take-image');
    await vi.waitFor(() => expect(hasImage()).toBe(true));
    await vi.waitUntil(() => !document.querySelector('[name^=action-bar-image]'));
    const takeImage = vi.spyOn(camera, 'takeImage').mockResolvedValue({ ...camera.photo! });
    await select('take-image');
    await vi.waitFor(() => expect(takeImage).toHaveBeenCalled());
    await vi.waitFor(() => expect(skips()).toBe(false));
    first.reject(new Error('offline'));
    await vi.waitFor(() => expect(change).toHaveBeenCalledTimes(2));
    await fixture.whenStable();
    expect(hasImage()).toBe(true);
  });

  it.each([
    ['none is taken', () => Promise.resolve(null), 0],
    ['the phone brings none', () => Promise.reject(new NoPhotoError('cancelled?')), 0],
    ['it cannot be read', () => Promise.reject(new Error('no picture')), 1],
  ])('changes nothing when %s', async (_, answer, toasts) => {
    const takeImage = vi.spyOn(camera, 'takeImage').mockImplementation(answer);
    await select('take-image');
    expect(takeImage).toHaveBeenCalled();
    await vi.waitFor(() => expect(skips()).toBe(false));
    expect(TestBed.inject(ToastService).toasts()).toHaveLength(toasts);
    expect(change).not.toHaveBeenCalled();
  });
});
