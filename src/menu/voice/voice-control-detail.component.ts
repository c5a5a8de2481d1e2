/*
 * Lets the user edit the voice name of one thing, judges it while they write and saves it on
 * request. Edits go into a draft signal that hides the stored name until it is saved or another
 * thing is shown. The button judges the draft at once, whereas the hints also look at the name
 * from the last pause. Saving opens a notice, stores the name, drops the draft and tells the
 * parent.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, Subject } from 'rxjs';
import { AlertService, ButtonComponent, InputComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import { VoiceNameService } from '@hb/menu/data';
import { isVoiceNameFormatCorrect } from './voice-names';

/**
 * Milliseconds without an edit before the hints judge what was written.
 */
const PAUSE = 800;

/** Where users choose how voice assistants call a thing. */
@Component({
  selector: 'hb-voice-control-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, InputComponent, TranslatePipe],
  template: `
    <hbc-input
      size="hbc-input-large"
      name="device name"
      [label]="'VOICE_CONTROL.DETAIL.VOICE_COMMAND' | translate"
      [placeholder]="'VOICE_CONTROL.DETAIL.VOICE_COMMAND' | translate"
      [maxLength]="30"
      [text]="text()"
      (textChange)="changeVoiceName($event)"
      (submit)="persistVoiceName()"
    />
    <div class="hb-voice-control-detail__hints" aria-live="polite">
      @if (!nameFormatCorrect()) {
        <p>{{ 'VOICE_CONTROL.DETAIL.NAMING_HINT' | translate }}</p>
      }
      @if (!noDuplicationFound()) {
        <p>{{ 'VOICE_CONTROL.DETAIL.DUPLICATION_HINT' | translate }}</p>
      }
    </div>
    <hbc-button
      shape="hbc-button--large"
      theme="hbc-button--filled-primary"
      [label]="'VOICE_CONTROL.DETAIL.SAVE_VOICE_COMMAND' | translate"
      [isDisabled]="!newVoiceNameCanBeSaved()"
      (buttonClicked)="persistVoiceName()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      min-height: 100%;
      padding: 24px max(16px, 50% - 226px);
    }

    .hb-voice-control-detail__hints {
      color: var(--font-color-error);
      font-size: 14px;
    }

    // Within reach of the thumb.
    @media (max-width: 767px) {
      hbc-button {
        margin-top: auto;
      }
    }
  `,
})
export class VoiceControlDetailComponent {
  private readonly alertService = inject(AlertService);
  private readonly voiceNameService = inject(VoiceNameService);

  readonly thingUid = input.required<string>();
  /**
   * Carries the uid of the thing, not its new name.
   */
  readonly onVoiceNameSaved = output<string>();

  /**
   * Empty when the service has no entry for the thing, so the field still gets a string.
   */
  private readonly storedName = computed(
    () => this.voiceNameService.things()[this.thingUid()]?.voiceName ?? '',
  );
  /** What the user has written for this thing. The name that is stored gives way to it. */
  private readonly typedName = linkedSignal<string, string | null>({
    source: this.thingUid,
    // Runs again when thingUid changes, which drops the draft of the former thing. A new stored
    // name is not a source and leaves the draft alone.
    computation: () => null,
  });
  /** What stood in the field when the user last paused. */
  private readonly checkedName = linkedSignal<string, string | null>({
    source: this.thingUid,
    computation: () => null,
  });
  /**
   * Null means no draft. An emptied field is '' and stays empty, where || would bring the stored
   * name back.
   */
  protected readonly text = computed(() => this.typedName() ?? this.storedName());

  private readonly name = computed(() => this.text().trim());
  /** A hint waits until the user pauses, and goes as soon as the name is right. */
  private readonly judgedNames = computed(() => [
    this.name(),
    this.checkedName() ?? this.storedName(),
  ]);
  /**
   * One right name is enough to hide the hint. With 'Lampe' stored, writing 'Lampe-' shows nothing
   * at first, because the stored name still passes. After 800 ms 'Lampe-' is the checked name too
   * and the hint appears. Back at 'Lampe', the current name passes and the hint goes at once.
   */
  protected readonly nameFormatCorrect = computed(() =>
    this.judgedNames().some(isVoiceNameFormatCorrect),
  );
  protected readonly noDuplicationFound = computed(() =>
    this.judgedNames().some((name) => this.isFree(name)),
  );
  /**
   * Looks at the current name alone, so the button can be disabled before a hint explains it. An
   * empty name fails the format test.
   */
  protected readonly newVoiceNameCanBeSaved = computed(
    () =>
      this.typedName() !== null &&
      isVoiceNameFormatCorrect(this.name()) &&
      this.isFree(this.name()),
  );

  private readonly edits$ = new Subject<void>();
  private readonly controlRefreshSpeechImagePath = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('voice-control-refresh-speech'),
  );

  constructor() {
    // The draft is read when the pause ends, not when the edit came. If it was saved in between,
    // it is null by then and the checked name stays null.
    this.edits$
      .pipe(debounceTime(PAUSE), takeUntilDestroyed())
      .subscribe(() => this.checkedName.set(this.typedName()?.trim() ?? null));
  }

  protected changeVoiceName(text: string): void {
    this.typedName.set(text);
    this.edits$.next();
  }

  protected persistVoiceName(): void {
    // The field's submit event leads here as well, past the disabled button, so the conditions are
    // tested again.
    if (this.typedName() === null) return;
    const name = this.name();
    // Stands in for the pause, so that a refused name shows its hint right away.
    this.checkedName.set(name);
    if (!this.newVoiceNameCanBeSaved()) return;
    // Not awaited: the name is saved whatever becomes of the notice.
    void this.alertService.ask({
      type: 'information',
      imageUrl: this.controlRefreshSpeechImagePath(),
      title: 'VOICE_CONTROL.SAVING_MODAL.UPDATE_VOICE_CONTROL',
      message: 'VOICE_CONTROL.SAVING_MODAL.ALEXA_REFRESH',
      confirm: 'VOICE_CONTROL.SAVING_MODAL.CLOSE',
    });
    this.voiceNameService.saveVoiceName(this.thingUid(), name);
    // Without a draft the field follows the stored name again, and the button is disabled until
    // the next edit.
    this.typedName.set(null);
    this.checkedName.set(null);
    this.onVoiceNameSaved.emit(this.thingUid());
  }

  private isFree(name: string): boolean {
    return !this.voiceNameService.nameIsDuplicate(this.thingUid(), name);
  }
}
