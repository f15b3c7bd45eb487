import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Employee, EmployeeGroup } from '@app/models/employee';

export interface EmployeeGeolocation {
  /** Latitude, longitude; null when the employee shares none. */
  coordinate: [number, number] | null;
  user_id: number;
  user_name: string;
  formatted_received_at: string;
}

@Injectable({ providedIn: 'root' })
export class EmployeeService {
  private readonly requestService = inject(RequestService);

  getEmployees(params: object = {}): Promise<BodyOrNothing<Employee[]>> {
    return this.requestService.get('employees', params);
  }

  getGroups(params: object = {}): Promise<BodyOrNothing<EmployeeGroup[]>> {
    return this.requestService.get('groups', params);
  }

  getEmployeesGeolocations(): Promise<BodyOrNothing<EmployeeGeolocation[]>> {
    return this.requestService.get('users/geolocations');
  }
}
