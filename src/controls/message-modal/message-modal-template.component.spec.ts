/*
 * Renders the card with one, two and three captions and checks which buttons are outlined, then
 * that a click on the last one reaches its handler. It compares computed colours, so the result
 * depends on the component's styles.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MessageModalTemplateComponent } from './message-modal-template.component';

describe('MessageModalTemplateComponent', () => {
  it.each([
    { captions: ['ok'], outlined: [] },
    { captions: ['cancel', 'ok'], outlined: ['cancel'] },
    { captions: ['one', 'two', 'cancel'], outlined: ['cancel'] },
  ])('outlines $outlined of $captions', async ({ captions, outlined }) => {
    const handler = vi.fn();
    const fixture = TestBed.createComponent(MessageModalTemplateComponent, {
      bindings: [
        inputBinding('buttons', () => captions.map((caption) => ({ caption, handler }))),
        inputBinding('isContentVisible', () => true),
      ],
    });
    await fixture.whenStable();
    const buttons: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
    // A button counts as outlined when its background equals that of the card's root element. For
    // 'one', 'two', 'cancel' that is index 2, the last of three.
    const surface = getComputedStyle(fixture.nativeElement.firstElementChild).backgroundColor;
    expect(
      buttons
        .filter((button) => getComputedStyle(button).backgroundColor === surface)
        .map((button) => button.textContent.trim()),
    ).toEqual(outlined);
    buttons.at(-1)!.click();
    expect(handler).toHaveBeenCalledOnce();
  });
});
