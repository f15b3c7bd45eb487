import { closeOnAbort } from './close-on-abort';

describe('closeOnAbort', () => {
  const overlay = { dismiss: vi.fn(() => Promise.resolve(true)), onDidDismiss: () => new Promise(() => {}) };

  beforeEach(() => overlay.dismiss.mockClear());

  it('closes what is on the screen when its page is left', () => {
    const page = new AbortController();
    closeOnAbort(overlay, page.signal);
    expect(overlay.dismiss).not.toHaveBeenCalled();
    page.abort();
    expect(overlay.dismiss).toHaveBeenCalledOnce();
  });

  it('closes at once what has come up only after its page was left', () => {
    closeOnAbort(overlay, AbortSignal.abort());
    expect(overlay.dismiss).toHaveBeenCalledOnce();
  });
});
