import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { MapComponent } from '@app/components/map/map.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { PositionTrackingToken } from '@app/services/geolocation/position-tracking';
import type { MapMarker, MapMarkersGroup, Position } from '@app/services/maps/map-marker';
import { MapService } from '@app/services/maps/map.service';
import { IonContent } from '@ionic/angular/ion-content';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { TranslatePipe } from '@ngx-translate/core';

interface EmployeesMap {
  markers: readonly MapMarkersGroup[];
  defaultPosition?: Position;
}

/** A map with the last known positions of the account's agents. */
@Component({
  selector: 'employee-map',
  imports: [
    IonContent,
    LibBubblesLoaderComponent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    MapComponent,
    TranslatePipe,
  ],
  template: `
    <lib-page-header [title]="'pages.sidebar-menu.employee-map' | translate" (back)="dismiss()" />
    <ion-content [scrollY]="false">
      @if (hasFailed()) {
        <app-load-failed class="alone" text="modals.employee-map.load-failed" (retry)="loadPositions()" />
      } @else if (map(); as map) {
        <map [markers]="map.markers" [defaultPosition]="map.defaultPosition"></map>
      } @else {
        <lib-bubbles-loader data-testid="employees-loading" fill="var(--accent)" [size]="39" />
      }
    </ion-content>
  `,
  styles: `
    lib-bubbles-loader {
      margin-top: 40vh;
      text-align: center;
    }
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeMapComponent {
  private readonly mapService = inject(MapService);
  private readonly positionTracking = inject(PositionTrackingToken);
  private readonly ownModal = injectOwnModal();

  /** Undefined while the positions are loading. */
  protected readonly map = signal<EmployeesMap | undefined>(undefined);
  protected readonly hasFailed = signal(false);

  constructor() {
    void this.positionTracking.requestPermission('when-in-use');
    void this.loadPositions();
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  protected async loadPositions(): Promise<void> {
    this.hasFailed.set(false);
    const employees = await this.mapService.loadEmployeesGeolocations();
    if (!employees) return this.hasFailed.set(true);
    this.map.set({
      markers: this.buildMarkersCollection(employees),
      defaultPosition: employees.find(({ isCurrentUser }) => isCurrentUser)?.position,
    });
  }

  private buildMarkersCollection(collection: readonly MapMarker[]): MapMarkersGroup[] {
    return [
      {
        collection,
        markerType: 'employee',
        centerOnMarkerClick: true,
        // Used when the agent's own position is unknown.
        forCenterMap: true,
        clusters: false,
        createSingleMarkerIcon: this.mapService.createEmployeeMarker,
      },
    ];
  }
}
