/*
 * Shows the navigation item it is given and lets its owner animate the bar. The owner passes the
 * item in, and `fade` hands the drawn title and entries to the animation service, which does the
 * actual work.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  viewChildren,
} from '@angular/core';
import { AnimationService, TopBarTransition } from '../animation.service';
import { ComponentOutletDirective } from '../component-outlet.directive';
import { NavigationItem, TopBarItem } from '../navigation-item';

/** The bar above the screens of a stack. */
@Component({
  selector: 'hbb-top-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective, NgTemplateOutlet],
  templateUrl: './top-bar.component.html',
  styleUrl: './top-bar.component.scss',
})
export class TopBarComponent {
  private readonly animationService = inject(AnimationService);

  readonly item = input.required<NavigationItem>();
  readonly entryTapped = output<TopBarItem>();

  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');
  private readonly entries = viewChildren<ElementRef<HTMLElement>>('entryElement');

  /**
   * The elements are looked up at each call, so the entries are those drawn at that moment. The
   * title is a required query: calling this before the template exists throws.
   */
  fade(kind: TopBarTransition): Promise<void> {
    const entries = this.entries().map((entry) => entry.nativeElement);
    return this.animationService.performTopBarTransition(kind, this.title().nativeElement, entries);
  }
}
