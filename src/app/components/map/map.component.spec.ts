import { TestBed } from '@angular/core/testing';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import type { MapMarker, MapMarkersGroup, Position } from '@app/services/maps/map-marker';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { DivIcon, type Map as MapView } from 'leaflet';
import { MapComponent } from './map.component';

const PETERSBURG: Position = [59.93, 30.33];
const KAZAN: Position = [55.79, 49.12];

const groupOf = (markerType: string, collection: MapMarker[], more: Partial<MapMarkersGroup> = {}) => ({
  markerType,
  collection,
  forCenterMap: true,
  createSingleMarkerIcon: () => new DivIcon({ className: markerType }),
  ...more,
});

function show(markers: readonly MapMarkersGroup[], inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: ClickGeneratedLinkDirective, useValue: {} }],
  }).overrideComponent(MapComponent, { remove: { imports: [ClickGeneratedLinkDirective] } });
  TestBed.inject(TranslateService).setTranslation('en', {
    modals: { 'employee-map': { 'self-marker': 'Me' } },
  });
  TestBed.inject(TranslateService).use('en');
  const fixture = TestBed.createComponent(MapComponent);
  const set = (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set({ markers, ...inputs });
  const host = fixture.nativeElement as HTMLElement;
  return {
    fixture,
    view: fixture.componentInstance['map'] as MapView,
    set,
    all: (selector: string) => [...host.querySelectorAll<HTMLElement>(selector)],
  };
}

describe('MapComponent', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    vi.stubGlobal('matchMedia', () => ({ matches: false }));
    vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(390);
    vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800);
  });
  afterEach(() => {
    // A map that is left goes a little later.
    TestBed.resetTestingModule();
    vi.runOnlyPendingTimers();
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  it.each([
    { what: 'the default place', positions: [], center: [55.751244, 37.618423] },
    { what: 'the only marker', positions: [KAZAN], center: KAZAN },
    {
      what: 'the given position',
      positions: [KAZAN, KAZAN],
      defaultPosition: PETERSBURG,
      center: PETERSBURG,
    },
    { what: 'nothing else', positions: [KAZAN], isForCenter: false, center: [55.751244, 37.618423] },
  ])('begins at $what', ({ positions, center, defaultPosition, isForCenter = true }) => {
    const markers = positions.map((position) => ({ position }));
    const { view } = show([groupOf('issue', markers, { forCenterMap: isForCenter })], { defaultPosition });
    vi.advanceTimersByTime(500);
    expect(view.getCenter().distanceTo(center as Position)).toBeLessThan(10);
    expect(view.getZoom()).toBe(13);
  });

  it('begins with all markers in sight, and keeps the view when they change', () => {
    const { view, set } = show([groupOf('issue', [{ position: KAZAN }, { position: PETERSBURG }])]);
    vi.advanceTimersByTime(500);
    expect(view.getBounds().contains([KAZAN, PETERSBURG])).toBe(true);
    const [center, zoom] = [view.getCenter(), view.getZoom()];

    set({ markers: [groupOf('issue', [{ position: [0, 0] }])] });
    vi.advanceTimersByTime(500);
    expect(view.getZoom()).toBe(zoom);
    expect(view.distance(view.getCenter(), center)).toBeLessThan(5000);
  });

  it('draws again only the groups that changed', () => {
    const icons = {
      issue: () => new DivIcon({ className: 'issue' }),
      me: () => new DivIcon({ className: 'me' }),
    };
    const markers = (own: Position) => [
      groupOf('issue', [{ position: KAZAN }], { createSingleMarkerIcon: icons.issue }),
      groupOf('me', [{ position: own }], { createSingleMarkerIcon: icons.me, forCenterMap: false }),
    ];
    const { all, set } = show(markers(KAZAN));
    const [issue] = all('.issue');
    const [me] = all('.me');

    set({ markers: markers(KAZAN) });
    expect(all('.me')).toEqual([me]);
    set({ markers: markers(PETERSBURG) });
    expect(all('.issue')).toEqual([issue]);
    expect(all('.me')).toHaveLength(1);
    expect(all('.me')[0]).not.toBe(me);
  });

  it.each([
    { marker: { user_name: '<b>Eve</b>', formatted_received_at: '12:40' }, text: '<b>Eve</b>\n12:40' },
    { marker: { user_name: 'Ann', formatted_received_at: '' }, text: 'Ann' },
    { marker: { isCurrentUser: true, user_name: 'Ann', formatted_received_at: '12:40' }, text: 'Me' },
  ])('says who is there, word for word: $text', ({ marker, text }) => {
    const { all } = show([groupOf('employee', [{ position: KAZAN, bindPopup: true, ...marker }])]);
    all('.employee')[0].click();
    expect(all('.leaflet-popup-content')[0].textContent).toBe(text);
  });

  it('tells which tickets were tapped, alone or in a cluster', () => {
    const handleMarkerClick = vi.fn();
    const handleClusterClick = vi.fn();
    const issueAt = (position: Position, id: number) => ({ position, metadata: { id, markerType: 'issue' } });
    const crowd = Array.from({ length: 2500 }, (_, id) => issueAt(PETERSBURG, id));
    const { all, view } = show([
      groupOf('issue', [issueAt(KAZAN, 7000), ...crowd], {
        clusters: true,
        createClusterCustomIcon: (cluster) =>
          new DivIcon({ className: 'cluster', html: String(cluster.getAllChildMarkers().length) }),
        handleMarkerClick,
        handleClusterClick,
      }),
    ]);
    vi.advanceTimersByTime(500);

    all('.issue')[0].click();
    expect(handleMarkerClick).toHaveBeenCalledWith(expect.anything(), { id: 7000, markerType: 'issue' });
    expect(all('.cluster')[0].textContent).toBe('2500');
    const zoom = view.getZoom();
    all('.cluster')[0].click();
    expect(handleClusterClick).toHaveBeenCalledTimes(1);
    expect(view.getZoom()).toBe(zoom);
  });

  it('goes to the agent on demand', async () => {
    const getCurrentLocation = vi.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(PETERSBURG);
    const { all, view, set } = show([], { getCurrentLocation });
    expect(all('[data-testid=focus-on-current-location]')).toEqual([]);
    set({ withFocusOnCurrentLocationButton: true });
    const [button] = all('[data-testid=focus-on-current-location]');
    for (const lat of [55.751244, PETERSBURG[0]]) {
      button.click();
      await vi.runAllTimersAsync();
      expect(view.getCenter().lat).toBeCloseTo(lat, 3);
    }
  });

  it('does nothing with a position that comes when the map is gone', async () => {
    let locate!: (position: Position) => void;
    const getCurrentLocation = () => new Promise<Position>((resolve) => (locate = resolve));
    const { fixture } = show([], { getCurrentLocation });
    const focused = fixture.componentInstance['focusOnCurrentLocation']();
    fixture.destroy();
    locate(PETERSBURG);
    await expect(focused).resolves.toBeUndefined();
  });

  it('lets a zoom end that was going on when the map was left', () => {
    const { fixture, view } = show([groupOf('issue', [])]);
    fixture.destroy();
    expect(() => view.setZoom(15)).not.toThrow();
  });
});
