import { TestBed } from '@angular/core/testing';
import { RequestService } from '@app/core/http/request.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { ClusterIconBuilder } from './cluster-icon.builder';
import { MapService } from './map.service';

describe('MapService', () => {
  const get = vi.fn();
  let service: MapService;

  beforeEach(() => {
    localStorage.removeItem('selectedSortByValue');
    const filters = { values: { status_id_eq_any: [3] }, invertedKeys: ['status_id_eq_any'] };
    TestBed.configureTestingModule({
      providers: [
        { provide: RequestService, useValue: { get } },
        { provide: CurrentUserProvider, useValue: { user: { id: 7 } } },
        { provide: FiltersRepository, useValue: { presentedForRequestValue: () => filters } },
      ],
    });
    service = TestBed.inject(MapService);
  });

  it('shows the agents whose position is known, and which of them is the one who looks', async () => {
    const employee = (user_id: number, coordinate: unknown) => ({
      ...{ user_id, coordinate, user_name: `Agent ${user_id}`, formatted_received_at: '12:40' },
    });
    get.mockResolvedValueOnce([employee(7, [59, 30]), employee(8, null), employee(9, [60, 31])]);
    const markers = await service.loadEmployeesGeolocations();
    expect(markers?.map(({ user_id, isCurrentUser }) => [user_id, isCurrentUser])).toEqual([
      [7, true],
      [9, false],
    ]);
    const pictures = markers?.map((marker) => service.createEmployeeMarker(marker).options.iconUrl);
    expect(pictures).toEqual(['assets/icon/marker-green.png', 'assets/icon/marker-blue.png']);

    get.mockResolvedValueOnce(undefined);
    expect(await service.loadEmployeesGeolocations()).toBeUndefined();
  });

  it.each([
    { issueId: 5, params: { sort_by: 'created_at desc', selected_filters: { id: [5] } } },
    {
      issueId: Number.NaN,
      params: {
        sort_by: 'created_at desc',
        selected_filters: { status_id_eq_any: [3] },
        inverted_values: ['status_id_eq_any'],
      },
    },
  ])('asks where the tickets are, for ticket $issueId', async ({ issueId, params }) => {
    get.mockResolvedValueOnce([
      [5, [59, 30], null],
      [6, null, null],
    ]);
    expect(await service.loadIssuesLocations({ issueId })).toEqual([
      { position: [59, 30], metadata: { id: 5, markerType: 'issue' } },
    ]);
    expect(get).toHaveBeenLastCalledWith('issues/maps/collections', params);
  });

  it('writes large numbers short', () => {
    const { clusterText } = new ClusterIconBuilder();
    expect([999, 1000].map(clusterText)).toEqual(['999', '1k+']);
  });
});
