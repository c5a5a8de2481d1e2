/*
 * Tests the page of templates on a real navigation stack, with a fake home and a fake animation
 * player that records what it shows. The setup pushes the page and keeps its element, from which
 * the tests read the cards. One test follows a tap from the card to the open scenario in the store
 * and on to the inputs of the next page. The other follows which cards hold a picture while the
 * slides move.
 */
import { Component, input } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { RegistryService } from '@hb/core/registry';
import { IllustrationLoaderService } from '@hb/core/storage';
import { StoreService } from '@hb/core/store';
import { type ScenarioTemplateComponent, selectScenarios } from '@hb/scenarios/data';
import { FakeVectorAnimationPlayer, VectorAnimationPlayer } from '@hb/platform';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { ScenarioComponent } from './scenario.component';

/**
 * An empty page that the setup registers under the name of the chosen template's first step. It
 * declares the input that the test reads back.
 */
@Component({ template: '' })
class FirstStep extends BaseView {
  readonly scenarioTemplateComponent = input.required<ScenarioTemplateComponent>();
}

describe('ScenarioComponent', () => {
  let player: FakeVectorAnimationPlayer;
  let fixture: ComponentFixture<NavigationComponent>;
  let stack: NavigationComponent;
  let page: HTMLElement;
  const cards = () => [...page.querySelectorAll('hb-scenario-template-card')];
  const current = () => selectScenarios(TestBed.inject(StoreService).getState()).currentScenario;

  beforeEach(async () => {
    player = new FakeVectorAnimationPlayer();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: VectorAnimationPlayer, useValue: player }],
    });
    useGermanTexts();
    const registry = TestBed.inject(RegistryService);
    registry.registerComponent('ScenarioTemplateBaseTriggerComponent', FirstStep);
    const illustrationLoader = TestBed.inject(IllustrationLoaderService);
    // Must be in place before the page is made, for its cards ask for their pictures as soon as
    // they exist. An empty object is enough to count as data.
    vi.spyOn(illustrationLoader, 'downloadIllustrationById').mockReturnValue(of({}));
    fixture = TestBed.createComponent(NavigationComponent);
    stack = fixture.componentInstance;
    await stack.pushComponent(ScenarioComponent);
    await fixture.whenStable();
    page = stack.peekViewStack()!.elementRef.nativeElement;
  });

  it('begins with the first step of the chosen template', async () => {
    const card = cards().find(({ textContent }) => textContent.includes('Heizen nach Plan'))!;
    card.querySelector('button')!.click();
    // The page comes only after its code was loaded, so the test has to wait. The scenario is
    // created before the push and can be read as soon as the second page is there.
    await vi.waitFor(() => expect(stack.viewStack()).toHaveLength(2));
    expect(current()).toMatchObject({
      label: 'Heizen nach Plan',
      scenarioTemplate: 'CONTROL_HEATING',
      active: true,
      // The template brings these tasks complete: the user need not open them.
      triggers: [{ configuration: { at: '06:30' } }, { configuration: { at: '18:00' } }],
    });
    const step = stack.peekViewStack() as FirstStep;
    expect(step.scenarioTemplateComponent().imagePath).toBe('scenario-step-control-heating0');
  });

  it('draws the pictures of the card in view and of its neighbours, also past the end', async () => {
    const drawn = () =>
      cards().flatMap((card, index) => (card.querySelector('hbb-animated-icon') ? index : []));
    // With 13 cards, the one before index 0 is (0 + 13 - 1) % 13 = 12. The neighbours follow after
    // 250 and 500 ms, hence the waiting. The indexes come in the order of the cards, not in the
    // order of drawing.
    await vi.waitFor(() => expect(drawn()).toEqual([0, 1, 12]));
    const slides = page.querySelector('hbc-slide-view')!;
    slides.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowLeft' }));
    // One step left of 0 is 12, whose neighbours are (12 + 1) % 13 = 0 and 11. Card 1 has lost its
    // picture.
    await vi.waitFor(() => expect(drawn()).toEqual([0, 11, 12]));
    // The player also lists animations that are already destroyed, so these are left out. Of the
    // three pictures that are drawn, just the one in view may move.
    const moving = player.shown.filter(({ playing, destroyed }) => playing && !destroyed);
    expect(moving).toHaveLength(1);
  });
});
