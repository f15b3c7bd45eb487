import { TestBed } from '@angular/core/testing';
import { Environment } from '@app/core/configuration/environment';
import { OverlayRootLockService } from './overlay-root-lock.service';
import { TestIdsMirrorService } from './test-ids-mirror.service';

describe('the aids of builds other than production', () => {
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const start = (isProduction: boolean) => {
    TestBed.configureTestingModule({
      providers: [{ provide: Environment, useValue: { isProduction: () => isProduction } }],
    });
    TestBed.inject(TestIdsMirrorService).start();
    TestBed.inject(OverlayRootLockService).start();
  };
  const show = (html: string) => {
    document.body.innerHTML = html;
    return document.body.firstElementChild!;
  };

  // An observer lives as long as the app, but must not outlive the test's page.
  const observers: MutationObserver[] = [];
  class Observer extends MutationObserver {
    constructor(callback: MutationCallback) {
      super(callback);
      observers.push(this);
    }
  }

  beforeEach(() => vi.stubGlobal('MutationObserver', Observer));
  afterEach(() => {
    vi.unstubAllGlobals();
    observers.forEach((observer) => observer.disconnect());
  });

  it('do nothing in production', async () => {
    start(true);
    const button = show('<button data-testid="open">Open</button>');
    await settled();
    expect(button.hasAttribute('aria-label')).toBe(false);
  });

  it('mirror test ids with the own text of an element, and follow both', async () => {
    start(false);
    const button = show('<button data-testid="open"> Open <i>all</i>\n now </button>');
    await settled();
    expect(button.getAttribute('aria-label')).toBe('open Open now');

    button.setAttribute('data-testid', 'close');
    button.textContent = '';
    await settled();
    expect(button.getAttribute('aria-label')).toBe('close');
  });

  it('free the page after the last overlay only', () => {
    start(false);
    const outlet = show('<ion-router-outlet aria-hidden="true"></ion-router-outlet>');
    document.body.classList.add('backdrop-no-scroll');
    const [modal, alert] = [document.createElement('div'), document.createElement('div')];
    document.body.append(modal, alert);
    const fire = (element: Element, type: string) =>
      element.dispatchEvent(new CustomEvent(type, { bubbles: true }));

    fire(modal, 'ionModalWillPresent');
    fire(alert, 'ionAlertWillPresent');
    fire(alert, 'ionAlertDidDismiss');
    expect(outlet.hasAttribute('aria-hidden')).toBe(true);

    fire(modal, 'ionModalDidDismiss');
    expect(outlet.hasAttribute('aria-hidden')).toBe(false);
    expect(document.body.classList.contains('backdrop-no-scroll')).toBe(false);
  });
});
