import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { MapComponent } from '@app/components/map/map.component';
import { AppConfig } from '@app/core/configuration/app-config';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { PositionSourceToken } from '@app/services/files/photo-watermark/position-source';
import { ClusterIconBuilder } from '@app/services/maps/cluster-icon.builder';
import type {
  ClusterClickEvent,
  MapMarker,
  MapMarkersGroup,
  MarkersCluster,
  Position,
} from '@app/services/maps/map-marker';
import { MapService } from '@app/services/maps/map.service';
import { IonContent } from '@ionic/angular/ion-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DivIcon, type LatLng, type LeafletMouseEvent } from 'leaflet';
import { ClickOutsideDirective } from './click-outside.directive';

/** How long the map waits for the agent's own position. A later position is added then. */
const POSITION_WAIT_MS = 2000;

/** A map with the tickets of the main list, or with a single ticket, and the agents nearby. */
@Component({
  selector: 'issues-map',
  imports: [
    CancelOutline24IconComponent,
    ClickOutsideDirective,
    InfoCircleIconComponent,
    IonContent,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    MapComponent,
    PlaceOutline24IconComponent,
    TranslatePipe,
  ],
  templateUrl: './issues-map.page.html',
  styleUrl: './issues-map.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesMapPage {
  private readonly appConfig = inject(AppConfig);
  private readonly clusterIconBuilder = inject(ClusterIconBuilder);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly mapService = inject(MapService);
  private readonly menuController = inject(MenuController);
  private readonly translate = inject(TranslateService);
  private readonly navController = inject(NavController);
  private readonly navService = inject(NavService);
  private readonly positionSource = inject(PositionSourceToken);

  /** The internal `id` of the ticket; `NaN` on the map of all tickets. */
  private readonly issueId = injectRouteNumber('issueId');

  private readonly isLoaded = signal(false);
  /** After a failure no map is shown: an empty one would say that there are no tickets. */
  protected readonly hasFailed = signal(false);
  private readonly issuesMarkers = signal<readonly MapMarker[]>([]);
  private readonly employeeMarkers = signal<readonly MapMarker[]>([]);
  private readonly currentUserMarker = signal<MapMarker | undefined>(undefined);

  /** Undefined until the first load has ended, since the first markers decide what the map shows. */
  protected readonly markersCollection = computed(() =>
    this.isLoaded() ? this.buildMarkersCollection() : undefined,
  );
  protected readonly informationPopupOpened = signal(false);

  ionViewWillEnter(): void {
    void this.initEmployeeMap();
  }

  ionViewDidEnter(): void {
    void this.menuController.enable(false);
  }

  protected get canFocusOnCurrentLocation(): boolean {
    return this.appConfig.gmsAvailable && this.canShowSelf;
  }

  protected readonly getCurrentLocation = async (
    requestPermission = false,
  ): Promise<Position | undefined> => {
    if (!(await this.appConfig.gmsAnswer)) return undefined;
    const coords = (await this.positionSource.getCurrentLocation(requestPermission))?.coords;
    if (!coords || !this.canShowSelf) return undefined;
    const position: Position = [coords.latitude, coords.longitude];
    this.currentUserMarker.set({ isCurrentUser: true, position, bindPopup: true });
    return position;
  };

  protected openInformationPopup(event: Event): void {
    // Stopped, since a tap on the document closes the popup.
    event.stopPropagation();
    this.informationPopupOpened.set(true);
  }

  protected closeInformationPopup(): void {
    this.informationPopupOpened.set(false);
  }

  protected dismiss(): void {
    this.navService.back();
  }

  protected async initEmployeeMap(): Promise<void> {
    // Makes the map anew, since its view depends on the first markers.
    if (this.hasFailed()) this.isLoaded.set(false);
    await this.loaderProvider.during(async () => {
      const ownPosition = this.getCurrentLocation(true).catch(() => undefined);
      const [issues, employees] = await Promise.all([
        this.mapService.loadIssuesLocations({ issueId: this.issueId }),
        this.buildEmployeeMarkers(),
      ]);
      this.hasFailed.set(!issues);
      if (issues) this.issuesMarkers.set(issues);
      this.employeeMarkers.set(employees);
      // Only the first load waits for the position.
      if (this.isLoaded()) return;
      await Promise.race([ownPosition, new Promise((resolve) => setTimeout(resolve, POSITION_WAIT_MS))]);
      this.isLoaded.set(true);
    });
  }

  /** The agent's own marker shows the phone's position, not the last one that the account knows. */
  private async buildEmployeeMarkers(): Promise<MapMarker[]> {
    const employees = await this.mapService.loadEmployeesGeolocations();
    return (employees ?? []).filter(({ isCurrentUser }) => !isCurrentUser);
  }

  private buildMarkersCollection(): MapMarkersGroup[] {
    const ownMarker = this.currentUserMarker();
    const createSingleMarkerIcon = this.mapService.createEmployeeMarker;
    const agents = { clusters: false, centerOnMarkerClick: true, createSingleMarkerIcon };
    return [
      {
        markerType: 'issue',
        collection: this.issuesMarkers(),
        clusters: true,
        forCenterMap: true,
        createSingleMarkerIcon: this.createIssueMarker,
        createClusterCustomIcon: this.createClusterCustomIcon,
        clusterLabel: this.clusterLabel,
        handleMarkerClick: this.markerClick,
        handleClusterClick: this.clusterClick,
      },
      { ...agents, markerType: 'currentUser', collection: ownMarker ? [ownMarker] : [], forCenterMap: true },
      { ...agents, markerType: 'employee', collection: this.employeeMarkers(), forCenterMap: false },
    ];
  }

  private readonly createIssueMarker = (): DivIcon =>
    new DivIcon({
      className: 'issues-map-markers',
      iconSize: [40, 40],
      iconAnchor: [20, 37],
      html: `<div class="issue-marker green"></div><span class="spoken">${this.issuesTitle()}</span>`,
    });

  private readonly createClusterCustomIcon = (cluster: MarkersCluster): DivIcon =>
    this.clusterIconBuilder.clusterIcon(cluster.getAllChildMarkers().length);

  private readonly clusterLabel = (cluster: MarkersCluster): string =>
    `${this.issuesTitle()}: ${cluster.getAllChildMarkers().length}`;

  private issuesTitle(): string {
    return this.translate.instant('pages.issues-map.issues.title') as string;
  }

  private readonly markerClick = ({ latlng }: LeafletMouseEvent): void => this.openIssuesWithin([latlng]);

  private readonly clusterClick = ({ layer }: ClusterClickEvent): void =>
    this.openIssuesWithin(layer.getConvexHull());

  private openIssuesWithin(corners: readonly LatLng[]): void {
    const bounds = JSON.stringify(corners.map(({ lat, lng }) => [lat, lng]));
    void this.navController.navigateForward(['/issues-map/issues', { bounds, issueId: this.issueId }]);
  }

  private get canShowSelf(): boolean {
    return this.currentUserProvider.user?.can_show_self_on_map === true;
  }
}
