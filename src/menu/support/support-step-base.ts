import { Directive, inject, signal, type Type } from '@angular/core';
import { BaseView, type Bindings } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { titleBar } from '@hb/core/navigation';
import { type SupportData, SupportService } from '@hb/menu/data';

/** A page that asks for one part of a request for help, stores the answer and leads on. */
@Directive()
export abstract class SupportStepBase extends BaseView {
  protected readonly supportService = inject(SupportService);

  override readonly navigationItem = titleBar(this, 'SUPPORT.NAV_TITLE');
  /** What the user has answered so far. Undefined until it has been read. */
  protected readonly supportData = signal<SupportData | undefined>(undefined);

  override onViewAppearStarts(): void {
    super.onViewAppearStarts();
    this.supportService.getSupportData().then(
      (data) => this.supportData.set(data),
      (error: unknown) =>
        Logger.log(LogLevel.WARNING, 'SupportStepBase', 'Could not read the request:', error),
    );
  }

  protected save(answers: Partial<SupportData>): void {
    const data = this.supportData();
    if (data) this.supportService.setSupportData({ ...data, ...answers });
  }

  protected goOn(answers: Partial<SupportData>, step: Type<BaseView>, inputs?: Bindings): void {
    this.save(answers);
    void this.navigationController?.pushComponent(step, inputs, true);
  }
}
