import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { InputHarness } from '@hb/controls/testing';
import { ENVIRONMENT, localEnvironment } from '../../settings/environment';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { AppActions } from '../../store/app.actions';
import { ErrorToastService } from '../../toasts/error-toast.service';
import { ForeignAccessLoginComponent } from './foreign-access-login.component';

describe('ForeignAccessLoginComponent', () => {
  const saveForeignAccessCode = vi.fn(() => of({ success: false, message: '' }));
  const showToast = vi.fn();

  async function open(foreignAccessAuthorizationKey: string) {
    vi.useFakeTimers();
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: ENVIRONMENT,
          useValue: { ...localEnvironment(), foreignAccessAuthorizationKey },
        },
        { provide: AppActions, useValue: { saveForeignAccessCode } },
        { provide: ErrorToastService, useValue: { show: showToast } },
        { provide: IllustrationLoaderService, useValue: { loadIllustrationById: () => of(null) } },
      ],
    });
    const fixture = TestBed.createComponent(ForeignAccessLoginComponent);
    await vi.advanceTimersByTimeAsync(0);
    const screen: HTMLElement = fixture.nativeElement;
    const [code, key] = [...screen.querySelectorAll('hbc-input')].map(
      (host) => new InputHarness(host as HTMLElement),
    );
    const button = screen.querySelector<HTMLButtonElement>('hbc-button button')!;
    return { code, key, button, screen };
  }

  afterEach(() => vi.useRealTimers());

  it('hands the code over when the key is right', async () => {
    const { code, key, button, screen } = await open('secret');
    key.enter(' secret ');
    code.enter(' a1 ');
    await vi.advanceTimersByTimeAsync(100);
    expect(button.disabled).toBe(false);
    button.click();
    expect(saveForeignAccessCode).toHaveBeenCalledExactlyOnceWith('a1');
    expect(showToast).toHaveBeenCalledOnce();

    code.enter('  ');
    await vi.advanceTimersByTimeAsync(900);
    expect(button.disabled).toBe(true);
    expect(screen.textContent).toContain('FOREIGN_ACCESS_CODE.REQUIRED');
  });

  it.each([
    ['secret', 'guess'],
    ['', ''],
  ])(
    'refuses everyone with the configured key "%s" and the typed key "%s"',
    async (right, typed) => {
      const { code, key, button, screen } = await open(right);
      key.enter('x');
      key.enter(typed);
      code.enter('a1');
      await vi.advanceTimersByTimeAsync(900);
      button.click();
      await vi.advanceTimersByTimeAsync(100);
      expect(saveForeignAccessCode).not.toHaveBeenCalled();
      expect(screen.textContent).toContain('AUTHORIZATION_KEY.INVALID');
      expect(button.disabled).toBe(true);
    },
  );
});
