import { inject, Injectable } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { EmployeeService } from '@app/services/employees/employee.service';
import { IssuesAggregate } from '@app/services/issues/issues.aggregate';
import { Icon, type IconOptions } from 'leaflet';
import type { MapMarker, Position } from './map-marker';

const PIN: Omit<IconOptions, 'iconUrl'> = { iconSize: [20, 30], iconAnchor: [10, 30], popupAnchor: [0, -28] };

/** Loads the positions of agents and tickets for the maps. */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly employeeService = inject(EmployeeService);
  private readonly issuesAggregate = inject(IssuesAggregate);
  private readonly currentUserProvider = inject(CurrentUserProvider);

  private readonly currentUserMarkerIcon = new Icon({ ...PIN, iconUrl: 'assets/icon/marker-green.png' });
  private readonly defaultMarkerIcon = new Icon({ ...PIN, iconUrl: 'assets/icon/marker-blue.png' });

  /** Returns nothing when the server gave no answer. */
  async loadEmployeesGeolocations(): Promise<MapMarker[] | undefined> {
    const employees = await this.employeeService.getEmployeesGeolocations();
    if (!Array.isArray(employees)) return undefined;
    const ownId = this.currentUserProvider.user?.id;
    return employees.flatMap(({ coordinate, user_id, user_name, formatted_received_at }) => {
      if (!isPosition(coordinate)) return [];
      const isCurrentUser = user_id === ownId;
      return {
        position: coordinate,
        user_id,
        user_name,
        formatted_received_at,
        isCurrentUser,
        bindPopup: true,
      };
    });
  }

  /**
   * Returns nothing when the server gave no answer.
   * @param issueId the ticket's internal `id`. Without it the positions of all tickets of the main list are loaded.
   */
  async loadIssuesLocations({ issueId }: { issueId?: number }): Promise<MapMarker[] | undefined> {
    const issues = await this.issuesAggregate.getIssuesGeolocations(this.listParams(issueId));
    if (!Array.isArray(issues)) return undefined;
    return issues.flatMap(([id, position]) =>
      isPosition(position) ? { position, metadata: { id, markerType: 'issue' } } : [],
    );
  }

  listParams(issueId?: number): object {
    const params = this.issuesAggregate.listParams();
    return issueId ? { sort_by: params.sort_by, selected_filters: { id: [issueId] } } : params;
  }

  readonly createEmployeeMarker = ({ isCurrentUser }: MapMarker): Icon =>
    isCurrentUser ? this.currentUserMarkerIcon : this.defaultMarkerIcon;
}

function isPosition(value: unknown): value is Position {
  return Array.isArray(value) && value.length === 2 && value.every(Number.isFinite);
}
