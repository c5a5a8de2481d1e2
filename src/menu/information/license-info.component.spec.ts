/*
 * Renders the licence page with a mocked document and counts its rows: at first, after scrolling,
 * and in a window too tall to scroll. The tests depend on real heights and scroll events, so they
 * need an environment that does layout.
 */
import { TestBed } from '@angular/core/testing';
import { DocumentService } from '@hb/core/storage';
import { provideFakeHome } from '@hb/testing';
import { LicenseInfoComponent } from './license-info.component';

describe('LicenseInfoComponent', () => {
  async function create(data: unknown, height: number) {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    const documents = TestBed.inject(DocumentService);
    // Lets each test choose the document's content. The cast is there for data that is not a list
    // of licences.
    vi.spyOn(documents, 'loadNewestVersionOfDocumentByType').mockResolvedValue({
      version: '',
      data: data as never,
    });
    const fixture = TestBed.createComponent(LicenseInfoComponent);
    const page: HTMLElement = fixture.nativeElement;
    page.style.cssText = `display: block; height: ${height}px`;
    await fixture.whenStable();
    return { page, rows: () => page.querySelectorAll('hbc-list-view-accordion-group').length };
  }
  const licenses = Array.from({ length: 60 }, (_, index) => ({ name: `Licence ${index}` }));

  it('brings more with any scrolling', async () => {
    const { page, rows } = await create(licenses, 400);
    await vi.waitFor(() => expect(rows()).toBe(25));
    // Ten pixels are far from the end of the list, so it is the scroll event itself that brings
    // the next 25.
    page.querySelector('[hbbInfiniteScroll]')!.scrollTop = 10;
    await vi.waitFor(() => expect(rows()).toBe(50));
  });

  it('fills a tall window, where nobody can scroll', async () => {
    const { rows } = await create(licenses, 5000);
    // Two more steps follow by themselves: 25, then 50, then the 60 there are.
    await vi.waitFor(() => expect(rows()).toBe(60));
  });

  it('says when there is no list', async () => {
    const { page } = await create({ error: 'none' }, 400);
    await vi.waitFor(() => expect(page.innerText).toContain('LICENSE_INFO.ERROR_MESSAGE'));
  });
});
